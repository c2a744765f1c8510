/*
 * Loads and groups the rows from which the attributes of NPCs are calculated. The constructor
 * fills mNPCTypes and mapStAttr from local tables, while mapNPCAttr stays empty until
 * SetRoleAttrCalc is called; until then GetAttr logs an error and returns null. Both setters group
 * rows by Idx. GetAttr takes a reference row from mapStAttr, blended if need be, and combines it
 * with a row from mapNPCAttr. GetAttrIdx and GetAttrRefIdx choose the two keys for a placed NPC.
 */
namespace Orvel;

/// <summary>The tables of the NPCs: what they are, and how strong at each level.</summary>
public sealed partial class NPCRoleConf : Singleton<NPCRoleConf>
{
    const string NPCTable = "RoleNPC";
    const string AttrTable = "RoleAttrClient";

    public readonly Dictionary<int, RoleNPCConfItem> mNPCTypes = [];
    readonly Dictionary<int, AttrStGroup> mapStAttr = [];
    readonly Dictionary<int, AttrNPCGroup> mapNPCAttr = [];

    /// <summary>The table of the reference characters, as <see cref="SetRoleAttr"/> got it last.</summary>
    public Config.RoleAttr? attr_temp { get; private set; }
    public Config.RoleAttrCalc? attrcalc_temp { get; private set; }

    /// <summary>
    /// Reads the tables of the NPCs and of the reference characters. The server may replace the reference characters
    /// later. The server also has to send "RoleAttrCalc", without which no NPC has attributes.
    /// </summary>
    public NPCRoleConf()
    {
        _ParseNPCRoleConf(NPCTable);
        SetRoleAttr(ParseRoleAttrTable(AttrTable));
    }

    /// <summary>
    /// False until all three dictionaries have an entry, so after construction it still depends on
    /// SetRoleAttrCalc.
    /// </summary>
    public bool data_complete => mNPCTypes.Count > 0 && mapStAttr.Count > 0 && mapNPCAttr.Count > 0;

    public void ReloadConf(string name)
    {
        // The old rows must go first: _ParseNPCRoleConf keeps the first row of each idx, so they
        // would win over the reloaded ones.
        mNPCTypes.Clear();
        _ParseNPCRoleConf(name);
    }

    void _ParseNPCRoleConf(string name)
    {
        foreach (var line in LocalTable.NewTableFromConfigFile(name, false).lstLines)
        {
            var row = new RoleNPCConfItem
            {
                idx = line.GetContentInt(0, 0),
                stype = line.GetContent(1),
                attr = line.GetContentInt(2, 0),
                name = line.GetContent(3),
                title = line.GetContent(4),
                face = line.GetContent(5),
                stand = line.GetContent(6),
                detail = line.GetContent(7),
                actid = line.GetContentInt(8, 0),
                model = line.GetContent(9),
                weaponactid = line.GetContentInt(10, 0),
                weaponmodel = line.GetContent(11),
                weapondropactid = line.GetContentInt(12, 0),
                weapondropmodel = line.GetContent(13),
                ai = line.GetContent(14),
                move_speed = line.GetContentFloat(15, 1),
                addtrigger = line.GetContentNumbers(16),
                resistance = line.GetContent(17),
                drop_item_group = line.GetContentInt(18, 0),
                behit_audio_event = line.GetContent(19),
                hitlag_timescale = line.GetContentFloat(20, 1),
                collision_mass = line.GetContentFloat(21, 1),
                ext_params = line.GetContent(22),
            };
            if (!mNPCTypes.TryAdd(row.idx, row))
                LogMgr.LogWarning(LogMgr.LOG_DEVELOPER, $"{name} has more than one NPC {row.idx}: the first counts");
        }
    }

    public static Config.RoleAttr ParseRoleAttrTable(string name)
    {
        var table = new Config.RoleAttr();
        // Columns are read by position, and Miss (7) comes before Criv (8), unlike the order in
        // Blend and RoleAttrClone.
        foreach (var line in LocalTable.NewTableFromConfigFile(name, false).lstLines)
            table.Item.Add(
                new RoleAttrRow
                {
                    Idx = line.GetContentInt(0, 0),
                    Name = line.GetContent(1),
                    Lvl = line.GetContentInt(2, 0),
                    Atk = line.GetContentInt(3, 0),
                    Def = line.GetContentInt(4, 0),
                    Hp = line.GetContentInt(5, 0),
                    Crir = line.GetContentFloat(6, 0),
                    Miss = line.GetContentFloat(7, 0),
                    Criv = line.GetContentFloat(8, 0),
                }
            );
        return table;
    }

    public void SetRoleAttr(Config.RoleAttr table)
    {
        attr_temp = table;
        // The new table replaces the old one as a whole. Otherwise its rows would land behind the
        // old ones and break the rising order of levels that AttrStGroup.GetAttr relies on.
        mapStAttr.Clear();
        foreach (var row in table.Item)
        {
            if (!mapStAttr.TryGetValue(row.Idx, out var group))
            {
                // A group is made only when there is a row to put into it, so AttrStGroup.GetAttr
                // can read the first and last rows without checking for an empty list.
                group = new() { idx = row.Idx };
                mapStAttr.Add(row.Idx, group);
            }
            group.lstAttr.Add(row);
        }
    }

    public void SetRoleAttrCalc(Config.RoleAttrCalc table)
    {
        attrcalc_temp = table;
        mapNPCAttr.Clear();
        foreach (var row in table.Item)
        {
            if (!mapNPCAttr.TryGetValue(row.Idx, out var group))
            {
                group = new() { idx = row.Idx };
                mapNPCAttr.Add(row.Idx, group);
            }
            // The order of the table counts: of two rows with the same level, GetAttrRef returns
            // the earlier one, and for a level without a row it returns the group's first.
            group.lstAttrCalc.Add(row);
        }
    }

    public RoleNPCConfItem? Find(int idx) => mNPCTypes.GetValueOrDefault(idx);

    // The placement's own value overrides that of the row.
    public static int GetAttrIdx(SceneNpcConfItem placement, RoleNPCConfItem row) =>
        placement.attr != 0 ? placement.attr
        : row.attr != 0 ? row.attr
        : row.idx;

    /// <summary>
    /// The result may be a fraction: 2.5 makes GetAttrRefOnly blend characters 2 and 3 in equal
    /// parts, while 0 selects character 1.
    /// </summary>
    public static float GetAttrRefIdx(SceneNpcConfItem placement, RoleNPCConfItem row) =>
        placement.attrref == 0 ? 1 : placement.attrref;
}
