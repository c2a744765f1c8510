namespace Orvel;

/// <summary>"destroy", "state" or "hittarget", and the number that goes with it.</summary>
public struct ShootActionConf
{
    public string sType;
    public int nID;
    public string sContent;
}
