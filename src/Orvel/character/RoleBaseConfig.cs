/*
 * Reads both tables in the constructor and answers later lookups from memory. Instance creates the
 * shared object at first use and keeps it in _inst; the callback registered with StaticState
 * clears that field, so the next call reads the tables again. Classes stay in a list that is
 * searched from the front, screen settings in a dictionary by id.
 */
namespace Orvel;

/// <summary>The classes of heroes, from the table "ActBase", and how screens place them, from "RoleUIParam".</summary>
public sealed class RoleBaseConfig
{
    static RoleBaseConfig? _inst;

    static RoleBaseConfig() => StaticState.Register(() => _inst = null);

    public static RoleBaseConfig Instance() => _inst ??= new();

    /// <summary>In the order of their table.</summary>
    public readonly List<ActBaseC> lstActBase = [];
    readonly Dictionary<int, RoleUIConf> mapRoleUIConf = [];

    public RoleBaseConfig()
    {
        // A line whose Count is 3 or less is skipped; one with exactly 4 is kept, although indexes
        // 4 and 5 are read as well.
        foreach (var line in LocalTable.NewTableFromConfigFile("ActBase", false).lstLines)
            if (line.Count > 3)
                lstActBase.Add(
                    new()
                    {
                        cls = line.GetContentInt(0, 0),
                        name = line.GetContent(1),
                        fAutoAttackRadius = line.GetContentFloat(2, 0),
                        behitaudio = line.GetContent(3),
                        fMoveSpeed = line.GetContentFloat(4, 0),
                        fMoveFastSpeed = line.GetContentFloat(5, 0),
                    }
                );
        foreach (var line in LocalTable.NewTableFromConfigFile("RoleUIParam", false).lstLines)
        {
            var row = new RoleUIConf
            {
                id = line.GetContentInt(0, 0),
                offset = line.GetContentVector3(2),
                rot = line.GetContentVector3(3),
                scale = line.GetContentFloat(4, 0),
                flip = line.GetContentInt(5, 0) == 1,
                uidlg_y = line.GetContentFloat(6, 0),
                uidlg_scale = line.GetContentFloat(7, 0),
            };
            // The first row with an id wins; a later one is logged and dropped.
            if (!mapRoleUIConf.TryAdd(row.id, row))
                LogMgr.LogWarning(LogMgr.LOG_DEVELOPER, $"Duplicate key in RoleUIParam{row.id}");
        }
    }

    public List<ActBaseC> GetAllRoleBase() => lstActBase;

    /// <summary>
    /// Repeated classes are not rejected on loading, so the first in table order is found; null if
    /// there is none.
    /// </summary>
    public ActBaseC? FindRoleBaseByClass(int cls) => lstActBase.Find(row => row.cls == cls);

    public RoleUIConf? FindRoleUIConf(int id) => mapRoleUIConf.GetValueOrDefault(id);
}
