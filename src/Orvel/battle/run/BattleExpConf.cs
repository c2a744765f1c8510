namespace Orvel;

/// <summary>
/// The experience that each battle level of a run takes. The first row is for level 0, whatever its first cell says.
/// </summary>
public sealed class BattleExpConf : Singleton<BattleExpConf>
{
    const string Table = "BattleExp";

    public readonly List<int> lstMaxExpByLvl = [];

    public BattleExpConf()
    {
        // A level that cannot be read takes as much experience as the one before. With 0, the player would complete it
        // at once.
        foreach (var line in LocalTable.NewTableFromConfigFile(Table, false).lstLines)
            lstMaxExpByLvl.Add(line.GetContentInt(1, lstMaxExpByLvl.LastOrDefault(int.MaxValue)));
        if (lstMaxExpByLvl.LastOrDefault(int.MaxValue) > 0)
            return;

        LogMgr.LogError(LogMgr.LOG_DEVELOPER, $"{Table}: the last level takes no experience, so nobody leaves it");
        lstMaxExpByLvl[^1] = int.MaxValue;
    }

    /// <summary>
    /// For a level outside the table, the nearest one in it is used. If the table is empty, no level can be gained.
    /// </summary>
    public int GetExpMaxByLvl(int lvl) =>
        lstMaxExpByLvl.Count == 0 ? int.MaxValue : lstMaxExpByLvl[Math.Clamp(lvl, 0, lstMaxExpByLvl.Count - 1)];
}
