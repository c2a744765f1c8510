/*
 * Tests how a Label breaks, measures, colours and draws its text. LabelTests reads the layout
 * alone, with built-in letter widths, so its numbers do not depend on installed fonts. GlyphTests
 * draws with a real font through Step and looks at the result: the corners in the drawn mesh, and
 * the alpha in the page of glyphs, which is every fourth byte of its pixels. Real letters differ
 * from font to font, so those tests use ranges or compare with another frame.
 */
namespace Vorn.Tests;

public class LabelTests : UiWorld
{
    Label Text(string text, float width = 100, int size = 20)
    {
        var label = Make<Label>("text", Main.Node, 0, 0, width, 100);
        label.Text = text;
        label.Size = size;
        return label;
    }

    /// <summary>The lines as texts; with built-in widths a Latin letter is 10 wide and a Chinese one 20.</summary>
    static string[] Lines(Label label, string shown) =>
        [.. label.Layout.Lines.Select(l => shown.Substring(l.First, l.Count).TrimEnd())];

    /// <summary>
    /// At 100 wide a line holds ten Latin or five Chinese letters. 获得abcdef is 40 + 60 and just
    /// fits; with a g it is 110, so the word moves down whole. A word longer than a line, like the
    /// thirteen a's, is cut after ten.
    /// </summary>
    [Theory]
    [InlineData("aaaa bbbb cccc", "aaaa bbbb|cccc")]
    [InlineData("aaaaaaaaaaaaa b", "aaaaaaaaaa|aaa b")]
    [InlineData("一二三四五六", "一二三四五|六")]
    [InlineData("一二三四五，六", "一二三四|五，六")] // no line begins with a comma
    [InlineData("一二三四「五六」", "一二三四|「五六」")] // and none ends with an opening mark
    [InlineData("获得abcdef个", "获得abcdef|个")]
    [InlineData("获得abcdefg", "获得|abcdefg")]
    public void Lines_end_where_a_reader_expects_it(string text, string lines) =>
        Assert.Equal(lines.Split('|'), Lines(Text(text), text));

    [Fact]
    public void The_size_of_a_label_follows_its_text()
    {
        var label = Text("ab\n一二三\n"); // three lines of 24; the longest is 3 * 20 wide
        Assert.Equal(new(60, 72), label.TextSize);
        // From here on the rect takes the size of the text and does not wrap it: eight letters of
        // 20 make one line of 160, and the new size can be read without a Step.
        label.FitRect = true;
        Assert.Equal(new(60, 72), label.Rect.Rect.Size);
        label.Text = "一二三四五六七八";
        Assert.Equal(new(160, 24), label.Rect.Rect.Size);
        label.Text = "";
        Assert.Equal(default, label.TextSize);
    }

    [Fact]
    public void Colour_tags_nest_and_take_no_room()
    {
        // Each glyph holds an index into Colors: 0 outside of tags, 1 for the red, 2 for the
        // half-clear green, and a closing tag returns to the colour around it. The last tag names
        // its colour in a word, so it stays as text: 5 + 11 = 16 glyphs.
        var layout = Text("a<color=#FF0000>b<color=#00FF0080>c</color>d</color>e<color=red>", 1000).Layout;
        Assert.Equal([0, 1, 2, 1, 0, 0], layout.Glyphs.Take(6).Select(g => g.Color));
        Assert.Equal(5 + "<color=red>".Length, layout.Glyphs.Count);
        Assert.Equal((new Color(1, 0, 0), 128 / 255f), (layout.Colors[1], layout.Colors[2].A));
    }
}

/// <summary>Draws with the fonts of this machine. Without a font for Chinese these tests are skipped.</summary>
public class GlyphTests() : UiWorld(true)
{
    static readonly bool hasFont = FontFinder.Find(new('中')) is not null;

