namespace Orvel;

/// <summary>A trigger of items that a ustate lends its character.</summary>
public struct UstateAddBattleTrigger
{
    public int nTriggerIdx;
    public int nLvl;
}
