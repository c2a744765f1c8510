namespace Orvel;

/// <summary>
/// One action of a projectile: "state" enters the state <see cref="nID"/>, "hittarget" hits the target with the hit
/// property <see cref="nID"/>, and "destroy" ends the projectile. In the elements "HitPlayer" and "TimeTrigger",
/// "destroy" has no effect.
/// </summary>
public struct ShootActionConf
{
    public string sType;
    public int nID;
    public string sContent;
}
