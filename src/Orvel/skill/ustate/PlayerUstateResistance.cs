namespace Orvel;

/// <summary>What the unit states do against other unit states with one tag.</summary>
public struct PlayerUstateResistance
{
    public long lMask;
    public bool bEnable;
    public bool bResistAdd;
    public float fResistStr;
    public float fResistTime;
}
