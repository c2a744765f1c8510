namespace Orvel;

/// <summary>A trigger of items that a unit state lends its character.</summary>
public struct UstateAddBattleTrigger
{
    public int nTriggerIdx;
    public int nLvl;
}
