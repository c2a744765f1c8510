namespace Orvel;

/// <summary>The table "DamageConfig": a reference value of damage for each level. It is there for scripts.</summary>
public sealed class BattleDamageConf : Singleton<BattleDamageConf>
{
    const string Table = "DamageConfig";

    LvlConf[] arConf = [];

    public BattleDamageConf() => ParseConf(LocalTable.NewTableFromConfigFile(Table, false));

    public int Count => arConf.Length;

    /// <summary>The row of a level; all zero outside the table.</summary>
    public LvlConf At(int i) => arConf.ElementAtOrDefault(i);

    /// <summary>For a level outside the table, the nearest one in it is used.</summary>
    public int GetDamageRefByLvl(int lvl) => arConf[Math.Max(0, Math.Min(Math.Max(lvl, 1), Count - 1))].def_ref;

    public void ParseConf(LocalTable tb)
    {
        arConf = new LvlConf[tb.GetLineCount() + 1];
        foreach (var line in tb.lstLines)
        {
            int lvl = line.GetContentInt(0, 0);
            if ((uint)lvl < (uint)arConf.Length)
                arConf[lvl] = new(line.GetContentInt(1, 0));
            else
                LogMgr.LogError(
                    LogMgr.LOG_DEVELOPER,
                    $"{Table}: level {lvl} is outside of the {tb.GetLineCount()} levels of the table; it is left out"
                );
        }
    }
}
