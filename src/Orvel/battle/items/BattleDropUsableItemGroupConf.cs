namespace Orvel;

/// <summary>What drops usable items in a chapter.</summary>
public sealed class BattleDropUsableItemGroupConf
{
    public int group;
    public int chap;
    public readonly List<BattleDropUsableItemRateConf> lstItems = [];

    /// <summary>Often nothing drops: the rates need not add up to 1.</summary>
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
