using System.Xml;

namespace Orvel.Tests;

public class TextReaderTests : CleanState
{
    [Fact]
    public void Tables_keep_every_line_and_cell()
    {
        const string text = "id\tname\n1\ta\n2\tb";
        Assert.Equal(text, LocalTable.NewTableFromString(text, false).Dump());
        Assert.Equal(
            (0, 0),
            (
                LocalTable.NewTableFromString("id", false).GetLineCount(),
                LocalTable.NewTableFromString("", false).GetLineCount()
            )
        );

        var table = LocalTable.NewTableFromString("h\r\n5\tx\r\n\r\n 7 \tAbc\t\t1.5\r\nabc\r\n5\tabc\r\n", true);
        Assert.Equal([5, 0, 7, 0, 5], table.lstLines.Select(l => l.id));
        Assert.Same(table.GetLine(0), table.FindLineByID(5));
        var line = table.GetLine(2)!;
        Assert.Equal((4, "", "", ""), (line.Count, line.At(2), line.At(9), line.At(-1)));
        Assert.Equal(
            (9, 1.5f, 9f, 9f),
            (
                line.GetContentInt(3, 9),
                line.GetContentFloat(3, 9),
                line.GetContentFloat(2, 9),
                line.GetContentFloat(1, 9)
            )
        );
        Assert.Equal(
            ("", 3, 3f),
            (table.GetContent(99, 0), table.GetContentInt(99, 0, 3), table.GetContentFloat(99, 0, 3))
        );

        Assert.Same(line, table.FindLineByContent(1, "ABC", false));
        Assert.Same(line, table.FindLineByContent(1, "b", true));
        Assert.Same(table.GetLine(0), table.FindLineByPhoneContent(1, "zXz", true));
        Assert.Equal([table.GetLine(4)!], table.FindLineListByContent(1, "abc", false));
    }

    [Fact]
    public void A_cell_that_is_no_number_is_told_once_with_its_place()
    {
        FillConfig(
            ("Costs", "id\tmany\treal\tlist\tplace\tsum\tfree\n1\t\t \t\t \t \tx\n2x\t1.5\t1e39\t1,x\t1,2\t#NO\tx")
        );
        var table = LocalTable.NewTableFromConfigFile("Costs", false);
        foreach (var line in table.lstLines)
            for (int time = 0; time < 2; time++)
            {
                Assert.Equal(line == table.GetLine(0) ? 1 : 0, line.id);
                Assert.Equal((7, 8f), (line.GetContentInt(1, 7), line.GetContentFloat(2, 8)));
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
        Assert.Equal(["Dlg", "Dlg@12"], folder.GetConfigCategory("Dlg").Select(t => t.Name));
        Assert.Equal("x", LocalTable.NewTableFromConfigFile("Dlg", true).FindLineByID(7)?.At(1));
        Assert.Equal(0, LocalTable.NewTableFromConfigFile("dlg", false).GetLineCount());
        folder.UnloadConfigText(folder.GetConfigText("Dlg")!);
        folder.UnloadConfigTextByNameMatch("^Hit");
        Assert.Equal("Dlg@12 Dlg12 Dlgs@1 SubHit", Held());
        folder.UnloadConfigTextByNameMatch("Dlg*");
        Assert.Equal("SubHit", Held());
        Assert.Empty(log.Errors);

        StaticState.ResetAll();
        _ = (ConfigMgr.Instance.GetConfigText("a"), ConfigMgr.Instance.GetConfigText("b"));
        Assert.Equal("Config/ is read before its bundle was given", Assert.Single(log.Errors));
    }

    [Fact]
    public void Elements_and_their_numbers_are_found()
    {
        var doc = new XmlDocument();
        doc.LoadXml("<a i=' 12 ' bad='1.5' f='2.5' t='abc' e=''><b><c/></b>text<x n='1'/><x n='2'/></a>");
        var a = doc.DocumentElement!;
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
        Assert.Equal(
            [12, 7, 7, 0],
            new[]
            {
                XmlUtils.XmlGetAttr_Int(a, "i"),
                XmlUtils.XmlGetAttr_Int(a, "e", 7),
                XmlUtils.XmlGetAttr_Int(a, "none", 7),
                XmlUtils.XmlGetAttr_Int(a, "none"),
            }
        );
        Assert.Equal(
            [2.5f, 0, 3],
            new[]
            {
                XmlUtils.XmlGetAttr_Float(a, "f", 3),
                XmlUtils.XmlGetAttr_Float(a, "t", 3),
                XmlUtils.XmlGetAttr_Float(a, "none", 3),
            }
        );
        Assert.Throws<FormatException>(() => XmlUtils.XmlGetAttr_Int(a, "bad", 3));
    }

    [Fact]
    public void A_malformed_attribute_takes_its_default_and_is_logged_with_its_place()
    {
        const string Text = """<all><a id="7"><b n="1.5" f="NaN" v="1,2" c="#FF0000F" empty=""/></a></all>""";
        var b = XmlUtils.XmlGetOneChildElement(Xml.Parse(Text, out _, "HitPro"), "b")!;
        Assert.Equal((3, 2f, Vector3.One), (b.Int("empty", 3), b.Float("none", 2), b.Vec3("none", Vector3.One)));
        Assert.Empty(log.Errors);

        Assert.Equal((3, 2f, Vector3.Zero, Color.White), (b.Int("n", 3), b.Float("f", 2), b.Vec3("v"), b.Argb("c")));
        Assert.Equal(4, log.Errors.Count);
        Assert.Equal("""HitPro: <a id="7"><b> n="1.5" is no whole number, 3 is used""", log.Errors.First());
    }

    [Fact]
    public void Json_readers_never_fail_on_a_wrong_kind()
    {
        var v = JsonUtils.ParseString("""{"i":5,"l":4294967297,"d":2.5,"t":"x","a":[1,2],"n":null}""");
        JsonValue? At(string name) => JsonUtils.GetChildData(v, name);
        Assert.Equal(
            (5, 1, 9, 9, 9),
            (
                JsonUtils.JsonToInt(At("i"), 9),
                JsonUtils.JsonToInt(At("l"), 9),
                JsonUtils.JsonToInt(At("d"), 9),
                JsonUtils.JsonToInt(At("t"), 9),
                JsonUtils.JsonToInt(At("n"), 9)
            )
        );
        Assert.Equal(
            (5f, 2.5f, 4294967297, "x", ""),
            (
                JsonUtils.JsonToFloat(At("i"), 9),
                JsonUtils.JsonToFloat(At("d"), 9),
                JsonUtils.JsonToLong(At("l"), 9),
                JsonUtils.JsonToString(At("t")),
                JsonUtils.JsonToString(At("i"))
            )
        );
        Assert.Equal(
            new object?[] { 2.5f, 0, null, 4294967297 },
            new[] { "d", "a", "n", "l" }.Select(n => JsonUtils.GetChild(v, n))
        );
        Assert.Null(JsonUtils.ParseString(""));
        Assert.Empty(log.Errors);
        Assert.Null(JsonUtils.ParseString("{"));
        Assert.Single(log.Errors);
    }
}
