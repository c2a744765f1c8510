/*
 * Tests tables and XML documents against conditions the game relies on. Run goes through the
 * groups of checks one after another; they share the sources, the list of problems and the
 * knowledge of what is packed, but no results, so their order only decides the order of the
 * reports. Most conditions go to problems.Need as what must hold, where, and the message for when
 * it does not, so one failure does not keep the next condition from being tested. A column missing
 * from a table outside "server/" is different: reading it throws BrokenSource, which is not caught
 * here.
 */
using System.Xml.Linq;
using static Orvel.Packing.Sources;

namespace Orvel.Packing;

/// <summary>
/// Reports content that breaks what the game takes for granted. In the game, something would just be missing or never
/// end.
/// </summary>
sealed class Rules(Sources sources, Problems problems, Packed packed)
{
    const string Npcs = "table/RoleNPC";
    const string Chapters = "table/SceneChapter";
    const string Skills = "table/SkillDetail";

    const string Quests = "server/QuestBase";

    /// <summary>
    /// Has its extension because Sources.Xml takes a whole path, whereas Sources.Table appends
    /// ".tsv" to names such as those above.
    /// </summary>
    const string Hits = "text/HitPro.xml";

    /// <summary>The act group that all characters fall back to.</summary>
    public const string CommonGroup = "100";

    /// <summary>The act of a character that is dead and lies on the ground.</summary>
    public const string DeadAct = "390";

    /// <summary>
    /// Both ends belong to the range. It has to stay below 200, because IsEnemyGroup takes groups
    /// after "200" for enemies, and ActsEnd then demands the opposite of their death act.
    /// </summary>
    const int FirstHero = 105;
    const int LastHero = 199;

    const string WeaponSubclass = "11";

    /// <summary>A stage's number is that of its chapter times this, plus its number within the chapter.</summary>
    const int ChapterFactor = 1000;

    /// <summary>
    /// Looked up in the common group only. A character's own group may lack them, since it falls
    /// back to that one.
    /// </summary>
    static readonly string[] commonActs =
    [
        "100",
        "110",
        "120",
        "130",
        "140",
        "150",
        "160",
        "170",
        "300",
        "310",
        "320",
        "330",
        DeadAct,
    ];

    /// <summary>The quests that remember the last stage passed, and the stars, in each category of stages.</summary>
    static readonly (string Idx, string Type, string Category)[] categoryQuests =
    [
        ("100001", "3", "1"),
        ("100101", "13", "1"),
        ("100004", "3", "2"),
        ("100103", "13", "2"),
        ("100003", "3", "8"),
        ("100102", "13", "8"),
    ];

    /// <summary>
    /// Sources.Table gives no rows for a missing file, too, so a table that is absent is reported
    /// like one that has only its headings.
    /// </summary>
    static readonly string[] neverEmpty =
    [
        "server/AttrGroup",
        "server/AttrCombat",
        "table/RoleAttrClient",
        "table/BattleExp",
        "table/SceneCateClient",
        Chapters,
        "table/SceneAttrClient",
    ];

    public void Run()
    {
        Heroes();
        Enemies();
        Models();
        ChapterNumbers();
        FixedRows();
        Acts();
        HitProperties();
        Settings();
    }

    /// <summary>
    /// Checks the classes that have acts, their weapons and their skills. The common group is no
    /// hero, so its number may lie outside the range.
    /// </summary>
    void Heroes()
    {
        var classes = sources.Table("table/ActBase").Select(row => row["cls"]).ToHashSet();
        foreach (string cls in classes.Where(cls => cls != CommonGroup))
            problems.Need(
                int.TryParse(cls, out int number) && number is >= FirstHero and <= LastHero,
                "table/ActBase",
                $"{cls}: a hero's class must be from {FirstHero} to {LastHero}"
            );
        // The acts of a weapon are those of its hero.
        foreach (var weapon in sources.Table("server/ItemBase").Where(row => row["subclass"] == WeaponSubclass))
            problems.Need(
                weapon["cls_type"] == weapon["cls"],
                "server/ItemBase",
                $"{weapon["idx"]}: cls_type must equal cls"
            );

        // Counts the rows for each pair of class and slot. A pair that is absent counts as 0
        // below, so both a missing row and a duplicate fail the test for exactly 1.
        var slots = sources.Table("table/SkillAttr").CountBy(row => (row["cls"], row["skilltype"])).ToDictionary();
        foreach (var skill in sources.Table(Skills))
        {
            // A skill without a skilltype takes no slot and needs no row.
            problems.Need(
                skill["skilltype"] == "" || slots.GetValueOrDefault((skill["rolecls"], skill["skilltype"])) == 1,
                "table/SkillAttr",
                $"one row is wanted for class {skill["rolecls"]}, slot {skill["skilltype"]}"
            );
            // Damage is multiplied by dam_pve and divided by dam_ref.
            if (classes.Contains(skill["rolecls"]))
                problems.Need(
                    skill.Number("dam_pve") > 0 && skill.Number("dam_ref") > 0,
                    Skills,
                    $"{skill["idx"]}: dam_pve and dam_ref must be above 0"
                );
        }
    }

