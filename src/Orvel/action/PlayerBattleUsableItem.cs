using Vorn.Lua;

namespace Orvel;

/// <summary>An item to be used up in the fight, from a skill slot like a skill.</summary>
[Script]
public sealed partial class PlayerBattleUsableItem : SkillItem
{
    /// <summary>None when nobody knows the item.</summary>
    public BattleUsableItemConfig? buitconf;
    public int stack;

    public PlayerBattleUsableItem(int idx, int stack) => (this.idx, this.stack) = (idx, stack);
}
