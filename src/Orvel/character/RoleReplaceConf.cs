/*
 * Turns the table into groups in the constructor and hands them out by index, which RoleReplaceMgr
 * uses to apply a whole group at once. A single pass builds them: a change of id from one line to
 * the next opens a new group, and each line adds one pair to the open group.
 */
namespace Orvel;

/// <summary>
/// The table "RoleReplace": groups of effects and projectiles that replace others. The lines of one group must follow
/// each other.
/// </summary>
public sealed class RoleReplaceConf : Singleton<RoleReplaceConf>
{
    public readonly record struct SPair(string sOldEff, string sNewEff, int nOldShoot, int nNewShoot);

    public sealed class RepGroup
    {
        public int idx;
        public readonly List<SPair> lstPairs = [];
    }

    readonly Dictionary<int, RepGroup> mapGroup = [];

    public RoleReplaceConf()
    {
        RepGroup? group = null;
        foreach (var line in LocalTable.NewTableFromConfigFile("RoleReplace", false).lstLines)
        {
            // On the first line group is null, which differs from any id, so a group is opened
            // before a pair is added.
            if (group?.idx != line.id)
            {
                group = new() { idx = line.id };
                if (!mapGroup.TryAdd(line.id, group))
                {
                    LogMgr.LogError(LogMgr.LOG_DEVELOPER, $"RoleReplace Dup Detected:{line.id}");
                    // Back at null, the next line with this id fails and is logged too. With ids
                    // 5, 5, 7, 5 the last line is dropped and group 5 keeps its two pairs.
                    group = null;
                    continue;
                }
            }
            group.lstPairs.Add(new(line.At(1), line.At(2), line.GetContentInt(3, 0), line.GetContentInt(4, 0)));
        }
    }

    public RepGroup? FindByIdx(int idx) => mapGroup.GetValueOrDefault(idx);
}