    void Enemies()
    {
        foreach (var npc in sources.Table(Npcs))
        {
            // Groups are compared as text throughout, never as numbers.
            string group = npc["actid"];
            if (npc["stype"] == "npcp")
                continue; // it has the acts and a model of a hero

            // The last character of idx only tells apart NPCs that share their acts: idx "2013"
            // demands actid "201" and a model such as "201a". The group must also count as an
            // enemy's, or ActsEnd would apply the rules for heroes to its acts.
            problems.Need(
                group == npc["idx"][..^1] && IsEnemyGroup(group) && npc["model"].StartsWith(group),
                Npcs,
                $"{npc["idx"]}: actid must be {npc["idx"][..^1]}, and model must begin with {npc["idx"][..^1]}"
            );
            // What a stage preloads for an NPC depends on weaponactid.
            problems.Need(
                npc["stype"] != "" || npc["weaponactid"] == group,
                Npcs,
                $"{npc["idx"]}: weaponactid must equal actid"
            );
        }
        foreach (var npc in sources.Table("table/SceneNPC"))
        {
            // An empty serial, or one that is not a number, reads as 0 and is therefore reported
            // as well.
            problems.Need(
                npc.Number("serial") is >= 1 and <= 9999,
                "table/SceneNPC",
                $"{npc["serial"]}: serials go from 1 to 9999"
            );
            problems.Need(
                sources.Table(Npcs).Any(row => row["idx"] == npc["npcidx"]),
                "table/SceneNPC",
                $"{npc["serial"]}: there is no NPC {npc["npcidx"]}"
            );
        }
        // The formula for an NPC's attack divides by killplayer_c.
        foreach (var row in sources.Table("server/RoleAttrCalc"))
            problems.Need(
                row.Number("killplayer_c") > 0,
                "server/RoleAttrCalc",
                $"{row["idx"]}: killplayer_c must be above 0"
            );
        // A hit that misses would still do its damage.
        foreach (var row in sources.Table("table/RoleAttrClient"))
            problems.Need(row.Number("miss") == 0, "table/RoleAttrClient", $"{row["idx"]}: miss must be 0");
    }

    /// <summary>
    /// Reports stages and NPCs whose scenery or model neither lies among the sources nor is made by code.
    /// </summary>
    void Models()
    {
        // Asks what is packed instead of looking for a folder, because scenery made by code has no
        // file among the sources.
        foreach (var scene in sources.Table("server/SceneBase"))
            problems.Need(
                packed.HasStage(scene["model"]),
                "server/SceneBase",
                $"{scene["idx"]}: there is no stage/{scene["model"]}"
            );
        foreach (string stage in sources.Folders("stage"))
        {
            // Searches the text of the stage's templates as written. The quotes are part of what
            // is sought, so for a stage "a" the reference "#a_set" counts, but "#a_set2" does not.
            // A stage without such a reference passes with no scenery.
            bool needsScenery = sources
                .Files($"stage/{stage}", "*.node.json")
                .Any(file => sources.Text(file).Contains($"\"#{stage}_set\"", StringComparison.Ordinal));
            problems.Need(
                !needsScenery || packed.HasScenery(stage),
                $"stage/{stage}",
                $"there is no {stage}_set.glb, and no {stage} among the Stages of Art/Gallery.cs"
            );
        }
        // Includes the rows of stype "npcp" that Enemies passes over: their model must exist, too.
        foreach (var npc in sources.Table(Npcs))
        {
            string model = npc["model"];
            problems.Need(
                packed.HasModel(model),
                Npcs,
                $"{npc["idx"]}: there is no model {model}, neither in player nor among the Fighters of Art/Gallery.cs"
            );
        }
    }

