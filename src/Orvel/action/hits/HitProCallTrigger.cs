namespace Orvel;

/// <summary>A passive trigger of the attacker that a hit sets off.</summary>
public sealed class HitProCallTrigger
{
    public bool bPreProc;
    public int nTriggerIdx;
    public int nAttrType;
}
