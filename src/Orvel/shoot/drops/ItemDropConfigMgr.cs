namespace Orvel;

/// <summary>The rows of the table "ItemDropParams": how each kind of drop looks, flies and sounds.</summary>
public sealed class ItemDropConfigMgr : Singleton<ItemDropConfigMgr>
{
    public readonly List<ItemDropConf> lstConf = [];

    public ItemDropConfigMgr()
    {
        foreach (var line in LocalTable.NewTableFromConfigFile("ItemDropParams", false).lstLines)
            lstConf.Add(ItemDropConf.FromLine(line));
    }

    public ItemDropConf? GetByIdx(int idx)
    {
        foreach (var conf in lstConf)
            if (conf.idx == idx)
                return conf;
        return null;
    }
}