    /// <summary>Reports chapters and stages whose numbers are not as the client expects them.</summary>
    void ChapterNumbers()
    {
        // Only the keys are used, to look up stage numbers. Each idx must be unique as a number,
        // since ToDictionary throws on a second one, and cells that are not numbers count as 0.
        // Number returns a float, which holds whole numbers exactly up to 16,777,216.
        var scenes = sources.Table("server/SceneBase").ToDictionary(row => (int)row.Number("idx"));
        // Turns true at the first story chapter and stays so; the loop thus depends on the order
        // of the rows.
        bool story = false;
        foreach (var chapter in sources.Table(Chapters))
        {
            int idx = (int)chapter.Number("idx");
            int first = (int)chapter.Number("startscene");
            int last = (int)chapter.Number("endscene");
            // Chapter 3, for example, must start at stage 3001. An empty serial reads as 0 and
            // fails.
            problems.Need(
                first == idx * ChapterFactor + 1 && chapter.Number("serial") >= 1,
                Chapters,
                $"{idx}: startscene must be {idx * ChapterFactor + 1}, and serial at least 1"
            );
            // Walks from the first stage to the first number that has no row. With stages 3001 to
            // 3010 and 3004 missing it stops at 3004, which is reported; with none missing it ends
            // at 3011, past the last. If endscene lies below startscene, there is nothing to walk
            // and the test passes.
            int gap = first;
            while (gap <= last && scenes.ContainsKey(gap))
                gap++;
            problems.Need(gap > last, "server/SceneBase", $"chapter {idx} has a gap at {gap}");
            bool isStory = chapter["cate"] == "#SCENE_PVE_NORMAL";
            // Has to come before the flag is updated, so that it tells only of earlier rows. Any
            // other chapter after a story chapter is reported.
            problems.Need(isStory || !story, Chapters, $"{idx}: must stand before the story's chapters");
            story |= isStory;
        }
    }

    /// <summary>The rows that the client asks for by itself.</summary>
    void FixedRows()
    {
        Rows("server/SceneBase", "idx", "991000", "901001");
        Rows("server/RoleAttrCalc", "idx", "1", "2");
        // Find returns the first row with the idx, so a later duplicate does not help. Splitting
        // ext_arg at the semicolons compares whole entries: "cate=1" is not found in "cate=10". A
        // quest that exists with another type or category gets the same message as a missing one.
        foreach (var (idx, type, category) in categoryQuests)
            problems.Need(
                sources.Find(Quests, "idx", idx) is { } quest
                    && quest["type"] == type
                    && quest["ext_arg"].Split(';').Contains($"cate={category}"),
                Quests,
                $"the game needs quest {idx}, of type {type} and with cate={category}, but there is none"
            );
        foreach (string table in neverEmpty)
            problems.Need(sources.Table(table).Count > 0, table, "the game needs at least one row");
        foreach (var row in sources.Table("server/SceneAttr"))
            problems.Need(
                row["type"] == "1",
                "server/SceneAttr",
                $"{row["cate"]}: type must be 1, or there are no tickets"
            );

        // Reports each wanted value that no row has in the column, one problem apiece.
        void Rows(string table, string column, params string[] wanted)
        {
            foreach (string value in wanted)
                problems.Need(
                    sources.Table(table).Any(row => row[column] == value),
                    table,
                    $"the game needs row {value}, but there is none"
                );
        }
    }

