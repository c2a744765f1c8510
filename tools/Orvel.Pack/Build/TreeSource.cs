using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Orvel.Packing;

/// <summary>
/// Turns an object tree as people write it into the one that the engine reads. Two things are shorter in the source:
/// <list type="bullet">
/// <item>"use": "ui/part/button" puts the tree of that file here; "with" gives the values of its "$names", and every
/// other key beside it is added to the tree or takes the place of its own. References of a part count from its own
/// root; "@@" is that of the whole file.</item>
/// <item>"box": [x, y, width, height] places a rectangle from the upper left of its parent, in a picture of 1920 × 1080.
/// "pin" says what it keeps to when the window has another shape: a side or corner ("R", "LB"; nothing is the middle),
/// "W" or "H" for both sides. "fill" covers the parent: true, or the margins [left, top, right, bottom].</item>
/// </list>
/// </summary>
sealed partial class TreeSource(string root)
{
    static readonly JsonDocumentOptions options = new()
    {
        CommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
    };
    static readonly Vector2 picture = new(1920, 1080);

    readonly Dictionary<string, JsonNode> parts = [];

    public byte[] Read(string file)
    {
        var tree = Rewrite(Parse(file), "", null)!;
        if (tree["roots"] is JsonArray roots)
            for (int i = 0; i < roots.Count; i++)
                roots[i] = Resolve(roots[i]!.DeepClone(), roots[i]!["name"]?.ToString() ?? "", picture);
        else
            tree = Resolve(tree, "", picture);
        return JsonSerializer.SerializeToUtf8Bytes(tree);
    }

    /// <summary>The file and all that it uses, directly or not.</summary>
    public string[] FilesOf(string file)
    {
        var all = new List<string> { file };
        for (int i = 0; i < all.Count; i++)
            foreach (Match use in Uses().Matches(File.ReadAllText(all[i])))
                if (
                    Path.Combine(root, use.Groups[1].Value + ".node.json") is var part
                    && File.Exists(part)
                    && !all.Contains(part)
                )
                    all.Add(part);
        return [.. all];
    }

    [GeneratedRegex("\"use\": *\"([^\"]+)\"")]
    private static partial Regex Uses();

    /// <summary>Any other JSON file: the engine reads no comments.</summary>
    public static byte[] Plain(string file) => JsonSerializer.SerializeToUtf8Bytes(Parse(file));

    static JsonNode Parse(string file) =>
        JsonNode.Parse(File.ReadAllText(file), documentOptions: options)
        ?? throw new FormatException("the file is empty");

    /// <param name="path">Where the node stands, as references name it.</param>
    /// <param name="size">The parent's rectangle in the picture for which all places are written.</param>
    JsonNode Resolve(JsonNode source, string path, Vector2 size)
    {
        if (source is not JsonObject node)
            throw new FormatException($"{path}: an object is wanted");

        if (node["use"] is { } use)
            node = Use(node, use.ToString(), path);
        size = Place(node, path, size);
        PadSpawnLists(node);
        if (node["nodes"] is JsonArray below)
            for (int i = 0; i < below.Count; i++)
            {
                string name = below[i]?["name"]?.ToString() ?? "";
                below[i] = Resolve(below[i]!.DeepClone(), path == "" ? name : $"{path}/{name}", size);
            }
        return node;
    }

    /// <summary>A battle counts only the spawn lists that have all their parameters; a source may leave out the last ones.</summary>
    static void PadSpawnLists(JsonObject node)
    {
        const int allParameters = 8;
        var components = node["components"] as JsonArray ?? [];
        foreach (var instruction in components.SelectMany(component => component?["lstInstruction"] as JsonArray ?? []))
        {
            bool spawns = instruction?["eType"]?.ToString() == nameof(eBLLInstructionType.spawn_npc_summon);
            if (!spawns || instruction!["arParams"] is not JsonArray parameters)
                continue;

            while (parameters.Count < allParameters)
                parameters.Add("");
        }
    }

    JsonObject Use(JsonObject at, string part, string path)
    {
        if (!parts.TryGetValue(part, out var known))
            parts[part] = known = Parse(Path.Combine(root, part + ".node.json"));
        var made = known.DeepClone().AsObject();
        var values = at["with"] as JsonObject;
        made = (JsonObject)Rewrite(made, path, values)!;
        foreach (var (key, value) in at)
        {
            if (key is "use" or "with" || value is null)
                continue;

            // Lists of children and components grow, anything else is replaced.
            if (value is JsonArray more && key is "nodes" or "components" && made[key] is JsonArray own)
                foreach (var item in ((JsonArray)value))
                    own.Add(item?.DeepClone());
            else
                made[key] = value.DeepClone();
        }
        return made["use"] is { } further ? Use(made, further.ToString(), path) : made;
    }

