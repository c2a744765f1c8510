namespace Orvel;

/// <summary>
/// For scripts, which make and step it: shakes a hero whose skill is not ready, if it stands or walks and has not just
/// attacked.
/// </summary>
public sealed class PlayerSkillCDShakeCtrl(PlayerObj owner)
{
    const float CalmSeconds = 0.15f;

    public float fTimeSinceLastAttack = 99;
    public PlayerObj mOwner = owner;

    public void Update(float time) =>
        fTimeSinceLastAttack = PlayerDef.IsAttackState(mOwner.GetState()) ? 0 : fTimeSinceLastAttack + time;

    public void InvokeShake(float fDuration)
    {
        bool isIdle = (ePlayerState)mOwner.GetState() is ePlayerState.stand or ePlayerState.move;
        if (isIdle && fTimeSinceLastAttack >= CalmSeconds)
            mOwner.ShakeBody(fDuration, x: 0.05f, y: 0, interval: 0.03f);
    }
}
