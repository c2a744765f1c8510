/*
 * Tests move scrolling lists by call, by drag and by touch, then check where they come to rest and
 * which events the Lua listener heard. Scroll builds a curve scroll whose panels sit fSpace apart
 * and move together by the shared offset smPos: fCur is where it is, fDest where it is going.
 * UICurveScroll has two ends, while UILoopScroll wraps positions at the length of its loop. The
 * last two tests cover a scroll view with a component that brings the nearest child to the middle.
 */
namespace Orvel.Tests;

/// <summary>Panels on curves, with ends and without, and scroll views that centre a child.</summary>
public class ScrollTests : TouchStage
{
    T Scroll<T>(int panels)
        where T : UICurveScrollBase, new()
    {
        var form = new Node("Form", canvas).Add<Canvas>();
        (form.OwnOrder, form.Order) = (true, 300);
        // The holder stays off until list, spacing and listener are set, since the scroll needs
        // them when it wakes. Duplicate then makes the panels from the single one below.
        var holder = new Node("Scroll", form.Node) { Active = false };
        Make<UICurveScrollSubPanel>("Panel", holder).Node.Add<Canvas>();
        var scroll = holder.Add<T>();
        (scroll.mList, scroll.fSpace, scroll.mLuaListener) = (
            holder.Add<UIList>(),
            0.25f,
            Script("OnScrollStart", "OnScrollFinish")
        );
        holder.Active = true;
        scroll.Duplicate(panels);
        return scroll;
    }

    /// <summary>
    /// Keeps the first word of each entry, the event's name, and drops its arguments. Reading also
    /// empties the record.
    /// </summary>
    static string Events() => string.Join(" ", Told().Split(", ").Select(line => line.Split(' ')[0]));

    [Fact]
    public void A_move_shifts_all_panels_and_is_reported_from_start_to_end()
    {
        var scroll = Scroll<UICurveScroll>(5);
        Pass(0.1f);
        Told();
        Assert.Equal([0, 0.25f, 0.5f, 0.75f, 1], scroll.lstPanelCached.Select(panel => panel.fPos));
        Assert.Equal(new(50, 50, 0.5f), scroll.At(2)!.Node.LocalPosition);
        // The form has order 300 and the five panels count down from 305, so the first lies on
        // top.
        Assert.Equal([305, 304, 303, 302, 301], scroll.lstPanelCached.Select(panel => panel.pl!.Order));

        scroll.ScrollToItem(2);
        Pass(1);
        Assert.Equal("OnScrollStart OnScrollFinish", Events());
        // The offset of -0.5 puts the panels at -0.5, -0.25, 0, 0.25 and 0.5; those below 0 are
        // switched off.
        Assert.Equal([false, false, true, true, true], scroll.lstPanelCached.Select(panel => panel.Node.Active));
        Assert.Equal((-0.5f, 2), (scroll.smPos.fCur, scroll.GetFocusIndex()));
    }

    [Fact]
    public void A_drag_stops_at_the_ends_and_snaps_when_it_is_over()
    {
        var scroll = Scroll<UICurveScroll>(5);
        Touch(0, 0);
        // No drag has begun yet, so this one is ignored; otherwise the offset would be 0.02, as it
        // is further down.
        scroll.OnDrag(new(100, 0));
        Assert.Equal(0, scroll.smPos.fCur);
        scroll.At(0)!.OnBeginDrag(new());
        scroll.At(0)!.OnDrag(new() { Delta = new(-100, 0) });
        Assert.Equal(-0.03f, scroll.smPos.fCur, 5);
        scroll.OnDrag(new(1000, 0));
        // The ends give way by 0.02. Five panels span 4 x 0.25 = 1, so the offset runs from -1.02
        // to 0.02, and with a negative spacing from -0.02 to 1.02.
        Assert.Equal(0.02f, scroll.smPos.fCur, 5);
        scroll.OnDrag(new(-9000, 0));
        Assert.Equal(-1.02f, scroll.smPos.fCur, 5);
        scroll.fSpace = -0.25f; // the panels go the other way
        scroll.OnDrag(new(9000, 0));
        Assert.Equal(1.02f, scroll.smPos.fCur, 5);
        scroll.OnDrag(new(-9000, 0));
        Assert.Equal(-0.02f, scroll.smPos.fCur, 5);
        scroll.fSpace = 0.25f;
        // -0.6 lies 0.1 from the stop at -0.5 and 0.15 from the one at -0.75, so the snap must end
        // at -0.5.
        scroll._SetPos(-0.6f, true);
        Hold(0.1f);
        Told();
        Lift(); // the finger is lifted without a call that ends the drag
        Assert.False(scroll.bIsDragging);
        Pass(1);
        Assert.Equal(("OnScrollStart OnScrollFinish", -0.5f), (Events(), scroll.smPos.fCur));
    }

