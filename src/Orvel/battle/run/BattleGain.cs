/*
 * Joins a gain's group row with the item config it points to, so that callers can read name, icon
 * or quality without asking which table the item is from. The gaintype selects the table and
 * gainidx the row in it. If either matches nothing, both configs stay null, IsValid returns false,
 * and the item properties fall back to empty text or 0.
 */
namespace Orvel;

/// <summary>A gain that the player may choose.</summary>
public sealed class BattleGain
{
    public BattleGainGroupConfItem? groupitem;

    // One of these two is set; neither if no table has the gain.
    public BattleItemConfig? bitem;
    public BattleUsableItemConfig? uitem;

    public static BattleGain NewFromGainGroupConfig(BattleGainGroupConfItem conf) =>
        new()
        {
            groupitem = conf,
            bitem = conf.gaintype == "BattleItem" ? BattleItemConfigMgr.Instance.FindByIdx(conf.gainidx) : null,
            uitem =
                conf.gaintype == "BattleUsableItem" ? BattleUsableItemConfigMgr.Instance.FindByIdx(conf.gainidx) : null,
        };

    /// <summary>
    /// Wraps the fixed choice in a new group row to reuse the lookup above. That row has no num, so
    /// num reads 0, and mutex comes from the item's config, not from conf.
    /// </summary>
    public static BattleGain NewFromFixChooseConfig(BattleGainFixChooseConfig conf) =>
        NewFromGainGroupConfig(
            new()
            {
                gaintype = conf.gaintype,
                gainidx = conf.gainidx,
                weight = 1,
            }
        );

    public bool IsValid() => bitem != null || uitem != null;

    public string name => bitem?.name ?? uitem?.name ?? "";
    public string icon => bitem?.icon ?? uitem?.icon ?? "";
    public string desc => bitem?.desc ?? uitem?.desc ?? "";
    public string cateicon => bitem?.cateicon ?? "";
    public int idx => bitem?.idx ?? uitem?.idx ?? 0;
    public int quality => bitem?.quality ?? uitem?.quality ?? 0;
    public int mutex => bitem?.mutex ?? uitem?.mutex ?? 0;
    /// <summary>
    /// Read from battle items only, so a usable item gives 0.
    /// </summary>
    public int recommand => bitem?.recommand_weight ?? 0;
    public int allow_double => bitem?.allow_double ?? 0;
    public int num => groupitem?.num ?? 0;
}
