namespace Orvel;

/// <summary>The experience that each battle level of a run takes.</summary>
public sealed class BattleExpConf : Singleton<BattleExpConf>
{
    public readonly List<int> lstMaxExpByLvl = [];

    public BattleExpConf()
    {
        foreach (var line in LocalTable.NewTableFromConfigFile("BattleExp", false).lstLines)
            lstMaxExpByLvl.Add(line.GetContentInt(1, 0));
    }

    /// <summary>Beyond the ends the first or last level counts. Without any level nobody rises.</summary>
    public int GetExpMaxByLvl(int lvl) =>
        lstMaxExpByLvl.Count == 0 ? int.MaxValue : lstMaxExpByLvl[Math.Clamp(lvl, 0, lstMaxExpByLvl.Count - 1)];
}
