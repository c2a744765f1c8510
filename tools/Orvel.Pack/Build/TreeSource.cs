using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Orvel.Packing;

/// <summary>
/// Turns an object tree as people write it into the one that the engine reads. "use": "ui/part/button" stands for the
/// tree of that file, a part. "with" gives the values of the part's "$names". Any other key of the node replaces that
/// of the part, but "nodes" and "components" are added to the part's own. References in a part count from its own root,
/// and with "@@" from the root of the whole file. <see cref="Boxes"/> makes the rectangles.
/// </summary>
sealed partial class TreeSource(string root)
{
    static readonly JsonDocumentOptions options = new()
    {
        CommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
    };

    readonly Dictionary<string, JsonNode> parts = [];

    /// <summary>The file that is being read, not one of its parts.</summary>
    string top = "";

    /// <summary>Reads a ".node.json" or ".scene.json".</summary>
    public byte[] Read(string file)
    {
        top = file;
        var tree = Rewrite(Parse(file), "", null)!;
        if (tree["roots"] is JsonArray roots)
            for (int i = 0; i < roots.Count; i++)
                roots[i] = Resolve(roots[i]?.DeepClone(), NameOf(roots[i]), Boxes.Screen);
        else
            tree = Resolve(tree, "", Boxes.Screen);
        return JsonSerializer.SerializeToUtf8Bytes(tree);
    }

    /// <summary>The file and all that it uses, directly or not.</summary>
    public string[] FilesOf(string file)
    {
        var all = new List<string> { file };
        for (int i = 0; i < all.Count; i++)
            foreach (string used in UsedBy(all[i]))
            {
                string part = FileOf(used);
                if (File.Exists(part) && !all.Contains(part))
                    all.Add(part);
            }
        return [.. all];
    }

    /// <summary>The parts that a file names. None if it is out of reach: that is reported when it is read.</summary>
    static IEnumerable<string> UsedBy(string file)
    {
        try
        {
            return Uses().Matches(SourceFile.Text(file)).Select(use => use.Groups[1].Value);
        }
        catch (BrokenSource)
        {
            return [];
        }
    }

    string FileOf(string part) => Path.Combine(root, part + ".node.json");

    [GeneratedRegex("\"use\": *\"([^\"]+)\"")]
    private static partial Regex Uses();

    /// <summary>Reads a JSON file as it is written, and drops its comments.</summary>
    public static byte[] Plain(string file) => JsonSerializer.SerializeToUtf8Bytes(Parse(file));

    /// <exception cref="BrokenSource">It is no JSON, or out of reach.</exception>
    static JsonNode Parse(string file)
    {
        string text = SourceFile.Text(file);
        try
        {
            return JsonNode.Parse(text, documentOptions: options) ?? throw new FormatException("the file is empty");
        }
        catch (Exception e) when (e is JsonException or FormatException)
        {
            throw new BrokenSource(file, e);
        }
    }

    /// <summary>Puts in the parts and makes the rectangles, of this node and all below it.</summary>
    /// <param name="source">The node as it is written.</param>
    /// <param name="path">Where the node stands, as references name it.</param>
    /// <param name="size">The size of the parent's rectangle, on the screen for which boxes are written.</param>
    JsonNode Resolve(JsonNode? source, string path, Vector2 size)
    {
        if (source is not JsonObject node)
            throw new FormatException($"{path}: expected an object");

        if (node["use"] is { } use)
            node = Use(node, use.ToString(), path);
        size = Boxes.Place(node, path, size);
        PadSpawnLists(node);
        if (node["nodes"] is JsonArray below)
            for (int i = 0; i < below.Count; i++)
            {
                string name = NameOf(below[i]);
                below[i] = Resolve(below[i]?.DeepClone(), path == "" ? name : $"{path}/{name}", size);
            }
        return node;
    }

    static string NameOf(JsonNode? node) => (node as JsonObject)?["name"]?.ToString() ?? "";

    /// <summary>
    /// Fills up the parameters of the instructions that spawn NPCs. A source may omit the last ones, but a battle
    /// counts only the NPCs of instructions that have them all.
    /// </summary>
    static void PadSpawnLists(JsonObject node)
    {
        var components = node["components"] as JsonArray ?? [];
        foreach (var instruction in components.SelectMany(component => component?["lstInstruction"] as JsonArray ?? []))
        {
            bool spawns = instruction?["eType"]?.ToString() == nameof(eBLLInstructionType.spawn_npc_summon);
            if (!spawns || instruction!["arParams"] is not JsonArray parameters)
                continue;

            while (parameters.Count < BLLInstruction.MAX_PARAM)
                parameters.Add("");
        }
    }

    /// <summary>The part that a node uses, with the node's own keys. A part may use another in turn.</summary>
    JsonObject Use(JsonObject at, string part, string path)
    {
        if (!parts.TryGetValue(part, out var known))
        {
            if (!File.Exists(FileOf(part)))
                throw new BrokenSource(
                    UserOf(part),
                    new FormatException($"there is no {part}.node.json, which it uses")
                );

            known = Parse(FileOf(part));
            parts[part] = known;
        }
        JsonObject made = Rewrite(known, path, at["with"] as JsonObject)!.AsObject();
        foreach (var (key, value) in at)
        {
            if (key is "use" or "with")
                continue;

            // Lists of children and components grow, anything else is replaced.
            if (value is JsonArray more && key is "nodes" or "components" && made[key] is JsonArray own)
                foreach (var item in more)
                    own.Add(item?.DeepClone());
            else
                made[key] = value?.DeepClone();
        }
        return made["use"] is { } further ? Use(made, further.ToString(), path) : made;
    }

    /// <summary>The file that names a part: the one that is being read, or one of its parts.</summary>
    string UserOf(string part) => Array.Find(FilesOf(top), file => UsedBy(file).Contains(part)) ?? top;

    /// <summary>Copies a tree for use at this path, with its references and "$names" resolved.</summary>
    static JsonNode? Rewrite(JsonNode? node, string path, JsonObject? values)
    {
        switch (node)
        {
            case JsonObject members:
                var copy = new JsonObject();
                foreach (var (key, value) in members)
                    copy[key] = Rewrite(value, path, values);
                return copy;
            case JsonArray list:
                return new JsonArray([.. list.Select(item => Rewrite(item, path, values))]);
            case not null when node.GetValueKind() == JsonValueKind.String:
                string text = node.GetValue<string>();
                return text.StartsWith('$') ? Parameter(text, path, values) : Reference(text, path);
            default:
                return node?.DeepClone();
        }
    }

    /// <summary>
    /// A part's references count from its own root, so its path is put before them. Other texts stay.
    /// </summary>
    static string Reference(string text, string path) =>
        text switch
        {
            ['@', '@', ..] => text[1..],
            _ when path == "" => text,
            "@" or ['@', ':', ..] => $"@{path}{text[1..]}",
            ['@', ..] => $"@{path}/{text[1..]}",
            _ => text,
        };

    /// <summary>The value given for "$name", or else the default of "$name=default".</summary>
    static JsonNode? Parameter(string text, string path, JsonObject? values)
    {
        string[] halves = text[1..].Split('=', 2);
        if (values?.TryGetPropertyValue(halves[0], out JsonNode? given) == true)
            return given?.DeepClone();
        if (halves is not [_, var fallback])
            throw new FormatException($"{path}: no value is given for {text}");

        bool isJson = fallback is ['[' or '{' or '"', ..] or "true" or "false" || double.TryParse(fallback, out _);
        return JsonNode.Parse(isJson ? fallback : JsonSerializer.Serialize(fallback));
    }
}