    [Fact]
    public void Glyphs_stand_on_whole_pixels_in_the_size_in_which_they_are_seen()
    {
        Assert.SkipUnless(hasFont, "no font");
        // The window is two thirds of the canvas of 1920 by 1080 and the label lies at odd
        // fractions, so corners that were not rounded would fall between pixels.
        Window.Width = 1280;
        Window.Height = 720;
        var label = Make<Label>("t", Main.Node, 3.3f, 7.7f, 301, 101);
        label.Text = "中文 Av";
        for (int i = 0; i < 3; i++)
            Step();
        var item = Drawn().Single();
        var page = item.Block!.GetTexture(Shader.Id("_MainTex"))!;
        for (int i = 0; i < item.Mesh.VertexCount; i++)
        {
            var pixel = Eye.ToView(Vector3.Transform(item.Mesh.Vertices[i], item.World)) * new Vector3(1280, 720, 0);
            Assert.True(
                MathF.Abs(pixel.X - MathF.Round(pixel.X)) < 0.02f && MathF.Abs(pixel.Y - MathF.Round(pixel.Y)) < 0.02f,
                pixel.ToString()
            );
        }
        float shown =
            Eye.ToView(Vector3.Transform(item.Mesh.Vertices[2], item.World)).X
            - Eye.ToView(Vector3.Transform(item.Mesh.Vertices[0], item.World)).X;
        // Vertices 0 and 2 are opposite corners of the first glyph. Its width in the page must
        // equal its width in the window, one texel for each pixel, or the letter would be blurred
        // by scaling.
        Assert.Equal((item.Mesh.Uvs[2].X - item.Mesh.Uvs[0].X) * page.Width, shown * 1280, 0.05f);
        Assert.Contains(page.Pixels!.Where((_, i) => i % 4 == 3), a => a == 255);
    }

    [Fact]
    public void A_text_that_grows_to_a_headline_gets_thicker_strokes()
    {
        Assert.SkipUnless(hasFont, "no font");
        var label = Make<Label>("t", Main.Node, 0, 0, 300, 100);
        label.Text = "国";
        int Ink()
        {
            Step();
            return label.MainTexture!.Pixels!.Where((_, i) => i % 4 == 3).Sum(a => a);
        }
        label.Size = 39;
        int body = Ink();
        label.Size = 40;
        // The sum covers the whole page, which still holds the glyph of size 39, so the growth is
        // the ink of the new one. Size alone would give a ratio of about (40 / 39)² = 1.05;
        // reaching 1.15 takes thicker strokes.
        Assert.InRange((float)(Ink() - body) / body, 1.15f, 1.6f);
    }

    [Theory]
    [InlineData(Align.TopLeft, -150, 50)]
    [InlineData(Align.Center, 0, 0)]
    [InlineData(Align.BottomRight, 150, -50)]
    public void Texts_stand_where_they_are_aligned(Align align, float x, float y)
    {
        Assert.SkipUnless(hasFont, "no font");
        var label = Make<Label>("t", Main.Node, 0, 0, 300, 100);
        label.Text = "国国\n国国";
        label.Align = align;
        label.Size = 20;
        Step();
        // A negative target measures the least coordinate, a positive one the greatest, zero the
        // middle. For TopLeft in 300 by 100 the least X must be near -150 and the greatest Y near
        // 50.
        float Nearest(Func<Vector2, float> on, float to) =>
            to < 0 ? Points().Min(on)
            : to > 0 ? Points().Max(on)
            : (Points().Min(on) + Points().Max(on)) / 2;
        Assert.Equal(x, Nearest(p => p.X, x), 3f);
        Assert.Equal(y, Nearest(p => p.Y, y), 5f);
    }

    [Theory]
    [InlineData(Align.TopLeft)]
    [InlineData(Align.Center)]
    public void The_start_of_a_text_stands_where_the_whole_text_has_it(Align align)
    {
        Assert.SkipUnless(hasFont, "no font");
        const string whole = "国国 <color=#FF0000>国国国国</color>国\n国";
        var label = Make<Label>("t", Main.Node, 0, 0, 100, 100);
        label.Align = align;
        // The cut falls before the last letter inside the tag, so five letters show and the tag is
        // still open. The space has no corners, which makes them the first 5 * 4 points of the
        // whole text.
        label.ShowStart(whole, whole.IndexOf("</color>", StringComparison.Ordinal) - 1);
        Step();
        Vector2[] start = Points();
        label.ShowStart(whole, whole.Length);
        Step();
        Vector2[] all = Points();
        // Lines and alignment must come from the whole text; a centred start laid out by itself
        // would shift as letters are added.
        Assert.Equal(all[..(5 * 4)], start);

        label.Text = whole;
        Step();
        Assert.Equal(all, Points());
    }

