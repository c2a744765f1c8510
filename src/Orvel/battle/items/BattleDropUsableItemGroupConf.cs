namespace Orvel;

/// <summary>The usable items that one drop group has for a chapter.</summary>
public sealed class BattleDropUsableItemGroupConf
{
    public int group;
    public int chap;
    public readonly List<BattleDropUsableItemRateConf> lstItems = [];

    /// <summary>
    /// Picks an item at random by its rate; null when nothing drops, since the rates need not add up to 1.
    /// </summary>
    public BattleDropUsableItemRateConf? RandomDropItem()
    {
        float r = Rng.Value;
        float sum = 0;
        foreach (var item in lstItems)
        {
            sum += item.rate;
            if (r < sum)
                return item;
        }
        return null;
    }
}
