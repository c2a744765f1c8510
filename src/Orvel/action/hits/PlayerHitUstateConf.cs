namespace Orvel;

/// <summary>A ustate that a hit gives.</summary>
public sealed class PlayerHitUstateConf
{
    public int nID;
    public float fDuration;
    public float fStrength;
    public int nStack;
    public float fProb;

    /// <summary>
    /// 1: not given if super armour has withstood the hit. Has no effect with <see cref="bPreProc"/>, because that is
    /// not known yet.
    /// </summary>
    public int nNoBati;

    /// <summary>Given only to victims with less super armour than this. Ignored for ustates of the attacker.</summary>
    public int nMaxTargetBati;

    /// <summary>Given before the damage is computed.</summary>
    public bool bPreProc;
}
