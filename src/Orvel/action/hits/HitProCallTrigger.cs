namespace Orvel;

/// <summary>A trigger of the attacker that a hit fires.</summary>
public sealed class HitProCallTrigger
{
    public bool bPreProc;
    public int nTriggerIdx;
    public int nAttrType;
}
