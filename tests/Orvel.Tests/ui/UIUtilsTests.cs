/*
 * Tests the helpers of UIUtils: shortened numbers, angles, colour tags, finding the interface and
 * its cameras, converting positions, and measuring, aligning or scrolling widgets. The lookups
 * find the scene that UiStage builds. Expected positions follow from cameras that see 5 units up
 * and down on a screen whose middle is at 960, 540, which makes 108 pixels a unit. Positions are
 * rounded before they are compared, as they come from float arithmetic.
 */
namespace Orvel.Tests;

/// <summary>Finding the interface, texts for it, and where things are on it.</summary>
public class UIUtilsTests : UiStage
{
    /// <summary>
    /// Digits are cut off, not rounded: 9,999,999 gives 9999K. K starts at 10,000 and M at
    /// 10,000,000, while a negative number is left whole.
    /// </summary>
    [Theory]
    [InlineData(9999, "9999")]
    [InlineData(10_000, "10K")]
    [InlineData(9_999_999, "9999K")]
    [InlineData(10_000_000, "10M")]
    [InlineData(12_345_678_901, "12345M")]
    [InlineData(-50_000, "-50000")]
    public void Large_numbers_are_shortened(long number, string text) =>
        Assert.Equal(text, UIUtils.FormatNumWithKMB(number));

    /// <summary>
    /// Up is 0 and right is 90, and directions to the left are negative: down and left in equal
    /// parts is -135, not 225. The zero vector has no direction and is expected to give -90.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 90)]
    [InlineData(0, -1, 180)]
    [InlineData(-1, -1, -135)]
    [InlineData(0, 0, -90)]
    public void A_direction_is_measured_from_above_clockwise(float x, float y, float angle) =>
        Assert.Equal(angle, UIUtils.DeltaPos2Angle(x, y), 0.001f);

    [Fact]
    public void Colours_become_tags()
    {
        Assert.Equal("<color=#FF0000FF>x</color>", UIUtils.AddTextColor("x", new(1, 0, 0)));
        Assert.Equal("<color=#5AFF28FF>x</color>", UIUtils.AddTextColor("x", UIDef.COLOR_NUM_GREEN));
    }

    [Fact]
    public void The_interface_is_found_and_looked_for_again_when_it_is_gone()
    {
        Assert.Same(canvas, UIUtils.GetUIRootCanvas());
        Assert.Same(UIUtils.GetFirstCamera(), UIUtils.GetCameraByLayer(Layers.Number("GUI")));
        Assert.Null(UIUtils.GetCameraByLayer(Layers.Number("Player")));
        // The helpers must not hand out a destroyed node. Without Canvas_Fit they fall back on
        // Canvas_Main above it; without the root they return null, and a conversion gives the
        // default position.
        Engine.DestroyNow(canvas);
        Assert.Equal("Canvas_Main", UIUtils.GetUIRootCanvas()!.Name);
        Engine.DestroyNow(UIUtils.GetUIRoot());
        Assert.Null(UIUtils.GetUIRootCanvas());
        Assert.Equal(default, UIUtils.ScreenToWorld(new(5, 5, 0)));
    }

    [Fact]
    public void Positions_are_converted_between_world_screen_and_interface()
    {
        var main = new Node("Eye") { LocalPosition = new(0, 0, -10) }.Add<Camera>();
        main.Ortho = true;
        main.OrthoSize = 5;
        main.IsMain = true;
        // 2 units times 108 is 216 and -1 gives -108; the depth of 3 drops out. Without a camera
        // the result is the default position.
        Assert.Equal(new Vector3(216, -108, 0), Rounded(UIUtils.WorldToUI(new(2, -1, 3), main)));
        Assert.Equal(default, UIUtils.WorldToUI(new(2, -1, 3), null));

        var place = canvas.PointToLocal(UIUtils.ScreenToWorld(new(960 + 108, 540, 0)));
        Assert.Equal(new Vector3(108, 0, 0), Rounded(place));
        // The mouse is 216 pixels above the middle, which is 2 units. The interface's camera
        // stands at y 500, so its ray meets the plane at 502.
        Input.Feed(new() { Mouse = new(960, 540 + 216) });
        Pass(0.05f);
        Assert.Equal(
            new Vector3(0, 502, 7),
            Rounded(UIUtils.GetCurTouchWorldPointByPlane(new(0, 0, 7), Vector3.UnitZ))
        );
    }

    /// <summary>Draws from 150 to 250 across, and from 0 to 40 upwards.</summary>
    Node Group()
    {
        // The group's own rect is 10 by 10 around 200, 0 and draws nothing. The bounds come from
        // its image, 100 by 40 around 200, 20.
        var group = Make<UiRect>("group", canvas, 10, 10, 200, 0).Node;
        Make<Image>("a", group, 100, 40, 0, 20);
        return group;
    }

