/*
 * Plays touches on a list entry and on the places that take it, and checks when a press becomes a
 * drag, where the entry goes and what is reported. The constructor puts one entry into a row
 * layout and directs its events to heard, which every test on that entry builds on. Touch puts or
 * moves the finger, Hold keeps it down for a time and Lift ends the press. While an entry is
 * dragged its layout is switched off, and a step after the drop brings it back to its place.
 */
namespace Orvel.Tests;

/// <summary>Entries of a list that are held, dragged away and dropped on a place.</summary>
public class DragDropTests : TouchStage
{
    readonly LayoutGroup layout;
    readonly UIGameDragDropItem item;

    public DragDropTests()
    {
        layout = Make<LayoutGroup>("Rows", canvas, 400, 100);
        item = Widget<UIGameDragDropItem>();
        item.Node.MoveUnder(layout.Node, false);
        item.goEvent = heard.Node;
        item.sPressBegin = "Began";
        item.sDragBegin = "Went";
        // A cancelled and a released drag report the same name here, so "Ended" alone does not
        // tell which of the two happened.
        item.sCancelDrag = "Ended";
        item.sEventRelease = "Ended";
        engine.Step(0.05f);
    }

    /// <summary>
    /// Gives the entry's place in the canvas's own coordinates, the ones the touches are given in.
    /// </summary>
    Vector3 Where => canvas.PointToLocal(item.Node.Position);

    /// <summary>
    /// Without a zone only time counts: 0.3 seconds are a press, 0.6 a drag. With a zone, 150 lies
    /// outside and 50 inside. Leaving it either ends the press, so that even 0.6 seconds start no
    /// drag, or starts the drag at once after 0.05.
    /// </summary>
    [Theory]
    [InlineData(UIGameDragDropItem.eZoneType.none, 150, 0.3f, "Began", false)]
    [InlineData(UIGameDragDropItem.eZoneType.none, 150, 0.6f, "Began, Went", true)]
    [InlineData(
        UIGameDragDropItem.eZoneType.eForceCancelDragIfOutofZoneWhenPressHold,
        150,
        0.6f,
        "Began, Ended",
        false
    )]
    [InlineData(
        UIGameDragDropItem.eZoneType.eForceStartDragWhenOutofZoneWhenPressHold,
        150,
        0.05f,
        "Began, Went",
        true
    )]
    [InlineData(UIGameDragDropItem.eZoneType.eForceStartDragWhenOutofZoneWhenPressHold, 50, 0.3f, "Began", false)]
    public void Time_and_way_decide_whether_a_press_is_a_drag(
        UIGameDragDropItem.eZoneType zone,
        float way,
        float seconds,
        string expected,
        bool drags
    )
    {
        item.eForceDragZoneType = zone;
        // Read once before the touch, because a dragged entry moves with the finger and Where
        // would move with it.
        float x = Where.X;
        Touch(x, 0, 0);
        Touch(x + way, 0, 0);
        Hold(seconds, x + way);
        Assert.Equal((expected, drags, !drags), (heard.Take(), item.Dragging, layout.Active));
    }

    [Fact]
    public void A_dropped_entry_is_reported_to_the_place_that_has_been_active_for_longest_and_returns()
    {
        var late = Widget<UIGameDragDropRecver>(200, 200, -300, 200);
        var first = Widget<UIGameDragDropRecver>(200, 200, -300, 200);
        // Switching off and on makes the place that was created first the one that became active
        // last, so the order of creation cannot decide the result.
        late.Active = false;
        late.Active = true;
        first.nodeEvent = Script("Dropped");
        first.sEvent = "Dropped";
        var home = Where;
        Hold(0.6f, home.X);
        // Both places reach from -400 to -200 across and from 100 to 300 up, so this point lies in
        // both.
        Touch(-250, 250);
        Assert.Equal(new(-250, 250), new Vector2(MathF.Round(Where.X), MathF.Round(Where.Y)));
        Lift();
        Assert.Same(first, item.mLastTarget);
        Assert.StartsWith("Dropped", Told());
        Assert.Equal("Began, Went, Ended", heard.Take());
        engine.Step(0.05f);
        Assert.Equal(home, Where);
    }

    [Fact]
    public void An_entry_that_is_switched_off_is_dropped()
    {
        var home = Where;
        Hold(0.6f, home.X);
        Touch(-250, 250);
        // No step follows: switching off has to end the drag and report it at once.
        item.Active = false;
        Assert.Equal((false, "Began, Went, Ended"), (item.Dragging, heard.Take()));
    }

    [Fact]
    public void The_place_for_dropped_entries_lies_around_its_origin_whatever_its_pivot()
    {
        var place = Widget<UIGameDragDropRecver>(200, 100);
        // With this pivot the rectangle reaches from 0 to 200 and 0 to 100, yet the place counts
        // from -100 to 100 and -50 to 50. The first point is therefore found and the second, just
        // above the upper edge, is not.
        place.Node.Get<UiRect>()!.Pivot = Vector2.Zero;
        Assert.Same(place, UIGameDragDropRecver.GetDragDropRecverByPos(place.Node.PointToWorld(new(-99, -49, 0))));
        Assert.Null(UIGameDragDropRecver.GetDragDropRecverByPos(place.Node.PointToWorld(new(0, 51, 0))));
    }

    [Fact]
    public void A_swipe_scrolls_the_list_and_a_drag_does_not()
    {
        var view = Make<ScrollView>("View", canvas, 400, 100);
        (view.Horizontal, view.Content) = (true, Make<UiRect>("Content", view.Node, 2000).Node);
        item.scrParent = view;
        layout.Node.MoveUnder(view.Content, false);
        item.Node.Add<UIPressHold>(); // a hold shows what the entry is
        float x = Where.X;
        Touch(x, 0);
        Touch(x - 50, 0);
        Touch(x - 90, 0);
        float scrolled = view.Content.LocalPosition.X;
        Assert.True(scrolled < -20);
        // The finger rests long enough to turn the swipe into a drag of the entry; from here on
        // the list must stay where it was.
        Hold(0.6f, x - 90);
        Touch(100, 0);
        Assert.Equal(scrolled, view.Content.LocalPosition.X);
        Lift();
        Assert.False(view.IsDragged);

        // The list has scrolled, so the entry's place is read again.
        x = Where.X;
        Touch(x, 0);
        Touch(x - 50, 0);
        Assert.True(view.IsDragged);
        // The entry that passes the swipe on to the list is gone before the finger lifts, and the
        // list's drag must end all the same.
        item.Node.Active = false; // the list shows fewer rows now
        Lift();
        Assert.False(view.IsDragged);
    }

    [Fact]
    public void A_simple_dragger_follows_the_finger()
    {
        var dragger = Widget<UISimpleDragger>(y: 200);
        // The press is at the middle of the dragger, so finger and dragger have the same
        // coordinates after the move.
        Touch(0, 200);
        Touch(40, 230);
        Assert.Equal(
            new(40, 230),
            new Vector2(MathF.Round(dragger.Node.LocalPosition.X), MathF.Round(dragger.Node.LocalPosition.Y))
        );
    }
}