    void Acts()
    {
        // Maps each group to its acts by id. Sources.Acts has already put in what a group takes
        // from others, so inherited acts are checked, too. Of several acts with one id the first
        // is kept; without DistinctBy, ToDictionary would throw on the second.
        var groups = sources
            .Files("act", "*.xml")
            .Select(file => Path.GetFileNameWithoutExtension(file)!)
            .ToDictionary(
                name => name,
                name =>
                    sources
                        .Acts(name)
                        .Elements("Anm")
                        .DistinctBy(act => (string?)act.Attribute("id"))
                        .ToDictionary(act => (string?)act.Attribute("id") ?? "")
            );
        // If the common group has no file at all, the lookup gives null and each of these acts is
        // reported.
        foreach (string id in commonActs)
            problems.Need(
                groups.GetValueOrDefault(CommonGroup)?.ContainsKey(id) == true,
                $"act/{CommonGroup}.xml",
                $"there is no act {id}, the fallback for everybody"
            );
        foreach (var (group, acts) in groups)
            ActsEnd(group, acts);
    }

    /// <summary>Each act must come to an end, and a dead enemy must leave.</summary>
    void ActsEnd(string group, Dictionary<string, XElement> acts)
    {
        string file = $"act/{group}.xml";
        foreach (var (id, act) in acts)
            problems.Need(
                act.Elements("SubAct").Any(BeginsAtOnce),
                file,
                $"{id}: without a SubAct from frame 0 it never ends"
            );

        bool isEnemy = IsEnemyGroup(group);
        // An act 390 of its own must have KillSelf for an enemy and must not have it for a hero.
        // Without one, the character falls back to that of the common group, which may not have
        // KillSelf, so an enemy that can be hurt would stay. A hero, or an enemy without a hurt
        // act, may do without.
        if (acts.TryGetValue(DeadAct, out var dead))
        {
            bool endsItself = dead.Elements("KillSelf").Any();
            problems.Need(
                endsItself == isEnemy,
                file,
                isEnemy ? $"{DeadAct}: needs KillSelf" : $"{DeadAct}: must not have KillSelf"
            );
        }
        else if (isEnemy && acts.ContainsKey($"{ActIds.Hurt}"))
            problems.Add(file, $"an enemy needs an act {DeadAct} of its own, else it is never gone");
    }

    /// <summary>
    /// Compares text: "0,12" begins at once, "1,12" does not, and neither does a SubAct without a
    /// TimeRange.
    /// </summary>
    static bool BeginsAtOnce(XElement subAct) => subAct.Attribute("TimeRange")?.Value.StartsWith("0,") == true;

    /// <summary>
    /// An ordinal comparison of text, not of numbers: "201" and "2001" come after "200" and are
    /// enemies, whereas "200" itself and "1050" are not.
    /// </summary>
    public static bool IsEnemyGroup(string group) => string.CompareOrdinal(group, "200") > 0;

    void HitProperties()
    {
        // Only hits with a HitProc need the freeze. A HurtFreeze that is missing or unreadable
        // counts as 0 and is reported.
        foreach (XElement hit in sources.Xml(Hits).Descendants("HitPro"))
            problems.Need(
                !hit.Elements("HitProc").Any() || Number(hit, "HurtFreeze") > 0,
                Hits,
                $"{(string?)hit.Attribute("id")}: whoever it moves needs a HurtFreeze"
            );
    }

    /// <summary>
    /// A missing attribute gives a null text, which TryParse refuses, so it yields 0 like an
    /// unreadable one. The callers test for more than 0 and so treat both as not set.
    /// </summary>
    static float Number(XElement at, string name) =>
        float.TryParse((string?)at.Attribute(name), out float value) ? value : 0;

    void Settings()
    {
        var settings = sources.Xml("text/ClientSettings.xml");
        // One element with a volume above 0 is enough, wherever it stands in the document.
        problems.Need(
            settings.Descendants().Any(at => Number(at, "SoundFXVolume") > 0),
            "text/ClientSettings.xml",
            "without SoundFXVolume nothing is heard"
        );
        // The program sets the gate's address itself, and a Protect without its lists would clear the usual ones.
        problems.Need(
            !settings.Descendants("Protect").Any() && !settings.Descendants().Attributes("GateURL").Any(),
            "text/ClientSettings.xml",
            "must contain neither Protect nor GateURL"
        );
        // Searches the template's text as written, so the name in quotes counts wherever it
        // stands.
        problems.Need(
            sources.Text("ui/UIBattle.node.json").Contains("\"UICutScene\""),
            "ui/UIBattle",
            "without a UICutScene no next stage is built"
        );
    }
}
