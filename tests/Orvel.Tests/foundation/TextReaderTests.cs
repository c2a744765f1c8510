/*
 * Checks the readers of text tables, the text folder, XML and JSON, above all what they return for
 * input that is missing or malformed. Missing data gives the caller's default quietly, while
 * malformed data differs by reader: some give the default, some give 0, one throws, and some also
 * log the place. FillConfig supplies the named texts that the folder tests read, and FiveLines is
 * the table that the tests of cells and searches share.
 */
using System.Xml;

namespace Orvel.Tests;

public class TextReaderTests : CleanState
{
    [Fact]
    public void A_table_keeps_every_line_and_is_written_as_it_was_read()
    {
        const string text = "id\tname\n1\ta\n2\tb";
        Assert.Equal(text, LocalTable.NewTableFromString(text, false).Dump());
        Assert.Equal(0, LocalTable.NewTableFromString("id", false).GetLineCount());
        Assert.Equal(0, LocalTable.NewTableFromString("", false).GetLineCount());
        // The blank line is kept and has the id 0, as has the line whose first cell is no number,
        // so positions match those in the text. The line end after the last row adds no sixth
        // line.
        Assert.Equal([5, 0, 7, 0, 5], FiveLines().lstLines.Select(l => l.id));
    }

    /// <summary>
    /// The rows serve different cases: the id 5 occurs twice, one row is blank, one has spaces
    /// around its id and an empty cell, and one has a single cell.
    /// </summary>
    static LocalTable FiveLines() =>
        LocalTable.NewTableFromString("h\r\n5\tx\r\n\r\n 7 \tAbc\t\t1.5\r\nabc\r\n5\tabc\r\n", true);

    [Fact]
    public void A_cell_that_is_missing_or_no_number_gives_the_default()
    {
        LocalTable table = FiveLines();
        var line = table.GetLine(2)!;
        Assert.Equal(4, line.Count);
        foreach (int column in (int[])[2, 9, -1])
            Assert.Equal("", line.At(column));
        // Column 3 holds "1.5", which is no whole number: it gives the default and is not cut to
        // 1.
        Assert.Equal(9, line.GetContentInt(3, 9));
        Assert.Equal(1.5f, line.GetContentFloat(3, 9));
        Assert.Equal(9, line.GetContentFloat(2, 9));
        Assert.Equal(9, line.GetContentFloat(1, 9));

        Assert.Equal("", table.GetContent(99, 0));
        Assert.Equal(3, table.GetContentInt(99, 0, 3));
        Assert.Equal(3, table.GetContentFloat(99, 0, 3));
    }

    [Fact]
    public void Lines_are_found_by_their_ids_and_their_content()
    {
        LocalTable table = FiveLines();
        var line = table.GetLine(2)!;
        // Two lines have the id 5, and the first one wins.
        Assert.Same(table.GetLine(0), table.FindLineByID(5));
        Assert.Same(line, table.FindLineByContent(1, "ABC", false));
        Assert.Same(line, table.FindLineByContent(1, "b", true));
        // Here the search runs the other way round: the cell "x" is looked for inside the given
        // text.
        Assert.Same(table.GetLine(0), table.FindLineByPhoneContent(1, "zXz", true));
        Assert.Equal([table.GetLine(4)!], table.FindLineListByContent(1, "abc", false));
    }

