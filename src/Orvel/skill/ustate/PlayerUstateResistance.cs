namespace Orvel;

/// <summary>What the ustates do against other ustates with one tag.</summary>
public struct PlayerUstateResistance
{
    /// <summary>The bit of the tag.</summary>
    public long lMask;

    /// <summary>Some ustate changes this entry.</summary>
    public bool bEnable;

    /// <summary>Ustates with the tag are refused and removed.</summary>
    public bool bResistAdd;

    /// <summary>Factor on their strength.</summary>
    public float fResistStr;

    /// <summary>Factor on their duration.</summary>
    public float fResistTime;
}
