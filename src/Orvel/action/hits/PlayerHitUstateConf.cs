namespace Orvel;

/// <summary>A unit state that a hit gives.</summary>
public sealed class PlayerHitUstateConf
{
    public int nID;
    public float fDuration;
    public float fStrength;
    public int nStack;
    public float fProb;

    /// <summary>Not to victims with super armour, or only up to that much of it.</summary>
    public int nNoBati;
    public int nMaxTargetBati;

    /// <summary>Given before the damage is computed.</summary>
    public bool bPreProc;
}
