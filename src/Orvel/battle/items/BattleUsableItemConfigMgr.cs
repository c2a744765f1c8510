/*
 * Loads two tables in its constructor and answers lookups by searching the lists from the start.
 * Rows of the drop table are gathered into one BattleDropUsableItemGroupConf per pair of group and
 * chapter, which then makes the random pick itself. Each loader clears its list first, so another
 * call replaces the data instead of adding to it.
 */
namespace Orvel;

/// <summary>
/// All usable items, and the groups that drop them. If several rows have the same id, the first one is used.
/// </summary>
public sealed class BattleUsableItemConfigMgr : Singleton<BattleUsableItemConfigMgr>
{
    public readonly List<BattleUsableItemConfig> lstBaseConf = [];
    public readonly List<BattleDropUsableItemGroupConf> lstDropGroup = [];

    public BattleUsableItemConfigMgr()
    {
        LoadBaseConf("BattleUsableItemBase");
        LoadDropGroupConf("BattleUsableItemGroup");
    }

    public void LoadBaseConf(string file)
    {
        lstBaseConf.Clear();
        foreach (var line in LocalTable.NewTableFromConfigFile(file, false).lstLines)
            lstBaseConf.Add(BattleUsableItemConfig.FromLine(line));
    }

    public void LoadDropGroupConf(string file)
    {
        lstDropGroup.Clear();
        foreach (var line in LocalTable.NewTableFromConfigFile(file, false).lstLines)
        {
            var row = new BattleDropUsableItemRateConf
            {
                group = line.GetContentInt(0, 0),
                chap = line.GetContentInt(1, 0),
                idx = line.GetContentInt(2, 0),
                num = line.GetContentInt(4, 0),
                rate = line.GetContentFloat(5, 0),
            };
            // Rows of the same pair need not be adjacent, because each one looks for its group
            // before a new one is made. Their table order is kept, and RandomDropItem adds up the
            // rates in that order: with 0.3 and 0.5, a roll of 0.6 gives the second row and 0.9
            // gives nothing.
            var group = FindDropGroupByChapGroup(row.group, row.chap);
            if (group == null)
            {
                group = new() { group = row.group, chap = row.chap };
                lstDropGroup.Add(group);
            }
            group.lstItems.Add(row);
        }
    }

    public BattleUsableItemConfig? FindByIdx(int idx) => lstBaseConf.Find(row => row.idx == idx);

    public BattleUsableItemConfig? FindByName(string name) => lstBaseConf.Find(row => row.name == name);

    public BattleDropUsableItemGroupConf? FindDropGroupByChapGroup(int group, int chap) =>
        lstDropGroup.Find(drop => drop.group == group && drop.chap == chap);

    /// <summary>The group for <paramref name="chap"/>, or for <paramref name="chap_alt"/> if there is none.</summary>
    public BattleDropUsableItemGroupConf? FindDropGroupByChapGroupAlt(int group, int chap, int chap_alt) =>
        FindDropGroupByChapGroup(group, chap) ?? FindDropGroupByChapGroup(group, chap_alt);
}
