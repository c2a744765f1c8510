namespace Orvel;

/// <summary>For scripts: shakes a hero whose skill is not ready, unless it has just attacked.</summary>
public sealed class PlayerSkillCDShakeCtrl(PlayerObj owner)
{
    public float fTimeSinceLastAttack = 99;
    public PlayerObj mOwner = owner;

    public void Update(float time) =>
        fTimeSinceLastAttack = PlayerDef.IsAttackState(mOwner.GetState()) ? 0 : fTimeSinceLastAttack + time;

    public void InvokeShake(float fDuration)
    {
        if (mOwner.GetState() is (int)ePlayerState.stand or (int)ePlayerState.move && fTimeSinceLastAttack >= 0.15f)
            mOwner.ShakeBody(fDuration, 0.05f, 0, 0.03f);
    }
}
