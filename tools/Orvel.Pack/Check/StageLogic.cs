using System.Globalization;
using System.Reflection;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Orvel.Packing;

/// <summary>
/// Reports wrong names and numbers in the triggers and instructions of stages. The game does nothing at a wrong one,
/// and the stage may wait for ever. <see cref="TakesAttribute"/> and <see cref="WaitsForAttribute"/> say what each has
/// to be.
/// </summary>
sealed partial class StageLogic(Sources sources, Problems problems, Packed packed)
{
    readonly HashSet<string> ustates = Ids.UstatesOf(sources);
    readonly HashSet<string> effects = Names.EffectsOf(sources);
    readonly HashSet<string> sounds = Names.SoundsOf(sources);

    readonly HashSet<string> acts =
    [
        .. sources
            .Documents("act")
            .SelectMany(file => sources.Acts(Path.GetFileNameWithoutExtension(file)).Elements("Anm"))
            .Select(act => $"{(string?)act.Attribute("id")}"),
    ];

    /// <summary>The text of all scripts and event rules. They may raise events and send NPCs in any stage.</summary>
    readonly string scripts = string.Concat(
        sources.Files("lua", "*.lua").Concat(sources.Files("table", "SceneEvent.tsv")).Select(sources.Text)
    );

    /// <summary>The stages that have event rules.</summary>
    readonly HashSet<string> ruled = [];

    public void Run()
    {
        EventRules();
        foreach (string stage in sources.Folders("stage").Where(name => name != "part"))
        {
            string file = Links.StageFile(stage);
            if (!sources.Has(file) || sources.Tree(file) is not { } tree)
                continue; // it has been reported

            var names = new StageNames(stage, tree);
            if (names.Count<BLLTrigger>() > 0)
                Heard(stage);
            foreach (JsonObject node in Links.ObjectsIn(tree))
            foreach (JsonObject component in (node["components"] as JsonArray ?? []).OfType<JsonObject>())
                if ($"{component["type"]}" == nameof(BLLTrigger))
                    Trigger(component, names, $"{node["name"]}");
                else if (component[nameof(BLLInstructionComp.lstInstruction)] is JsonArray instructions)
                    foreach (JsonObject instruction in instructions.OfType<JsonObject>())
                        Instruction(instruction, names, $"{node["name"]}");
        }
    }

    /// <summary>
    /// Finds the stages that have event rules, and reports rows that are too short, such as one that has lost the tab
    /// at its end: the game skips them. The table has no headings.
    /// </summary>
    void EventRules()
    {
        const int fewest = ServerConfigSpecial.FewestEventCells;
        foreach (string file in sources.Files("table", "SceneEvent.tsv"))
        foreach (var (index, line) in sources.Text(file).Split('\n').Index())
            if (line.Split('\t') is { Length: >= fewest } cells)
                ruled.Add(cells[1]);
            else if (line.Trim() != "")
                problems.Add(
                    $"{file}:{index + 1}",
                    $"the row is passed over: it has fewer than {fewest} cells; an empty last one needs its tab, too"
                );
    }

    /// <summary>Reports a stage with triggers and event rules: a single rule keeps all triggers from running.</summary>
    void Heard(string stage)
    {
        foreach (var row in sources.Table("server/SceneBase").Where(row => row["model"] == stage))
            problems.Need(
                !ruled.Contains(row["idx"]),
                Links.StageFile(stage),
                $"its triggers never run: {row["idx"]} has rules in table/SceneEvent.tsv"
            );
    }

    void Trigger(JsonObject trigger, StageNames names, string node)
    {
        string type = $"{trigger[nameof(BLLTrigger.eTriggerType)]}";
        if (StatementOn<WaitsForAttribute>(typeof(eBLLTriggerType), type) is not { } wanted)
            return;

        string place = $"{node}, {type}";
        if (wanted.Value == StageValue.Group && MisplacedGroup(trigger, wanted.Field) is { } other)
        {
            problems.Add(Links.StageFile(names.Stage), $"{place}: its group is {wanted.Field}, not {other}");
            return;
        }

        bool isNumber = typeof(BLLTrigger).GetField(wanted.Field)!.FieldType != typeof(string);
        string value = $"{trigger[wanted.Field] ?? (isNumber ? "0" : "")}";
        Need(wanted.Value, value, names, place);
    }

    /// <summary>
    /// A trigger has its group in one of two fields, depending on its type. Returns the wrong field if only that one is
    /// set: the trigger would wait for group 0.
    /// </summary>
    static string? MisplacedGroup(JsonObject trigger, string field)
    {
        string other = field == nameof(BLLTrigger.nID) ? nameof(BLLTrigger.nSceneEventParam) : nameof(BLLTrigger.nID);
        return trigger[field] == null && $"{trigger[other] ?? 0}" != "0" ? other : null;
    }

    void Instruction(JsonObject instruction, StageNames names, string trigger)
    {
        if (StageNames.KindOf(instruction) is not { } type)
            return; // it has been reported

        string place = $"{trigger}, {type}";
        StageValue[] wanted = StatementOn<TakesAttribute>(typeof(eBLLInstructionType), $"{type}")?.Values ?? [];
        string[] given =
        [
            .. (instruction[nameof(BLLInstruction.arParams)] as JsonArray ?? []).Select(text => $"{text}"),
        ];
        for (int i = 0; i < wanted.Length; i++)
            Need(wanted[i], i < given.Length ? given[i] : "", names, place);
        problems.Need(
            given.Skip(wanted.Length).All(text => text == ""),
            Links.StageFile(names.Stage),
            $"{place}: it takes {wanted.Length} parameters, not {given.Length}"
        );
    }

