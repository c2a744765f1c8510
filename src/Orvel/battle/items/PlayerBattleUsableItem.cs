namespace Orvel;

/// <summary>An item to be used up in the battle, from a skill slot like a skill.</summary>
public sealed class PlayerBattleUsableItem : SkillItem
{
    /// <summary>Null when the table does not have the item.</summary>
    public BattleUsableItemConfig? buitconf;
    public int stack;

    public PlayerBattleUsableItem(int idx, int stack)
    {
        this.idx = idx;
        this.stack = stack;
        buitconf = BattleUsableItemConfigMgr.Instance.FindByIdx(idx);
        RefreshMuteSkillChainList();
    }

    public override SkillItem Clone()
    {
        var copy = new PlayerBattleUsableItem(idx, stack)
        {
            skdetail = skdetail,
            skdetail_base = skdetail_base,
            skattr = skattr?.Clone(),
        };
        copy.RefreshMuteSkillChainList();
        return copy;
    }

    public override int GetAllowPassiveMode() => buitconf is { allow_passive_mode: not 0 } ? 1 : 0;
}
