using System.Text.Json.Nodes;

namespace Orvel.Packing;

/// <summary>The names that the logic of one stage can use.</summary>
sealed class StageNames
{
    /// <summary>All components of the game, by their names.</summary>
    static readonly Dictionary<string, Type> types = typeof(SceneZone)
        .Assembly.GetExportedTypes()
        .Where(type => type.IsSubclassOf(typeof(Component)))
        .ToDictionary(type => type.Name);

    /// <summary>
    /// The types of the stage's components, with the names of their nodes. A component is listed under its own type and
    /// under each type that it derives from. The engine's own components are skipped.
    /// </summary>
    readonly HashSet<(Type Type, string Node)> named = [];

    /// <summary>How many components of each type there are, derived ones included.</summary>
    readonly Dictionary<Type, int> counts = [];

    /// <summary>The groups into which the stage sends NPCs.</summary>
    public HashSet<string> Groups { get; } = [];

    /// <summary>The events that its zones raise.</summary>
    public HashSet<string> Events { get; } = [];

    /// <summary>The Lua and the options of its instructions, which may raise events and send NPCs.</summary>
    public string Scripts { get; } = "";

    public StageNames(string stage, JsonNode tree)
    {
        Stage = stage;
        foreach (JsonObject values in Links.ObjectsIn(tree))
        {
            foreach (JsonNode? component in values["components"] as JsonArray ?? [])
                Add($"{component?["type"]}", $"{values["name"]}");
            if (values["nSceneNPCIdx"] != null)
                Groups.Add($"{values["group"] ?? 0}");
            if (values[nameof(SceneTriggerZone.nSceneEvent)] is { } raised)
                Events.Add($"{raised}");
            if (values["arParams"] is not JsonArray parameters)
                continue;

            Add(KindOf(values), parameters);
            Scripts += string.Concat(
                parameters.Select(text => $"{text}\n").Where(text => text.AsSpan().ContainsAny("=("))
            );
        }
    }

    /// <summary>The kind of an instruction, read as the game does; null if there is no such kind.</summary>
    public static eBLLInstructionType? KindOf(JsonObject instruction) =>
        Enum.TryParse($"{instruction[nameof(BLLInstruction.eType)]}", out eBLLInstructionType kind) ? kind : null;

    public string Stage { get; }

    public bool Has<T>(string node) => named.Contains((typeof(T), node));

    public int Count<T>() => counts.GetValueOrDefault(typeof(T));

    void Add(string component, string node)
    {
        for (Type? type = types.GetValueOrDefault(component); type != null; type = type.BaseType)
        {
            named.Add((type, node));
            counts[type] = counts.GetValueOrDefault(type) + 1;
        }
    }

    /// <summary>Adds what an instruction makes: a group of NPCs or a zone.</summary>
    void Add(eBLLInstructionType? instruction, JsonArray parameters)
    {
        string Parameter(int i) => i < parameters.Count ? $"{parameters[i]}" : "";

        if (instruction == eBLLInstructionType.spawn_npc_summon)
            Groups.Add(Parameter(1) is "" ? "0" : Parameter(1));
        if (instruction == eBLLInstructionType.create_scene_zone)
            Add(nameof(SceneTriggerZone), Parameter(0));
    }
}