    static T? StatementOn<T>(Type kinds, string name)
        where T : Attribute => kinds.GetField(name)?.GetCustomAttribute<T>();

    void Need(StageValue kind, string text, StageNames names, string place)
    {
        string file = Links.StageFile(names.Stage);
        if (kind == StageValue.Brain)
            new Links(sources, problems).Brain(text, $"{file}, {place}");
        else if (!Is(kind, text, names))
            problems.Add(file, $"{place}: \"{text}\" is no {WordBorders().Replace($"{kind}", " ").ToLowerInvariant()}");
    }

    bool Is(StageValue kind, string text, StageNames names) =>
        kind switch
        {
            StageValue.WholeNumber => text == "" || IsWhole(text, out _),
            StageValue.Number => text == "" || IsNumber(text),
            StageValue.Flag => text is "" or "0" or "1",
            StageValue.Place => IsPlace(text, names),
            StageValue.Character => text is "" or "0" || HasRow("table/SceneNPC", "serial", text),
            StageValue.Npc => HasRow("table/RoleNPC", "idx", text),
            StageValue.Group => IsGroup(text == "" ? "0" : text, names),
            StageValue.Zone => names.Has<SceneZone>(text),
            StageValue.TriggerZone => names.Has<SceneTriggerZone>(text),
            StageValue.ZoneTarget => text is "" or "NPC" or "Ally",
            StageValue.Placements => names.Has<GameSceneNPCPlacementContainer>(text),
            StageValue.Trigger => names.Has<BLLTrigger>(text),
            StageValue.Event => IsEvent(text, names),
            StageValue.WayPoint => IsWhole(text, out int point) && point < names.Count<SceneWayPoint>(),
            StageValue.Section => IsWhole(text, out int section) && section < names.Count<SceneSectionZone>(),
            StageValue.Part => packed.HasPart(names.Stage, text),
            StageValue.Animation => packed.HasAnimation(names.Stage, text),
            StageValue.Act => text is "" or "0" || acts.Contains(text),
            StageValue.ActGroup => sources.Has($"act/{text}.xml"),
            StageValue.Weapon => packed.HasWeapon(text),
            StageValue.Motion => text == "" || PlayerStateActMotionCreator.CreateMotionByType(text) != null,
            StageValue.UstateId => ustates.Contains(text),
            StageValue.Effect => text == "" || effects.Contains(text),
            StageValue.Sound => sounds.Contains(text),
            StageValue.Song => text == "" || packed.HasSong(text),
            StageValue.Story => sources
                .Files("table", "DialogChainScript*.tsv")
                .Any(file => HasRow(Path.ChangeExtension(file, null), "id", text)),
            StageValue.Encounter => text is "" or "0" || HasRow("table/EncounterBase", "idx", text),
            StageValue.UsableItem => HasRow("table/BattleUsableItemBase", "idx", text),
            _ => true, // Links reports serials that do not exist
        };

    bool HasRow(string table, string column, string value) => sources.Find(table, column, value) != null;

    static bool IsWhole(string text, out int number) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out number);

    static bool IsNumber(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number)
        && float.IsFinite(number);

    bool IsPlace(string text, StageNames names)
    {
        if (text.StartsWith(BLLContainer.POS_ZONETYPE_PREFIX, StringComparison.Ordinal))
            return Is(StageValue.Zone, text[BLLContainer.POS_ZONETYPE_PREFIX.Length..], names);
        if (text.StartsWith(BLLContainer.POS_PLAYERPOS_PREFIX, StringComparison.Ordinal))
            return Is(StageValue.Character, text[BLLContainer.POS_PLAYERPOS_PREFIX.Length..], names);

        string[] numbers = text.Split(',');
        return text == "" || (numbers.Length == 3 && numbers.All(IsNumber));
    }

    /// <summary>
    /// Whether anything raises the event. Scripts and options may do so, too, so it is enough if its number stands in
    /// any of them.
    /// </summary>
    bool IsEvent(string text, StageNames names) =>
        IsWhole(text, out int number)
        && (
            Enum.IsDefined((ClientDef.SceneEvent)number)
            || names.Events.Contains(text)
            || Regex.IsMatch(scripts + names.Scripts, $@"\b{number}\b")
        );

    /// <summary>
    /// Whether NPCs are sent into the group. Scripts may do so, too. If they name a group neither by a number nor by a
    /// known constant, it may be any.
    /// </summary>
    bool IsGroup(string group, StageNames names)
    {
        return names.Groups.Contains(group)
            || SpawnCall().Matches(scripts + names.Scripts).Any(call => MayBeGroup(call.Groups[1].Value));

        bool MayBeGroup(string named)
        {
            if (IsWhole(named, out _))
                return named == group;

            var constants = Regex.Matches(scripts, $@"(?<![\w.]){Regex.Escape(named)} = (-?\d+)\b");
            return constants.Count == 0 || constants.Any(constant => constant.Groups[1].Value == group);
        }
    }

    [GeneratedRegex(@":Spawn(?:SceneNPCInstance|NPC)\([^,]+, *([^,]+)")]
    private static partial Regex SpawnCall();

    [GeneratedRegex("(?<=[a-z])(?=[A-Z])")]
    private static partial Regex WordBorders();
}
