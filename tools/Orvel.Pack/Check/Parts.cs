using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Orvel.Packing;

/// <summary>
/// Reports values that a template gives to a part under a name that the part does not have, such as a misspelt one.
/// </summary>
sealed partial class Parts(Sources sources, Problems problems)
{
    public void Run()
    {
        foreach (string file in sources.Files("", "*.node.json").Concat(sources.Files("", "*.scene.json")))
        foreach (JsonObject node in Links.ObjectsIn(JsonNode.Parse(sources.Json(file))))
            Check(file, node);
    }

    void Check(string file, JsonObject node)
    {
        string part = $"{node["use"]}.node.json";
        if (node["with"] is not JsonObject values || !sources.Has(part))
            return;

        var known = Value().Matches(sources.Text(part)).Select(found => found.Groups[1].Value);
        foreach (string name in values.Select(value => value.Key).Except(known))
            problems.Add(file, $"{node["use"]} takes no value {name}");
    }

    [GeneratedRegex("\"\\$([^\"=]+)")]
    private static partial Regex Value();
}