    [Fact]
    public void A_form_that_pops_up_has_sharp_text_from_the_start()
    {
        Assert.SkipUnless(hasFont, "no font");
        var form = Make<Canvas>("form", Main.Node);
        Make<Label>("t", form.Node).Text = "国";
        // At scale 0 the text covers no pixels, so its glyph has to be drawn for another size than
        // the one seen now.
        form.Node.LocalScale = default;
        Step();
        float Pixels() => Drawn().Single() is var i ? (i.Mesh.Uvs[2].Y - i.Mesh.Uvs[0].Y) * 1024 : 0;
        float small = Pixels();
        Assert.InRange(small, 20, 30);
        // Scales passed on the way must not draw the glyph anew, not even 1.3 held for three
        // frames. After four frames at 2 it has been redrawn at about twice the height.
        foreach (float scale in (float[])[0.3f, 0.8f, 1.3f, 1.3f, 1.3f, 1])
        {
            form.Node.LocalScale = new(scale);
            Step();
            Assert.Equal(small, Pixels());
        }

        form.Node.LocalScale = new(2);
        for (int frame = 0; frame < 4; frame++)
            Step();
        Assert.InRange(Pixels(), small * 1.8f, small * 2.2f);
    }

    [Fact]
    public void A_changed_number_stays_in_its_mesh_and_costs_no_memory()
    {
        Assert.SkipUnless(hasFont, "no font");
        // The rounds below show each number in all labels, so its glyphs and the room for three
        // digits exist before memory is counted. The strings are made here, so the counted loop
        // allocates none.
        string[] numbers = ["9", "10", "123", "7"];
        var labels = Enumerable.Range(0, 20).Select(i => Make<Label>("t", Main.Node, 0, i * 20)).ToArray();
        foreach (string n in numbers)
        {
            foreach (var l in labels)
                l.Text = n;
            Step();
            Step();
        }
        Assert.Equal(
            0,
            Steady.Bytes(() =>
            {
                for (int i = 0; i < 20; i++)
                {
                    labels[3].Text = numbers[i % 4];
                    Canvas.UpdateAll();
                }
            })
        );
        Assert.Single(Drawn());
    }

    [Fact]
    public void A_text_is_drawn_anew_after_the_room_for_glyphs_was_used_up()
    {
        Assert.SkipUnless(hasFont, "no font");
        Make<Label>("t", Main.Node).Text = "国";
        // A hundred different letters of this size need more room than there is, which WasEmptied
        // confirms below; 国 is not among them.
        var large = Make<Label>("large", Main.Node);
        large.Size = 400;
        large.Text = string.Concat(Enumerable.Range('一', 100).Select(letter => (char)letter));
        Step();
        large.Node.Active = false;
        Step();
        Assert.True(Engine.Canvases.Glyphs.WasEmptied);
        var page = Drawn().Single().Block!.GetTexture(Shader.Id("_MainTex"))!;
        Assert.Contains(page.Pixels!.Where((_, i) => i % 4 == 3), a => a == 255);
    }

    [Fact]
    public void The_first_text_takes_little_memory_when_room_for_glyphs_was_kept_ready()
    {
        Assert.SkipUnless(hasFont, "no font");
        Label.KeepRoom();
        Make<Label>("t", Main.Node).Text = "A";
        // Counts what this thread allocates during the Step alone; KeepRoom and the making of the
        // label come before it.
        long before = GC.GetAllocatedBytesForCurrentThread();
        Step();
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1024 * 1024);
        Assert.Single(Drawn());
    }
}
