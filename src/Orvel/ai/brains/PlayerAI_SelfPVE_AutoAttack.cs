namespace Orvel;

/// <summary>Attacks enemies that come near, and leaves the walking to the player.</summary>
public sealed class PlayerAI_SelfPVE_AutoAttack() : PlayerAI_SelfPVE(AIName)
{
    public const string AIName = "PlayerAI_SelfPVE2";

    public override void _UpdateOnInterval(float fInterval)
    {
        if (!mPlayer.IsAlive() || IsPassive || Battle.UI?.mJs5 is { bIsDirPressed: true })
            return;

        if (IsCasting)
            mActionQueue.Clear();
        else
            _CheckAttackOnce();
    }
}