    /// <summary>References of a part count from its own root, so they get the place where it stands put before them.</summary>
    static JsonNode? Rewrite(JsonNode? node, string path, JsonObject? values)
    {
        switch (node)
        {
            case JsonObject o:
                var copy = new JsonObject();
                foreach (var (key, value) in o)
                    copy[key] = Rewrite(value, path, values);
                return copy;
            case JsonArray list:
                return new JsonArray([.. list.Select(item => Rewrite(item, path, values))]);
            case System.Text.Json.Nodes.JsonValue value when value.GetValueKind() == JsonValueKind.String:
                string text = value.GetValue<string>();
                if (text.StartsWith("@@"))
                    return text[1..];
                if (text.StartsWith('@') && path != "")
                    return text == "@" ? "@" + path
                        : text[1] == ':' ? "@" + path + text[1..]
                        : $"@{path}/{text[1..]}";
                if (!text.StartsWith('$'))
                    return text;
                // "$name=else" has a value of its own for callers that give none.
                string[] halves = text[1..].Split('=', 2);
                if (values?[halves[0]] is { } given)
                    return given.DeepClone();
                return halves.Length == 2
                    ? JsonNode.Parse(
                        halves[1] is ['[' or '{' or '"', ..]
                        || double.TryParse(halves[1], out _)
                        || halves[1] is "true" or "false"
                            ? halves[1]
                            : JsonSerializer.Serialize(halves[1])
                    )
                    : throw new FormatException($"{path}: no value is given for {text}");
            default:
                return node?.DeepClone();
        }
    }

    static Vector2 Place(JsonObject node, string path, Vector2 outer)
    {
        string pin = node["pin"]?.ToString() ?? "";
        var box = node["box"] as JsonArray;
        var fill = node["fill"];
        node.Remove("pin");
        node.Remove("box");
        node.Remove("fill");
        if (box is null && fill is null)
            return node["rect"] is JsonObject own ? SizeOf(own, outer, path) : outer;

        float[] n =
            fill is JsonArray margins ? Numbers(margins, path)
            : box is null ? [0, 0, 0, 0]
            : Numbers(box, path);
        if (fill is not null)
            (n[2], n[3]) = (outer.X - n[0] - n[2], outer.Y - n[1] - n[3]);
        bool wide = fill is not null || pin.Contains('W'),
            high = fill is not null || pin.Contains('H');
        var rect = node["rect"] as JsonObject ?? [];
        node["rect"] = rect.Parent is null ? rect : rect.DeepClone();
        rect = (JsonObject)node["rect"]!;
        float[] pivot = rect["pivot"] is JsonArray at ? Numbers(at, path, 2) : [0.5f, 0.5f];

        float left = n[0],
            right = outer.X - n[0] - n[2],
            top = n[1],
            bottom = outer.Y - n[1] - n[3];
        var low = new Vector2(
            wide || pin.Contains('L') ? 0
                : pin.Contains('R') ? 1
                : 0.5f,
            high || pin.Contains('B') ? 0
                : pin.Contains('T') ? 1
                : 0.5f
        );
        var hi = new Vector2(wide ? 1 : low.X, high ? 1 : low.Y);
        // The pivot stands between the anchors as it stands in the rectangle.
        var corner = new Vector2(left, bottom);
        var place = corner + new Vector2(n[2] * pivot[0], n[3] * pivot[1]);
        var anchor = new Vector2(float.Lerp(low.X, hi.X, pivot[0]), float.Lerp(low.Y, hi.Y, pivot[1])) * outer;
        rect["anchors"] = new JsonArray(low.X, low.Y, hi.X, hi.Y);
        rect["pos"] = new JsonArray(place.X - anchor.X, place.Y - anchor.Y);
        rect["size"] = new JsonArray(wide ? -left - right : n[2], high ? -top - bottom : n[3]);
        return new Vector2(n[2], n[3]);
    }

    static Vector2 SizeOf(JsonObject rect, Vector2 outer, string path)
    {
        float[] anchors = rect["anchors"] is JsonArray { Count: 4 } both ? Numbers(both, path) : [0, 0, 0, 0];
        float[] size = rect["size"] is JsonArray more ? Numbers(more, path, 2) : [0, 0];
        return new Vector2(anchors[2] - anchors[0], anchors[3] - anchors[1]) * outer + new Vector2(size[0], size[1]);
    }

    static float[] Numbers(JsonArray list, string path, int count = 4) =>
        list.Count == count
            ? [.. list.Select(n => n!.GetValue<float>())]
            : throw new FormatException($"{path}: {count} numbers are wanted, not {list.ToJsonString()}");
}
