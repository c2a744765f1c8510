using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using static Orvel.Packing.Sources;

namespace Orvel.Packing;

/// <summary>An enemy and a stage each need rows in many files. Reports the file in which one was forgotten.</summary>
sealed partial class Links(Sources sources, Problems problems)
{
    const string Npcs = "table/RoleNPC";
    const string SceneNpcs = "table/SceneNPC";
    const string Draws = "table/PVEBossLogicRandom";
    const string Strengths = "server/RoleAttrCalc";
    const string Scenes = "server/SceneBase";
    const string Chapters = "table/SceneChapter";
    const string Rewards = "server/ItemGroup";
    const string LoadingScreens = "table/SceneLoadLevelConf";
    const string Preloads = "text/PreloadConf.txt";
    const string Brains = "text/AIParam";
    const string Map = "ui/UIChapterMap.node.json";

    const string TreePrefix = "BT/";
    const string LobbyCategory = "0";

    /// <summary>Prefixes of the AIs that are Lua classes: "s/" for brains, "pas/" for switchers.</summary>
    public static readonly string[] ScriptPrefixes = ["s/", "pas/"];

    /// <summary>The AIs that steer a hero in the player's stead.</summary>
    static readonly string[] ownBrains =
    [
        PlayerAI_SelfPVE_AutoAttack.AIName,
        PlayerAI_SelfPVE_AutoAttackAndPathFind.AIName,
    ];

    public void Run()
    {
        foreach (Row npc in sources.Table(Npcs))
        {
            string acts = $"act/{npc["actid"]}.xml";
            problems.Need(sources.Has(acts), acts, $"NPC {npc["idx"]} has its acts here, but there is no such file");
            Brain(npc["ai"], $"NPC {npc["idx"]}");
        }
        foreach (Row placed in sources.Table(SceneNpcs))
        {
            Brain(placed["ai"], $"serial {placed["serial"]}");
            Strength(placed);
        }
        foreach (Row drawn in sources.Table(Draws))
            problems.Need(
                sources.Find(SceneNpcs, "serial", drawn["boss_serial"]) != null,
                Draws,
                $"{drawn["lamps"]}: there is no serial {drawn["boss_serial"]} in {SceneNpcs}"
            );
        var folders = sources.Folders("stage").Where(name => name != "part");
        foreach (string stage in sources.Table(Scenes).Select(row => row["model"]).Union(folders))
            Tree(stage);
        foreach (Row scene in sources.Table(Scenes).Where(row => row["cate"] != LobbyCategory))
        {
            Rows(scene);
            Foes(scene);
        }
        MapPlaces();
        ScriptIds();
    }

    /// <param name="name">An AI, or empty for none.</param>
    /// <param name="whose">Who has the AI, in words such as "NPC 2010".</param>
    public void Brain(string name, string whose)
    {
        bool isScripted = ScriptPrefixes.Any(prefix => name.StartsWith(prefix, StringComparison.Ordinal));
        if (name == "" || isScripted || ownBrains.Contains(name))
            return;

        if (TreeOf(name) is not "" and var file)
        {
            problems.Need(sources.Has(file), file, $"{whose} has the AI {name}, but there is no such file");
            return;
        }

        string[]? cells = sources.Table(Brains).Select(row => row.Cells).FirstOrDefault(cells => cells[0] == name);
        if (cells == null)
            problems.Add(Brains, $"there is no row {name}, the AI of {whose}");
        else if (cells.Length < AIParamMgr.FewestCells)
            problems.Add(Brains, $"the row {name} is passed over: it has fewer than {AIParamMgr.FewestCells} cells");
    }

    /// <summary>The file of an AI such as "BT/fencer"; empty for those that are no tree.</summary>
    public static string TreeOf(string ai) =>
        ai.StartsWith(TreePrefix, StringComparison.Ordinal) ? $"aibt/{ai[TreePrefix.Length..]}.json" : "";

    /// <summary>
    /// Reports a placed NPC that has no strength. The row is chosen as <see cref="NPCRoleConf.GetAttrIdx"/> does.
    /// </summary>
    void Strength(Row placed)
    {
        if (sources.Find(Npcs, "idx", placed["npcidx"]) is not { } npc)
            return;

        string kind = placed.Number("attr") != 0 ? placed["attr"] : npc["attr"];
        if (kind is "" or "0")
            kind = npc["idx"];
        problems.Need(
            sources.Find(Strengths, "idx", kind) != null,
            Strengths,
            $"there is no row {kind}, so serial {placed["serial"]} has no life and no attack"
        );
    }