    [Fact]
    public void A_cell_that_is_no_number_is_logged_once_with_its_line_and_column()
    {
        // The first row holds blank cells, which take defaults without a log entry. The second row
        // has a malformed cell in each column but the last; 1e39 is a number, but too large for a
        // float.
        FillConfig(
            ("Costs", "id\tmany\treal\tlist\tplace\tsum\tfree\n1\t\t \t\t \t \tx\n2x\t1.5\t1e39\t1,x\t1,2\t#NO\tx")
        );
        var table = LocalTable.NewTableFromConfigFile("Costs", false);
        foreach (var line in table.lstLines)
            for (int time = 0; time < 2; time++)
            {
                Assert.Equal(line == table.GetLine(0) ? 1 : 0, line.id);
                Assert.Equal((7, 8f), (line.GetContentInt(1, 7), line.GetContentFloat(2, 8)));
                // A list keeps its readable members: "1,x" becomes 1 and 0, and a blank cell
                // becomes an empty list.
                Assert.Equal(line == table.GetLine(0) ? [] : [1, 0], line.GetContentInts(3));
                Assert.Equal(
                    (Vector3.Zero, 0),
                    (line.GetContentVector3(4), line.GetContentSum(5, typeof(Entity.AttrType)))
                );
            }
        Assert.Equal(
            [
                "id=\"2x\" is no whole number, 0 is used",
                "many=\"1.5\" is no whole number, 7 is used",
                "real=\"1e39\" is no number, 8 is used",
                "list=\"1,x\" is no list of whole numbers, 0 is used",
                "place=\"1,2\" is not three numbers, <0, 0, 0> is used",
                "sum=\"#NO\" is wrong: AttrType has no member NO, 0 is used",
            ],
            log.Errors.Select(line => line.Replace("Costs line 3: ", ""))
        );
    }

    [Fact]
    public void Texts_of_a_folder_are_found_by_name_and_category_until_they_are_taken()
    {
        var folder = ConfTableMgr.Instance;
        string Held() =>
            string.Join(' ', folder.GetAllConfig().Select(t => t.Name).Where(name => !name.StartsWith("Scene")));
        FillConfig(("Dlg", "id\n7\tx"), ("Dlg@12", ""), ("Dlg12", ""), ("Dlgs@1", ""), ("SubHit", ""), ("HitPro", "a"));
        // A category is the exact name or the name followed by "@", so "Dlg12" and "Dlgs@1" do not
        // belong to "Dlg".
        Assert.Equal(["Dlg", "Dlg@12"], folder.GetConfigCategory("Dlg").Select(t => t.Name));
        Assert.Equal("x", LocalTable.NewTableFromConfigFile("Dlg", true).FindLineByID(7)?.At(1));
        Assert.Equal(0, LocalTable.NewTableFromConfigFile("dlg", false).GetLineCount());
        folder.UnloadConfigText(folder.GetConfigText("Dlg")!);
        folder.UnloadConfigTextByNameMatch("^Hit");
        Assert.Equal("Dlg@12 Dlg12 Dlgs@1 SubHit", Held());
        // The pattern is a regular expression, not a wildcard: "Dlg*" means "Dl" and any number of
        // "g", found anywhere in the name.
        folder.UnloadConfigTextByNameMatch("Dlg*");
        Assert.Equal("SubHit", Held());
        Assert.Empty(log.Errors);
    }

    [Fact]
    public void A_text_folder_that_is_read_before_its_bundle_was_given_is_logged_once()
    {
        StaticState.ResetAll();
        _ = (ConfigMgr.Instance.GetConfigText("a"), ConfigMgr.Instance.GetConfigText("b"));
        Assert.Equal("Config/ is read before its bundle was given", Assert.Single(log.Errors));
    }

    [Fact]
    public void XML_elements_are_found_by_name_at_any_depth_or_among_the_children()
    {
        var doc = new XmlDocument();
        doc.LoadXml("<a><b><c/></b>text<x n='1'/><x n='2'/></a>");
        var a = doc.DocumentElement!;
        // The element c is a grandchild of a, so the deep search finds it and the search among
        // children gives null. The name "*" takes the first element of any name.
        Assert.Equal(
            ["c", null, "a", "b"],
            new[]
            {
                XmlUtils.XmlGetOneChildElement(a, "c"),
                XmlUtils.XmlGetOneImmChild(a, "c"),
                XmlUtils.XmlGetOneChildElement(doc, "a"),
                XmlUtils.XmlGetOneChildElement(a, "*"),
            }.Select(e => e?.Name)
        );
        Assert.Equal(["1", "2"], XmlUtils.XmlGetImmChild(a, "x").Select(e => e.GetAttribute("n")));
    }

