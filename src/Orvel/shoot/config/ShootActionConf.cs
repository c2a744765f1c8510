namespace Orvel;

/// <summary>
/// One action of a projectile: "state" enters the state <see cref="nID"/>, "hittarget" hits its target with that hit
/// property, and "destroy" ends the projectile, except in "HitPlayer" and "TimeTrigger".
/// </summary>
public struct ShootActionConf
{
    public string sType;
    public int nID;
    public string sContent;
}
