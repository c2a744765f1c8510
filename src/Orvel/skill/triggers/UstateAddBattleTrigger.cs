namespace Orvel;

/// <summary>A trigger that a ustate lends its character, from the table "ItemTriggerBattle".</summary>
public struct UstateAddBattleTrigger
{
    public int nTriggerIdx;
    public int nLvl;
}
