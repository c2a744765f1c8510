/*
 * Takes the normal step before it checks for the ground, so events due on landing still fire
 * before idle begins.
 */
namespace Orvel;

/// <summary>Flies until it lands.</summary>
public sealed class WeaponState_Throw(WeaponObj owner, WeaponActStateConf conf) : WeaponState(owner, conf)
{
    public override void DoUpdate(float f)
    {
        base.DoUpdate(f);
        if (mOwner.mCharCtrl is { isGrounded: true })
            mOwner.SetState(WeaponDef.STATE_IDLE);
    }
}
