namespace Orvel;

/// <summary>
/// For scripts: shakes a hero whose skill is not ready, but only if the hero stands or walks and has not just attacked.
/// The script that makes this also has to call <see cref="Update"/> in each frame.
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
