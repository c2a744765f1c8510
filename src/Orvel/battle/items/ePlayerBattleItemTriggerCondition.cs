namespace Orvel;

/// <summary>Why battle items are applied.</summary>
public enum ePlayerBattleItemTriggerCondition
{
    battle_start,
    battleitem_refreshall,
    add_single,
}