    [Fact]
    public void The_bounds_of_a_widget_hold_what_it_draws()
    {
        Node group = Group();
        // The hidden image reaches to 200 + 300 + 25 = 525 and counts only when the last argument
        // is true.
        var off = Make<Image>("b", group, 50, 50, 300, 0);
        off.Node.Active = false;
        Box shown = UIUtils.GetWidgetBounds(group, canvas, false),
            all = UIUtils.GetWidgetBounds(group, canvas, true);
        Assert.Equal(
            (new(150, 0, 0), new(250, 40, 0), 525f),
            (Rounded(shown.Min), Rounded(shown.Max), MathF.Round(all.Max.X))
        );
        Assert.Equal(default, UIUtils.GetWidgetBounds(Make<UiRect>("empty", canvas).Node, canvas, true).Size);
    }

    [Fact]
    public void A_widget_is_aligned_with_another_or_made_to_contain_it()
    {
        Node group = Group();
        var tip = Make<Image>("tip", canvas, 60, 30).Node;
        // Above the group the middle of the tip is at 40 + 15 = 55; to its left it is at 150 - 30
        // = 120. The other axis is centred on the group.
        UIUtils.AlignUI(tip, tip, group, UIUtils.ALIGN_TOP);
        Assert.Equal(new Vector3(200, 55, 0), Rounded(tip.LocalPosition));
        UIUtils.AlignUI(tip, tip, group, UIUtils.ALIGN_LEFT);
        Assert.Equal(new Vector3(120, 20, 0), Rounded(tip.LocalPosition));
        // The second pass must change nothing: the size stays 100 + 2 * 5 by 40 + 2 * 10.
        for (int i = 0; i < 2; i++)
            UIUtils.FitWidgetToContain(tip.Get<UiRect>(), group, 5, 10);
        Assert.Equal(
            (new(200, 20, 0), new Vector2(110, 60)),
            (Rounded(tip.LocalPosition), tip.Get<UiRect>()!.Rect.Size)
        );
    }

    /// <summary>
    /// The row is 100 long, the view 200 and the content 1000. At 550 the row covers 500 to 600, so
    /// 500 puts it at the start of the view, 600 - 200 = 400 at its end and 450 in the middle. At
    /// 950 its start would be 900, but the content can move no further than 1000 - 200 = 800.
    /// </summary>
    [Theory]
    [InlineData(false, 550, "", 0, 400)] // the nearer edge: the row ends at the view's lower one
    [InlineData(false, 550, "align=3", 0, 500)]
    [InlineData(false, 550, "align=6", 0, 450)]
    [InlineData(false, 550, "align=4;animate=1", 0.3f, 400)]
    [InlineData(true, 550, "", 0, 400)]
    [InlineData(true, 550, "align=1", 0, 500)]
    [InlineData(true, 550, "align=5", 0, 450)]
    [InlineData(true, 550, "align=2", 0, 400)]
    [InlineData(false, 50, "", 0, 0)] // never beyond the list's ends
    [InlineData(true, 950, "align=1;animate=1", 0.3f, 800)]
    public void A_list_scrolls_to_one_of_its_rows(bool across, float at, string options, float seconds, float place)
    {
        var list = Make<ScrollView>("list", canvas, across ? 200 : 100, across ? 100 : 200);
        (list.Horizontal, list.Vertical) = (across, !across);
        list.Node.Get<UiRect>()!.Pivot = new(0, 1);
        var content = Make<UiRect>("content", list.Node, across ? 1000 : 100, across ? 100 : 1000);
        content.AnchorMin = new(0, 1);
        content.AnchorMax = new(0, 1);
        content.Pivot = new(0, 1);
        list.Content = content.Node;
        var row = Make<Image>("row", content.Node, 100, 100);
        (row.Rect.AnchorMin, row.Rect.AnchorMax) = (new(0, 1), new(0, 1));
        row.Rect.Anchored = across ? new(at, -50) : new(50, -at);
        UIUtils.DraggablePanelShowChild(list, row.Node, options);
        // An animated scroll must not jump before the first frame. With 0 seconds Pass runs no
        // frame, so the place has to be reached at once.
        if (seconds > 0)
            Assert.Equal(Vector2.Zero, content.Anchored);
        Pass(seconds);
        var scrolled = new Vector2(MathF.Round(content.Anchored.X), MathF.Round(content.Anchored.Y));
        Assert.Equal(across ? new(-place, 0) : new(0, place), scrolled);
    }

    static Vector3 Rounded(Vector3 v) => new(MathF.Round(v.X, 2), MathF.Round(v.Y, 2), MathF.Round(v.Z, 2));
}
