namespace Orvel;

/// <summary>The table of the bosses that the stages of the boss category can have.</summary>
public sealed class PVEBossConfigMgr : Singleton<PVEBossConfigMgr>
{
    public readonly List<PVEBossRandBossConfGroup> lstSceneBossRand = [];

    public PVEBossConfigMgr() => LoadLogicRandConf("PVEBossLogicRandom");

    public void LoadLogicRandConf(string file)
    {
        lstSceneBossRand.Clear();
        foreach (var line in LocalTable.NewTableFromConfigFile(file, false).lstLines)
        {
            var row = new PVEBossRandBossConfItem
            {
                serial = line.GetContentInt(0, 0),
                sScene = line.GetContent(1),
                sBoss = line.GetContent(2),
                weight = line.GetContentFloat(3, 0),
            };
            var group = GetRandBossGroupBySerial(row.serial);
            if (group == null)
            {
                group = new() { serial = row.serial };
                lstSceneBossRand.Add(group);
            }
            group.lst.Add(row);
        }
    }

    public PVEBossRandBossConfGroup? GetRandBossGroupBySerial(int serial) =>
        lstSceneBossRand.Find(group => group.serial == serial);

    /// <summary>The group with the highest serial that is not above this one; null if there is none.</summary>
    public PVEBossRandBossConfGroup? FindRandBossGroupBySmallerSerialMaxMatch(int serial)
    {
        PVEBossRandBossConfGroup? best = null;
        foreach (var group in lstSceneBossRand)
            if (group.serial <= serial && group.serial > (best?.serial ?? 0))
                best = group;
        return best;
    }
}