    [Fact]
    public void Numbers_are_read_from_XML_attributes()
    {
        var doc = new XmlDocument();
        doc.LoadXml("<a i=' 12 ' bad='1.5' f='2.5' t='abc' e=''/>");
        var a = doc.DocumentElement!;
        Assert.Equal(12, XmlUtils.XmlGetAttr_Int(a, "i"));
        Assert.Equal(7, XmlUtils.XmlGetAttr_Int(a, "e", 7));
        Assert.Equal(7, XmlUtils.XmlGetAttr_Int(a, "none", 7));
        Assert.Equal(0, XmlUtils.XmlGetAttr_Int(a, "none"));
        Assert.Equal(2.5f, XmlUtils.XmlGetAttr_Float(a, "f", 3));
        // A float attribute that cannot be read gives 0 and not the default, which is for a
        // missing one. An int attribute in the same state throws, as the last line shows.
        Assert.Equal(0, XmlUtils.XmlGetAttr_Float(a, "t", 3));
        Assert.Equal(3, XmlUtils.XmlGetAttr_Float(a, "none", 3));
        Assert.Throws<FormatException>(() => XmlUtils.XmlGetAttr_Int(a, "bad", 3));
    }

    [Fact]
    public void A_malformed_attribute_takes_its_default_and_is_logged_with_its_place()
    {
        const string Text = """<all><a id="7"><b n="1.5" f="NaN" v="1,2" c="#FF0000F" empty=""/></a></all>""";
        var b = XmlUtils.XmlGetOneChildElement(Xml.Parse(Text, out _, "HitPro"), "b")!;
        // Missing and empty attributes take the default without a log entry; only the malformed
        // ones below are logged.
        Assert.Equal(3, b.Int("empty", 3));
        Assert.Equal(2, b.Float("none", 2));
        Assert.Equal(Vector3.One, b.Vec3("none", Vector3.One));
        Assert.Empty(log.Errors);

        Assert.Equal(3, b.Int("n", 3));
        // "NaN" would parse as a float in .NET, but it is refused here like any other text that is
        // no number.
        Assert.Equal(2, b.Float("f", 2));
        Assert.Equal(Vector3.Zero, b.Vec3("v"));
        Assert.Equal(Color.White, b.Argb("c"));
        Assert.Equal(4, log.Errors.Count);
        Assert.Equal("""HitPro: <a id="7"><b> n="1.5" is no whole number, 3 is used""", log.Errors.First());
    }

    [Fact]
    public void Json_readers_never_fail_on_a_wrong_kind()
    {
        var v = JsonUtils.ParseString("""{"i":5,"l":4294967297,"d":2.5,"t":"x","a":[1,2],"n":null}""");
        JsonValue? At(string name) => JsonUtils.GetChildData(v, name);
        Assert.Equal(5, JsonUtils.JsonToInt(At("i"), 9));
        // 4294967297 is 2^32 + 1, so 1 is left.
        Assert.Equal(1, JsonUtils.JsonToInt(At("l"), 9)); // the lower 32 bits
        Assert.Equal(9, JsonUtils.JsonToInt(At("d"), 9));
        Assert.Equal(9, JsonUtils.JsonToInt(At("t"), 9));
        Assert.Equal(9, JsonUtils.JsonToInt(At("n"), 9));
        Assert.Equal(5, JsonUtils.JsonToFloat(At("i"), 9));
        Assert.Equal(2.5f, JsonUtils.JsonToFloat(At("d"), 9));
        Assert.Equal(4294967297, JsonUtils.JsonToLong(At("l"), 9));
        Assert.Equal("x", JsonUtils.JsonToString(At("t")));
        Assert.Equal("", JsonUtils.JsonToString(At("i")));
        // GetChild picks the type by the value: a fraction comes as float, a number too large for
        // an int as long, and an array as 0.
        Assert.Equal(
            new object?[] { 2.5f, 0, null, 4294967297 },
            new[] { "d", "a", "n", "l" }.Select(n => JsonUtils.GetChild(v, n))
        );
    }

    [Fact]
    public void Damaged_json_is_logged_and_an_empty_text_is_not()
    {
        Assert.Null(JsonUtils.ParseString(""));
        Assert.Empty(log.Errors);
        Assert.Null(JsonUtils.ParseString("{"));
        Assert.Single(log.Errors);
    }
}
