namespace Orvel;

/// <summary>
/// A ustate that a hit gives, taken from the list of the attacker's skill, which also has the probability.
/// </summary>
public sealed class PlayerSkHitUstateConf
{
    public int nIndex;
    public float fProb;
    public int nNoBati;
    public int nMaxTargetBati;
    public bool bPreProc;
}
