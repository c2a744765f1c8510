/*
 * Turns the flat rows of two tables into groups: weighted gains by group idx, and fixed choices by
 * chapter and battle level. The constructor loads both tables. Each loader empties its list first,
 * so loading again replaces the groups instead of adding to them.
 */
namespace Orvel;

/// <summary>The gains from which a run makes its offers.</summary>
public sealed class BattleGainConfigMgr : Singleton<BattleGainConfigMgr>
{
    public readonly List<BattleGainGroupConf> lstGConf = [];
    public readonly List<BattleGainFixChooseConfigGroup> lstFixChoose = [];

    public BattleGainConfigMgr()
    {
        LoadGroupConf("BattleGainGroup");
        LoadChooseConf("BattleGainChoose");
    }

    public void LoadGroupConf(string file)
    {
        lstGConf.Clear();
        foreach (var line in LocalTable.NewTableFromConfigFile(file, false).lstLines)
        {
            int idx = line.GetContentInt(0, 0);
            var group = GetGroupByIdx(idx);
            // Rows of a group need not be adjacent: idx 7, 8, 7 gives two groups, and the first
            // holds the first and third rows in table order.
            if (group == null)
            {
                group = new() { idx = idx };
                lstGConf.Add(group);
            }
            // A weight or count that cannot be read becomes 0, and the row still joins its group.
            group.lst.Add(
                new()
                {
                    idx = idx,
                    gaintype = line.GetContent(2),
                    gainidx = line.GetContentInt(3, 0),
                    num = line.GetContentInt(5, 0),
                    weight = line.GetContentFloat(6, 0),
                }
            );
        }
    }

    public void LoadChooseConf(string file)
    {
        lstFixChoose.Clear();
        foreach (var line in LocalTable.NewTableFromConfigFile(file, false).lstLines)
        {
            int chap = line.GetContentInt(0, 0);
            int blvl = line.GetContentInt(1, 0);
            // Both numbers form the key, so the same battle level in two chapters makes two
            // groups.
            var group = FindFixChooseByChapAndLvl(chap, blvl);
            if (group == null)
            {
                group = new() { chap = chap, blvl = blvl };
                lstFixChoose.Add(group);
            }
            // Column 5 is the mutex here, whereas in the group table it is the count.
            group.lstIdx.Add(
                new()
                {
                    gaintype = line.GetContent(2),
                    gainidx = line.GetContentInt(3, 0),
                    mutex = line.GetContentInt(5, 0),
                }
            );
        }
    }

    public BattleGainGroupConf? GetGroupByIdx(int group_idx) => lstGConf.Find(group => group.idx == group_idx);

    /// <summary>
    /// Only an exact match counts, with no fallback to a nearby level; null means that the table
    /// has no row for that pair.
    /// </summary>
    public BattleGainFixChooseConfigGroup? FindFixChooseByChapAndLvl(int chap, int blvl) =>
        lstFixChoose.Find(group => group.chap == chap && group.blvl == blvl);
}
