namespace Orvel;

/// <summary>All battle items. If several rows have the same id, the first one is used.</summary>
public sealed class BattleItemConfigMgr : Singleton<BattleItemConfigMgr>
{
    public readonly List<BattleItemConfig> lstBaseConf = [];

    public BattleItemConfigMgr() => LoadBaseConf("BattleItemBase");

    public void LoadBaseConf(string file)
    {
        lstBaseConf.Clear();
        foreach (var line in LocalTable.NewTableFromConfigFile(file, false).lstLines)
            lstBaseConf.Add(BattleItemConfig.FromLine(line));
    }

    public BattleItemConfig? FindByIdx(int idx) => lstBaseConf.Find(row => row.idx == idx);

    public BattleItemConfig? FindByName(string name) => lstBaseConf.Find(row => row.name == name);
}