    [Fact]
    public void A_loop_goes_the_shorter_way_round()
    {
        var scroll = Scroll<UILoopScroll>(4);
        scroll._SetPos(0.9f, true);
        scroll.ScrollToItem(0);
        // Four panels make a loop of length 1, so 0.9 and -0.1 are the same place. From -0.1 the
        // way to 0 is 0.1 instead of 0.9.
        Assert.Equal(-0.1f, scroll.smPos.fCur, 5);
        Assert.Equal([0.9f, 0.15f, 0.4f, 0.65f], scroll.lstPanelCached.Select(panel => MathF.Round(panel.fPos, 4)));
        Pass(1);
        Assert.Equal(0, scroll.smPos.fCur);
        scroll._SetPos(0.9f, true);
        scroll.ScrollToItem(1);
        // Item 1 rests at -0.25, the same as 0.75 on the loop. That is 0.15 away, so the current
        // offset needs no change.
        Assert.Equal((0.9f, 0.75f), (scroll.smPos.fCur, scroll.smPos.fDest));

        scroll._SetPos(0.95f, true);
        scroll.OnDraging(new(500, 0));
        // 500 x 0.0003 is 0.15; 0.95 + 0.15 is 1.1, which wraps to 0.1.
        Assert.Equal(0.1f, scroll.smPos.fCur, 5);
        (scroll.At(0)!.fPos, scroll.At(1)!.fPos, scroll.At(2)!.fPos, scroll.At(3)!.fPos) = (0.95f, 0.3f, 0.8f, 0.6f);
        // Distance is taken straight along the line and not round the loop: 0.95 counts as 0.95
        // away, so 0.3 is the nearest.
        Assert.Equal(1, scroll._GetNearestItemByPos(0));
    }

    [Fact]
    public void A_loop_begins_where_its_author_has_put_the_first_panel()
    {
        var scroll = Scroll<UILoopScroll>(4);
        scroll.fStartPos = 0.5f;
        // A second call replaces the four panels with two, now laid out from the new start.
        scroll.Duplicate(2);
        Assert.Equal([0.5f, 0.75f], scroll.lstPanelCached.Select(panel => panel.fPos));
    }

    [Fact]
    public void The_curves_of_a_scroll_can_be_taken_from_authored_positions()
    {
        var scroll = Scroll<UILoopScroll>(0);
        for (int i = 0; i < 4; i++)
            Make<UILuaNode>("n", scroll.Node, x: i * 30, y: 5);
        scroll.ReadAllChildComponentWriteTransformToCurve();
        // Four children share the length 1, so child i is put at i / 4: at 0.5 the curve gives
        // child 2 with x = 60.
        Assert.Equal(0.25f, scroll.fSpace);
        Assert.Equal(60, scroll.cvX.At(0.5f));
        Assert.Equal(5, scroll.cvY.At(0.1f));
        Assert.Equal(1, scroll.cvScale.At(1));
    }

    [Fact]
    public void The_nearest_child_glides_to_the_middle()
    {
        var node = new Node("View", canvas) { Active = false };
        node.Add<UiRect>().SizeOffset = new(100);
        var view = node.Add<ScrollRectExtended>();
        var content = Make<UiRect>("Content", node, 1000).Node;
        view.Content = content;
        view.Horizontal = true;
        view.Vertical = false;
        var center = node.Add<ScrollRectAutoCenterOnChild>();
        center.nodeEvent = Script("Focus", "Dragged");
        center.sScrollFocusEvent = "Focus";
        view.nodeEvent = center.nodeEvent;
        view.sEventDragRelease = "Dragged";
        for (int i = 0; i < 4; i++)
            Make<UiRect>("Child", content, x: i * 100, y: 7);
        content.LocalPosition = new(-130, 3, 0);
        node.Active = true;
        center.vOriPos = new(0, 3, 0);

        content.Child(1).Active = false;
        view.OnEndDrag(new());
        // A child at x is in the middle when the content is at -x. From -130, child 1 is 30 away
        // but switched off, so child 2 at 70 wins over child 0 at 130. The height stays 3,
        // whatever the children's own.
        Assert.Equal(new(-200, 3, 0), center.vScrollDest);
        content.Child(1).Active = true;
        view.OnEndDrag(new());
        Assert.Equal(new(-100, 3, 0), center.vScrollDest);
        Assert.Equal("Focus Dragged Focus Dragged", Events());
        Pass(0.5f);
        Assert.Equal((new(-100, 3, 0), false), (content.LocalPosition, center.bIsAnimating));

        view.OnBeginDrag(new());
        Events();
        view.OnEndDrag(new() { Id = 2 });
        Assert.Equal((false, ""), (center.bIsAnimating, Events())); // a second finger
        // With no active child there is nothing to centre on: the release is still reported, but
        // no focus and no glide.
        for (int i = 0; i < 4; i++)
            content.Child(i).Active = false;
        view.OnEndDrag(new());
        Assert.Equal((false, "Dragged"), (center.bIsAnimating, Events()));
    }

    [Fact]
    public void A_flick_ends_with_a_child_in_the_very_middle()
    {
        var node = Widget<ScrollRectExtended>(300, 300).Node;
        var view = node.Get<ScrollRectExtended>()!;
        (view.Horizontal, view.Vertical) = (true, false);
        view.Content = Make<UiRect>("Content", node, 1000).Node;
        for (int i = -4; i < 5; i++)
            Make<UiRect>("Child", view.Content, x: i * 100);
        node.Add<ScrollRectAutoCenterOnChild>();
        for (int x = 0; x <= 120; x += 30)
            Touch(x, 0);
        Lift();
        Pass(2);
        // The comparison is exact: the glide must end on the goal itself, a multiple of 100, and
        // not merely near it.
        Assert.Equal(100, view.Content.LocalPosition.X);
    }
}
