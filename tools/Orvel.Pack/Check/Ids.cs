/*
 * Collects the ids that exist, one Kind for each sort of record, and then looks up the ids that
 * are asked for. Run takes these from three places: constants of the client by reflection,
 * attributes in the act and text XML, and columns of tables. The last two meet in Need, which
 * holds the rule for 0, while AskedByClient does its own lookup. Logics stands apart: it checks
 * names of logic against the client's factory instead of ids.
 */
using System.Globalization;
using System.Reflection;
using System.Xml.Linq;

namespace Orvel.Packing;

/// <summary>
/// Reports ustates, hit properties, projectiles, triggers, items and stages that the client or the content asks for by
/// number, but that do not exist. The game would just do nothing.
/// </summary>
sealed class Ids(Sources sources, Problems problems)
{
    const string UstateFile = "text/Ustate.xml";
    const string HitFile = "text/HitPro.xml";
    const string ShootFile = "text/ShootConf.xml";
    const string TriggerTable = "table/ItemTriggerBattle";
    const string ItemTable = "server/ItemBase";
    const string RecipeTable = "server/ItemTransform";
    const string StageTable = "server/SceneBase";

    /// <summary>The ids of one kind that the content has, and the file that they are in.</summary>
    sealed record Kind(string Name, string File, HashSet<string> Known);

    /// <summary>
    /// These sets are filled while the object is constructed, so the sources must be readable by
    /// then. Ids are kept and compared as text: "07" would not find "7".
    /// </summary>
    readonly Kind ustates = new("ustate", UstateFile, UstatesOf(sources));
    readonly Kind hits = new("hit property", HitFile, IdsOf(sources.Xml(HitFile), "HitPro"));
    readonly Kind shoots = new("projectile", ShootFile, IdsOf(sources.Xml(ShootFile), "Shoot"));
    readonly Kind triggers = new("trigger", TriggerTable, RowsOf(sources, TriggerTable));
    readonly Kind items = new("item", ItemTable, RowsOf(sources, ItemTable));
    readonly Kind stages = new("stage", StageTable, RowsOf(sources, StageTable));

    public void Run()
    {
        AskedByClient(typeof(UstateIds), ustates);
        AskedByClient(typeof(HitProIds), hits);
        // The three text files define ids, but also refer to each other's, so they are searched
        // like the acts.
        foreach (string file in sources.Documents("act").Concat([UstateFile, HitFile, ShootFile]))
            AskedByXml(file);
        AskedByTable("table/SkillDetail", "sActUstate", ustates);
        AskedByTable("table/SkillDetail", "sHitUstate", ustates);
        AskedByTable("table/SceneNPC", "ustate", ustates);
        AskedByTable("table/BattleUsableItemBase", "ustate", ustates);
        AskedByTable("table/BattleItemBase", "ustates", ustates);
        AskedByTable(TriggerTable, "opustate", ustates);
        AskedByTable("server/ItemMall", "dst_idx", items);
        AskedByTable("server/ItemMall", "src_idx", items);
        AskedByTable("server/ItemGroup", "item_idx", items);
        AskedByTable(RecipeTable, "src_idx", items);
        foreach (char slot in "abcde")
        {
            AskedByTable(RecipeTable, $"src_idx_{slot}", items);
            AskedByTable(RecipeTable, $"dst_idx_{slot}", items);
        }
        AskedByTable(StageTable, "pre_a", stages);
        Logics();
    }

    public static HashSet<string> UstatesOf(Sources sources) => IdsOf(sources.Xml(UstateFile), "Ustate");

    static HashSet<string> IdsOf(XElement root, string record) =>
        [.. root.Descendants(record).Attributes("id").Select(id => id.Value)];

    static HashSet<string> RowsOf(Sources sources, string table) => [.. sources.Table(table).Select(row => row["idx"])];

    /// <summary>
    /// Unlike Need, this makes no exception for 0: each public static field of the class must have
    /// its record.
    /// </summary>
    void AskedByClient(Type constants, Kind kind)
    {
        foreach (var constant in constants.GetFields(BindingFlags.Public | BindingFlags.Static))
        {
            string id = Convert.ToString(constant.GetValue(null), CultureInfo.InvariantCulture)!;
            if (!kind.Known.Contains(id))
                problems.Add(
                    kind.File,
                    $"the game needs {kind.Name} {id} ({constants.Name}.{constant.Name}), but there is none"
                );
        }
    }

    void AskedByXml(string file)
    {
        foreach (var attribute in sources.Xml(file).Descendants().Attributes())
        {
            // What an attribute refers to depends on its element too, and the underscore accepts
            // any element: HitPro counts only on a Box, but ShootID anywhere. The records of
            // Ustate.xml match the first case with their own ids, which pass because the set was
            // built from them. To is a projectile only if the element around its Params has the
            // type ShootReplace.
            Kind? kind = (attribute.Parent!.Name.LocalName, attribute.Name.LocalName) switch
            {
                ("Ustate" or "UstateSelf", "id") or (_, "Ustate" or "StopOnUstateEnd") => ustates,
                ("Box", "HitPro") => hits,
                ("CreateShoot", "id") or (_, "ShootID") => shoots,
                ("BattleTrigger", "id") or ("TriggerTrigger", "idx") => triggers,
                ("Params", "To") when attribute.Parent.Parent?.Attribute("type")?.Value == "ShootReplace" => shoots,
                _ => null,
            };
            if (kind != null)
                Need(kind, attribute.Value, file);
        }
    }

    /// <summary>
    /// Checks a column whose cells hold one number, or entries such as "321,6,0.2;322,5,1" that each begin with one.
    /// </summary>
    void AskedByTable(string table, string column, Kind kind)
    {
        // "321,6,0.2;322,5,1" is split into two entries, whose first parts are the ids 321 and
        // 322. An empty cell yields no entry, so it asks for nothing.
        foreach (var row in sources.Table(table))
        foreach (string entry in row[column].Split(';', StringSplitOptions.RemoveEmptyEntries))
            Need(kind, entry.Split(',')[0], table);
    }

    void Logics()
    {
        // The client's own factory decides, so there is no second list of kinds to keep in step
        // here.
        foreach (var type in sources.Xml(UstateFile).Descendants("Logic").Attributes("type"))
            if (UstateLogicFactory.GetPool(type.Value) == null)
                problems.Add(UstateFile, $"there is no kind of logic {type.Value}");
    }

    void Need(Kind kind, string id, string file)
    {
        // An id of 0 means none. An empty id gets no such exception: table cells never bring one
        // alone, but an empty XML attribute is looked up like any other.
        if (id != "0" && !kind.Known.Contains(id))
            problems.Add(file, $"there is no {kind.Name} {id} in {kind.File}");
    }
}
