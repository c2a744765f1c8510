/*
 * Checks how TreeSource turns a tree in its short written form into full JSON. Write puts trees
 * into a temporary folder; Read stores one more there as form, passes it through TreeSource and
 * parses the result. Parts named by "use" come from the same folder, so a test writes them before
 * it calls Read.
 */
using System.Text.Json.Nodes;
using Orvel.Packing;

namespace Orvel.Tests;

/// <summary>Trees as people write them, and as the engine gets them.</summary>
public sealed class TreeSourceTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("orvel-tree-").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    string Write(string name, string tree)
    {
        string file = Path.Combine(folder, name + ".node.json");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, tree);
        return file;
    }

    JsonNode Read(string tree) => JsonNode.Parse(new TreeSource(folder).Read(Write("form", tree)))!;

    /// <summary>
    /// The parent measures 1920 by 1080 and y points up. With RB the centre of the box (150, 100)
    /// is taken from the bottom right corner: 150 - 1920 = -1770 and 1080 - 100 = 980. With WT the
    /// width is the difference to the parent: 100 - 1920 = -1820.
    /// </summary>
    [Theory]
    [InlineData("", 0.5f, 0.5f, 0.5f, 0.5f, -810f, 440f, 100f, 60f)] // from centre to centre: 150 - 960, 540 - 100
    [InlineData("RB", 1f, 0f, 1f, 0f, -1770f, 980f, 100f, 60f)]
    [InlineData("WT", 0f, 1f, 1f, 1f, -810f, -100f, -1820f, 60f)] // as wide as the parent, except for its margins
    public void A_box_keeps_to_the_side_it_is_pinned_to(string pin, params float[] expected)
    {
        var rect = Read($$"""{ "nodes": [ { "name": "a", "box": [100, 70, 100, 60], "pin": "{{pin}}" } ] }""")[
            "nodes"
        ]![0]!["rect"]!;
        Assert.Equal(
            expected,
            new[] { "anchors", "pos", "size" }.SelectMany(key => rect[key]!.AsArray().Select(n => n!.GetValue<float>()))
        );
    }

    [Fact]
    public void A_part_takes_its_values_and_points_to_itself_and_to_the_file()
    {
        // A lone @ becomes the path of the node that uses the part, @@ loses one sign and gets no
        // path in front, and "none" is only the default for a text that nobody gives.
        Write(
            "part/inner",
            """{ "components": [ { "type": "A", "own": "@", "file": "@@Top:T", "text": "$text=none" } ] }"""
        );
        // The word travels down two levels: the form gives "word", and this part hands it on as
        // "text".
        Write(
            "part/outer",
            """{ "components": [ { "type": "B", "below": "@In" } ], "nodes": [ { "name": "In", "use": "part/inner", "with": { "text": "$word" } } ] }"""
        );
        var made = Read(
            """{ "nodes": [ { "name": "Out", "use": "part/outer", "with": { "word": "hello" }, "components": [ { "type": "C" } ] } ] }"""
        )["nodes"]![0]!;

        // The components of the part come before those that its user adds.
        Assert.Equal(["B", "C"], made["components"]!.AsArray().Select(c => c!["type"]!.ToString()));
        Assert.Equal("@Out/In", made["components"]![0]!["below"]!.ToString());
        var inner = made["nodes"]![0]!["components"]![0]!;
        Assert.Equal(
            ("@Out/In", "@Top:T", "hello"),
            (inner["own"]!.ToString(), inner["file"]!.ToString(), inner["text"]!.ToString())
        );
    }

    [Fact]
    public void A_value_that_nobody_gives_is_a_fault()
    {
        // There is no "=" with a default behind the name, so reading has to fail.
        Write("part/a", """{ "name": "$missing" }""");
        Assert.Contains("$missing", Assert.Throws<FormatException>(() => Read("""{ "use": "part/a" }""")).Message);
    }
}
