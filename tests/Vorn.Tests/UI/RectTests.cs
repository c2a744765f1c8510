/*
 * Tests how a UiRect turns anchors, pivot, offset and size into a rect and a local position, and
 * back. A change on either side must show on the other and in the rects below, mostly without a
 * Step in between. In most tests the parent is the root canvas, 1920 by 1080 with its origin in
 * the middle, so its upper right corner is (960, 540).
 */
namespace Vorn.Tests;

public class RectTests : UiWorld
{
    static Vector2 Local(UiRect r) => new(r.Node.LocalPosition.X, r.Node.LocalPosition.Y);

    [Fact]
    public void The_root_canvas_covers_its_view_at_every_window_size()
    {
        var rect = Main.Node.Get<UiRect>()!;
        Assert.Equal(new(-960, -540, 1920, 1080), rect.Rect);
        // The camera looks at (100, 50) and sees 10 units of height.
        var corners = new Vector3[4];
        rect.Corners(corners);
        // Half the width seen is 5 * 16 / 9, which is 10 * 16 / 18. Corner 0 is the lower left
        // one, corner 2 the upper right.
        Assert.True(Vector3.Distance(corners[0], new(100 - 10 * 16 / 18f, 45, 7)) < 1e-3f, corners[0].ToString());

        var seen = default(Vector2);
        Step();
        // Reads the size inside the handler: the canvas must already fit the new window when
        // others are told of it.
        Draw.Resized += () => seen = rect.Rect.Size;
        Window.Width = 1000;
        Window.Height = 1000;
        Step();
        Assert.Equal(new(1080, 1080), seen);
        // At 0 the width decides: it stays 1920, and in a square window the height becomes 1920
        // too. Before, the height of 1080 was kept.
        Main.Node.Get<CanvasFit>()!.MatchHeight = 0;
        Assert.Equal(new(1920, 1920), rect.Rect.Size);
        rect.Corners(corners);
        Assert.True(Vector3.Distance(corners[2], new(105, 55, 7)) < 1e-3f, corners[2].ToString());
    }

    [Fact]
    public void Anchors_and_the_local_position_follow_each_other()
    {
        var r = Make<UiRect>("r", Main.Node);
        r.AnchorMin = new(0.5f);
        r.AnchorMax = new(0.5f);
        r.Pivot = Vector2.One;
        r.Anchored = new(-20, -10);
        r.SizeOffset = new(200, 100);
        // Moving the anchors keeps the offset and moves the node: (960, 540) + (-20, -10) = (940,
        // 530). With its pivot at the upper right, the rect reaches from (-200, -100) to zero.
        r.AnchorMin = r.AnchorMax = Vector2.One;
        Assert.Equal(new(940, 530), Local(r));
        Assert.Equal(new(-200, -100, 200, 100), r.Rect);
        // The other way round the anchors stay and the offset follows: 900 - 960 = -60 and 500 -
        // 540 = -40.
        r.Node.LocalPosition = new(900, 500, 3);
        Assert.Equal(new(-60, -40), r.Anchored);
        r.SetSize(0, 50);
        Assert.Equal((new Vector2(-60, -40), 50f, 3f), (r.Anchored, r.Rect.Width, r.Node.LocalPosition.Z));
        // A size that is not a number must be ignored, or it would spread to every rect computed
        // from this one.
        r.SizeOffset = new(float.NaN, 0);
        Assert.Equal(50, r.Rect.Width);
    }

    [Fact]
    public void A_changed_size_reaches_everything_below_at_once()
    {
        var panel = Make<UiRect>("panel", Main.Node, 0, 0, 400, 200);
        var inner = Make<UiRect>("inner", panel.Node);
        inner.AnchorMin = Vector2.Zero;
        inner.AnchorMax = Vector2.One;
        inner.SizeOffset = new(-20, -20);
        var corner = Make<UiRect>("corner", inner.Node);
        corner.AnchorMin = corner.AnchorMax = Vector2.Zero;
        corner.Node.LocalPosition = new(-180, -80, 0); // ten in from the corner
        // inner becomes 580 by 280, so its lower left corner is at (-290, -140). The child keeps
        // its offset of ten and lands on (-280, -130).
        panel.SizeOffset = new(600, 300);
        Assert.Equal(new(580, 280), inner.Rect.Size);
        Assert.Equal((new Vector2(10, 10), new Vector2(-280, -130)), (corner.Anchored, Local(corner)));
    }

    [Fact]
    public void A_node_takes_its_place_below_its_new_parent()
    {
        // The shelf has no rect, so the anchors have nothing to refer to until the row is moved.
        var row = Make<UiRect>("row", new Node("shelf") { Active = false });
        row.AnchorMin = Vector2.One;
        row.AnchorMax = Vector2.One;
        row.Anchored = new(-20, -10);
        row.Node.MoveUnder(Main.Node, false);
        Assert.Equal((new Vector2(-20, -10), new Vector2(940, 530)), (row.Anchored, Local(row)));

        var small = Make<UiRect>("small", Main.Node, 0, 0, 100, 100);
        // False keeps the offset and finds a new place: the corner of small is (50, 50), which
        // gives (30, 40).
        row.Node.MoveUnder(small.Node, false);
        Assert.Equal(new(30, 40), Local(row));
        // True keeps the place and finds a new offset: 30 - 960 = -930 and 40 - 540 = -500.
        row.Node.MoveUnder(Main.Node, true);
        Assert.Equal(0, Vector2.Distance(new(30, 40), Local(row)), 0.01f);
        Assert.Equal(0, Vector2.Distance(new(-930, -500), row.Anchored), 0.01f);
    }

    [Fact]
    public void A_position_set_by_hand_stays_when_the_node_becomes_active()
    {
        var off = new Node("off", Main.Node) { Active = false };
        var rect = Make<UiRect>("rect", off, 10, 20);
        // Set while the parent is inactive. Activation must not put back the (10, 20) from before.
        rect.Node.LocalPosition = new(-130, 3, 0);
        off.Active = true;
        Assert.Equal((new Vector2(-130, 3), new Vector2(-130, 3)), (Local(rect), rect.Anchored));
    }

    [Fact]
    public void A_copied_row_looks_like_its_source_and_fits_its_new_parent()
    {
        // Anchored along the upper edge: as wide as the parent less 10, 50 high, its offset 30
        // below the edge.
        var row = Make<Image>("row", Main.Node, 0, 0, 300, 50);
        (row.Rect.AnchorMin, row.Rect.AnchorMax, row.Rect.SizeOffset, row.Rect.Anchored) = (
            new(0, 1),
            new(1, 1),
            new(-10, 50),
            new(0, -30)
        );
        row.Sprite = new("s", new(4, 4, new byte[64]), new(0, 0, 4, 4));
        Make<Label>("text", row.Node).Text = "Lv 7";
        var list = Make<UiRect>("list", Main.Node, 0, 0, 400, 600);
        var copy = Node.Spawn(row.Node, list.Node)!;
        // In a list of 400 by 600 that makes 400 - 10 = 390 wide and 300 - 30 = 270 up. The copy
        // must take this from its new parent, not keep the 1910 it had under the canvas.
        Assert.Equal(
            (new Vector2(390, 50), new Vector2(0, 270)),
            (copy.Get<UiRect>()!.Rect.Size, Local(copy.Get<UiRect>()!))
        );
        Assert.Equal((row.Sprite, "Lv 7"), (copy.Get<Image>()!.Sprite, copy.Below<Label>()!.Text));
        Assert.Equal(new(0, -30), row.Rect.Anchored);
    }
}