    void Tree(string stage)
    {
        string file = StageFile(stage);
        if (!sources.Has(file))
        {
            problems.Add(file, $"the stage {stage} has its places and its logic here, but there is no such file");
            return;
        }

        foreach (string serial in ObjectsIn(sources.Tree(file)).SelectMany(SerialsOf).Distinct())
            problems.Need(
                sources.Find(SceneNpcs, "serial", serial) != null,
                SceneNpcs,
                $"there is no serial {serial}, which {file} spawns"
            );
    }

    /// <summary>The tree with the places and the logic of a stage.</summary>
    public static string StageFile(string stage) => $"stage/{stage}/{stage}.node.json";

    /// <summary>Every object of a tree: nodes, components, instructions, placements.</summary>
    public static IEnumerable<JsonObject> ObjectsIn(JsonNode? node) =>
        node switch
        {
            JsonArray items => items.SelectMany(ObjectsIn),
            JsonObject values => values.SelectMany(value => ObjectsIn(value.Value)).Prepend(values),
            _ => [],
        };

    /// <summary>The serials of the NPCs that an instruction spawns, or that a placement names.</summary>
    static string[] SerialsOf(JsonObject values)
    {
        if (values["nSceneNPCIdx"] is { } placed)
            return [$"{placed}"];

        bool spawns = $"{values["eType"]}" == $"{eBLLInstructionType.spawn_npc_summon}";
        string list = $"{(values["arParams"] as JsonArray)?.FirstOrDefault()}";
        return spawns ? list.Split(',', StringSplitOptions.TrimEntries) : [];
    }

    void Rows(Row scene)
    {
        string idx = scene["idx"];
        float number = scene.Number("idx");
        problems.Need(
            sources.Table(Chapters).Any(row => row.Number("startscene") <= number && number <= row.Number("endscene")),
            Chapters,
            $"stage {idx} lies in no chapter, so the map does not show it"
        );
        problems.Need(
            sources.Find(LoadingScreens, "scene", idx) != null,
            LoadingScreens,
            $"there is no loading screen for stage {idx}"
        );
        problems.Need(sources.Text(Preloads).Contains($"[scene={idx}]"), Preloads, $"there is no group [scene={idx}]");

        bool isFree = scene.Number("cost_leave_num_a") == 0;
        bool rewards = sources
            .Table(Rewards)
            .Any(row => row["evt"] == $"{Codes.EVENT_SCENE_PASS_0}" && row["arg_a"] == idx);
        problems.Need(isFree || rewards, Rewards, $"stage {idx} has a price, but its first win gives nothing");
    }

    /// <summary>Checks the enemies that the card of a stage shows.</summary>
    void Foes(Row scene)
    {
        string foes = new FunctionParamSet(scene["ext_arg"]).GetS("Foes");
        problems.Need(foes != "", Scenes, $"{scene["idx"]}: ext_arg names no Foes for the stage's card");
        foreach (string npc in foes.Split(',', StringSplitOptions.RemoveEmptyEntries))
            problems.Need(sources.Find(Npcs, "idx", npc) != null, Scenes, $"{scene["idx"]}: there is no NPC {npc}");
    }

    void MapPlaces()
    {
        JsonNode? places = sources.Tree(Map);
        foreach (string name in (string[])["Map", "content", "places"])
            places = (places?["nodes"] as JsonArray)?.FirstOrDefault(node => node?["name"]?.ToString() == name);
        if (places?["nodes"] is not JsonArray { Count: var count })
            return;

        foreach (Row chapter in sources.Table(Chapters))
            problems.Need(
                chapter.Number("endscene") - chapter.Number("startscene") < count,
                Chapters,
                $"{chapter["idx"]}: {Map} has places for only {count} stages"
            );
    }

    /// <summary>
    /// Reports keys that scripts name but ids.tsv lacks. Such a key is nil in a script, and fails far from its cause.
    /// </summary>
    void ScriptIds()
    {
        var keys = sources.Table("ids").Select(row => row["key"]).ToHashSet();
        foreach (string script in sources.Files("lua", "*.lua"))
        foreach (string key in IdKey().Matches(sources.Text(script)).Select(found => found.Groups[1].Value).Distinct())
            problems.Need(keys.Contains(key), "ids.tsv", $"there is no key {key}, which {script} names");
    }

    [GeneratedRegex(@"(?<![\w.])Id\.([A-Z][A-Z0-9_]*)\b")]
    private static partial Regex IdKey();
}
