namespace Orvel;

/// <summary>How the ustates of a character resist other ustates that have a certain tag.</summary>
public struct PlayerUstateResistance
{
    /// <summary>The bit of the tag.</summary>
    public long lMask;

    /// <summary>Whether any ustate changes this entry.</summary>
    public bool bEnable;

    /// <summary>Whether ustates with the tag are refused and removed.</summary>
    public bool bResistAdd;

    /// <summary>Factor on the strength of ustates with the tag.</summary>
    public float fResistStr;

    /// <summary>Factor on the duration of ustates with the tag.</summary>
    public float fResistTime;
}
