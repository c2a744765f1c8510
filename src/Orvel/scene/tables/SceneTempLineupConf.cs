/*
 * Loads the table into rows when the instance is created, then answers queries by scene: either
 * the plain rows or roles built from them. Queries only read the loaded rows, so a changed table
 * shows up after another load.
 */
namespace Orvel;

/// <summary>The heroes that stages lend to the player, from the table "SceneTempLineup".</summary>
public sealed class SceneTempLineupConf
{
    const string Table = "SceneTempLineup";
    const int DressField = 100;
    const int WeaponField = 101;

    static SceneTempLineupConf? m_Instance;

    static SceneTempLineupConf() => StaticState.Register(() => m_Instance = null);

    /// <summary>
    /// The first call reads the table, so the table has to be available by then; otherwise the
    /// instance stays without rows until a later load succeeds.
    /// </summary>
    public static SceneTempLineupConf Instatnce() => m_Instance ??= new();

    readonly List<TempLineupBaseConf> m_TempLineupBaseConf = [];

    public SceneTempLineupConf() => LoadSceneTempLineupConf();

    /// <summary>Reads the table again; when it is missing, the rows read before stay.</summary>
    public void LoadSceneTempLineupConf()
    {
        if (ConfTableMgr.Instance.GetConfigText(Table) is not { } text)
        {
            HUDInfo.ShowErrorMsg("Cant Load SceneTempLineup Table");
            return;
        }
        m_TempLineupBaseConf.Clear();
        foreach (var line in LocalTable.NewTableFromAsset(text).lstLines)
        {
            // Skips lines with fewer than two cells, such as blank ones.
            if (line.Count <= 1)
                continue;

            // Columns are read by position, with 0 as the fallback, so their order in the table
            // must match the indices below.
            int Cell(int i) => line.GetContentInt(i, 0);
            m_TempLineupBaseConf.Add(
                new()
                {
                    sceneIdx = Cell(0),
                    roleCls = Cell(1),
                    roleLvl = Cell(2),
                    roleStarLvl = Cell(3),
                    weaponIdx = Cell(4),
                    dressIdx = Cell(5),
                    atk = Cell(6),
                    def = Cell(7),
                    hp = Cell(8),
                    desv = Cell(9),
                    crir = Cell(10),
                    crirres = Cell(11),
                    criv = Cell(12),
                    crivres = Cell(13),
                }
            );
        }
    }

    public List<TempLineupBaseConf> GetTempLineupList(int sceneIdx) =>
        m_TempLineupBaseConf.FindAll(row => row.sceneIdx == sceneIdx);

    /// <summary>
    /// Builds new roles on each call, in the order of GetTempLineupList, so role i belongs to row
    /// i. The row's values from atk to crivres are not carried over; a caller that needs them takes
    /// them from the row.
    /// </summary>
    public List<GameRole> GetTempRoleLst(int sceneIdx) => GetTempLineupList(sceneIdx).ConvertAll(TempRoleConfToRole);

    /// <summary>A role with the row's class, levels, weapon and dress. It has no id: the caller gives it one.</summary>
    public static GameRole TempRoleConfToRole(TempLineupBaseConf temp)
    {
        var role = new GameRole(new Entity.Role { Cls = temp.roleCls });
        role.mAttr.SetLvl(ATTR_UPGRADE_LEVEL, temp.roleLvl);
        role.mAttr.SetLvl(ATTR_UPGRADE_STAR, temp.roleStarLvl);
        // An armed item is stored under the segment's base plus the number of its field, here 101
        // for the weapon and 100 for the dress.
        role.mVar.SetVar32(VARIABLE_SEGMENT_ITEM_ARMED + WeaponField, temp.weaponIdx);
        role.mVar.SetVar32(VARIABLE_SEGMENT_ITEM_ARMED + DressField, temp.dressIdx);
        return role;
    }
}
