/*
 * Tests which node hears a press, a drag or a click, with several fingers at once. Each Touch
 * gives the complete set of fingers now on the screen, as number and place on the canvas; one that
 * is missing from the next Touch has been lifted. Ear, Pad and Deed write what they hear to the
 * shared Trace, and TakeTrace returns it and empties it, so each assertion sees only what happened
 * since the last one. The later tests cover when a button that is new, or still waits for an
 * answer, takes clicks.
 */
namespace Vorn.Tests;

public class PointerTests : UiWorld
{
    public sealed class Ear : Component, IPointerDown, IPointerUp, IPointerClick, IPointerExit
    {
        /// <summary>
        /// The id in these tests is the number of the finger plus one: a press of finger 1 on hit
        /// is noted as hit.down2.
        /// </summary>
        void Note(string what, PointerEvent e) => Trace.Add($"{Node.Name}.{what}{e.Id}");

        public void OnPointerDown(PointerEvent e) => Note("down", e);

        public void OnPointerUp(PointerEvent e) => Note("up", e);

        public void OnPointerClick(PointerEvent e) => Note("click", e);

        public void OnPointerExit(PointerEvent e) => Note("exit", e);
    }

    public sealed class Pad : Component, IPointerDrag
    {
        /// <summary>
        /// Sum of the deltas, which shows whether the distance that began the drag is counted as
        /// well.
        /// </summary>
        public Vector2 Way;

        public void OnBeginDrag(PointerEvent e) => Trace.Add($"{Node.Name}.begin{e.Id}");

        public void OnDrag(PointerEvent e) => Way += e.Delta;

        public void OnEndDrag(PointerEvent e) => Trace.Add($"{Node.Name}.end{e.Id}");
    }

    /// <summary>
    /// The Image gives the node an area that can be hit; T sits on the same node and hears the
    /// events.
    /// </summary>
    T On<T>(string name, Node parent, float x = 0, float y = 0, float width = 100, float height = 100)
        where T : Component, new() => Make<Image>(name, parent, x, y, width, height).Node.Add<T>();

    [Fact]
    public void A_pad_a_button_and_a_list_work_at_the_same_time()
    {
        var pad = On<Pad>("pad", Main.Node, -800, -300, 300, 300);
        On<Ear>("hit", Main.Node, 800, -300);
        var list = On<ScrollView>("list", Main.Node, 0, 0, 200, 400);
        list.Content = Make<UiRect>("content", list.Node, 0, 0, 200, 2000).Node;
        On<Ear>("row", list.Content);

        Touch((0, -800, -300), (1, 800, -300), (2, 0, 0));
        Touch((0, -760, -300), (1, 800, -300), (2, 0, 60));
        // Finger 1 is gone, so hit gets up and click while the others go on dragging. The row gets
        // up but no click, since its finger moved the list.
        Touch((0, -760, -250), (2, 0, 100));
        Touch();
        Assert.Equal("hit.down2 row.down3 pad.begin1 hit.up2 hit.click2 pad.end1 row.up3", TakeTrace());
        // 40 from the first move, which also began the drag, and 50 from the second.
        Assert.Equal(new(40, 50), pad.Way);
        Assert.Equal(100, list.Content.LocalPosition.Y, 25f); // and runs on
    }

    ScrollView ListWithRow()
    {
        var list = On<ScrollView>("list", Main.Node, 0, 0, 400, 400);
        list.Content = Make<UiRect>("content", list.Node, 0, 0, 400, 2000).Node;
        On<Ear>("row", list.Content);
        return list;
    }

    [Fact]
    public void A_finger_that_the_system_takes_back_ends_its_press_and_its_drag_but_clicks_nothing()
    {
        On<Pad>("pad", Main.Node, -800, -300, 300, 300);
        On<Ear>("buy", Main.Node, 800, -300);
        Touch((0, -800, -300), (1, 800, -300));
        Touch((0, -760, -300), (1, 800, -300));
        TakeTrace();
        for (int i = 0; i < Hands.Fingers.Count; i++)
            Hands.Fingers[i] = Hands.Fingers[i] with { Phase = FingerPhase.Cancelled };
        // The cancelled fingers are fed for three frames, yet the end and the up must come only
        // once. A later press in the same place has to work as usual.
        for (int frame = 0; frame < 3; frame++)
        {
            Input.Feed(Hands);
            Step();
        }
        Assert.Equal("pad.end1 buy.up2", TakeTrace());
        Touch((1, 800, -300));
        Touch();
        Assert.Equal("buy.down2 buy.up2 buy.click2", TakeTrace());
    }

    [Fact]
    public void A_press_that_shakes_a_little_is_a_click_and_one_that_leaves_its_button_is_not()
    {
        var list = ListWithRow();
        Touch((0, 0, 0));
        // About 17 units from the start, too little for the list to follow, so the click survives.
        Touch((0, 12, 12));
        Touch();
        Assert.Equal("row.down1 row.up1 row.click1", TakeTrace());
        // With the list switched off, only leaving the button can cost the click: 90 lies outside
        // of its half width of 50.
        list.Active = false;
        Touch((0, 0, 0));
        Touch((0, 90, 0));
        Touch();
        Assert.Equal("row.down1 row.exit1 row.up1", TakeTrace());
    }

    [Fact]
    public void A_list_does_not_jump_when_it_begins_to_follow_and_a_stick_follows_sooner()
    {
        var list = ListWithRow();
        Touch((0, 0, 0));
        Touch((0, 0, 18));
        Touch((0, 0, 21));
        // The list moves by 21 - 18 = 3, not by the whole 21, at which it would jump. The last
        // argument is a number of decimals, not a tolerance.
        Assert.Equal(3, list.Content!.LocalPosition.Y, 3);
        Touch();
        On<Pad>("stick", Main.Node, 600);
        Touch((0, 600, 0));
        // Six units already begin a drag here, while the list above still waited at 18.
        Touch((0, 606, 0));
        Touch();
        Assert.Equal("row.down1 row.up1 stick.begin1 stick.end1", TakeTrace());
    }

    [Fact]
    public void The_topmost_graphic_that_takes_the_pointer_passes_a_press_up()
    {
        var under = On<Ear>("under", Main.Node, 0, 0, 400, 400);
        // The label lies on top of under but hears nothing itself, so the press goes up to its
        // parent.
        Make<Label>("words", under.Node);
        Touch((0, 0, 0));
        Touch();
        Assert.StartsWith("under.down1", TakeTrace());

        var cover = Make<Canvas>("cover", Main.Node);
        // First among its siblings, the cover would lie below under; its own order lifts it above.
        cover.Node.Index = 0;
        cover.OwnOrder = true;
        cover.Order = 1700;
        // The glass has no listener, but it still stops the press: a press is passed up to
        // parents, not down to what lies behind. At 70 the finger is beside the glass and reaches
        // under.
        var glass = Make<Image>("glass", cover.Node, 0, 0, 100, 100);
        Touch((0, 0, 0));
        Touch();
        Assert.Equal("", TakeTrace());
        Touch((0, 70, 0));
        Touch();
        Assert.StartsWith("under.down1", TakeTrace());
        glass.TakesPointer = false;
        Touch((0, 0, 0));
        Touch();
        Assert.StartsWith("under.down1", TakeTrace());
        under.Node.Add<CanvasGroup>().TakesPointer = false;
        Touch((0, 0, 0));
        Touch();
        Assert.Equal("", TakeTrace());
    }

    [Fact]
    public void What_a_mask_hides_cannot_be_pressed()
    {
        var window = Make<ClipArea>("window", Main.Node);
        // The row spans 30 to 130. At 60 the finger is on the row but outside of the window; at 40
        // it is inside of both.
        On<Ear>("row", window.Node, 80, 0, 100, 100);
        Touch((0, 60, 0));
        Touch();
        Assert.Equal("", TakeTrace());
        Touch((0, 40, 0));
        Touch();
        Assert.StartsWith("row.down1", TakeTrace());
    }

    [Fact]
    public void A_pressed_node_that_is_deactivated_or_destroyed_hears_no_more_of_the_press()
    {
        var row = On<Ear>("row", Main.Node, 80, 0, 100, 100);
        Touch((0, 40, 0));
        // The finger is still down here, so the lift that follows must bring neither up nor click,
        // even once the node is active again.
        row.Node.Active = false;
        Touch();
        row.Node.Active = true;
        Touch((0, 40, 0));
        Engine.DestroyNow(row.Node);
        Touch((0, 50, 0));
        Touch();
        Assert.Equal("row.down1 row.down1", TakeTrace());
    }

    void Tap(float x, float y = 0)
    {
        Touch((0, x, y));
        Touch();
    }

    /// <summary>Does something when it is clicked.</summary>
    public sealed class Deed : Component, IPointerClick
    {
        public Action Act = () => { };

        public void OnPointerClick(PointerEvent e)
        {
            Trace.Add(Node.Name);
            Act();
        }
    }

    [Fact]
    public void A_button_that_appears_under_the_finger_takes_no_click_before_it_can_have_been_seen()
    {
        var shop = On<Deed>("shop", Main.Node);
        var away = On<Deed>("away", Main.Node, 300);
        var box = On<Deed>("box", Main.Node);
        shop.Act = () => box.Node.Active = true;
        // box lies over shop and closes itself when clicked, so the next tap lands on shop, which
        // must not take a click at that moment either.
        box.Act = () => box.Node.Active = false;
        box.Node.Active = false;
        Tap(0);
        Tap(4);
        // Still too soon after box appeared, while away, visible all along, takes its click at
        // once.
        Step(0.2f);
        Tap(0);
        Tap(300);
        Assert.Equal("shop away", TakeTrace());
        Step(0.3f);
        Tap(0);
        Tap(0); // hits what the box had covered
        Assert.Equal("box", TakeTrace());

        Step(0.5f);
        away.Act = () => { };
        // Quick taps on a button that has not changed all count.
        for (int i = 0; i < 5; i++)
            Tap(300);
        Assert.Equal("away away away away away", TakeTrace());
    }

    [Fact]
    public void A_button_that_asked_for_something_and_its_list_take_no_click_until_the_answer_can_have_been_seen()
    {
        var list = Make<LayoutGroup>("list", Main.Node, -300, 0, 300, 100);
        string? asked = null;
        foreach (string name in (string[])["first", "second"])
            On<Deed>(name, list.Node).Act = () =>
            {
                asked = name;
                // The function returns true as long as the answer is missing. Both buttons look at
                // the same variable, so setting it to null ends both waits.
                Canvas.ClickAwaits(() => asked != null);
            };
        On<Deed>("back", Main.Node, 300);
        Canvas.ClickAwaits(() => true); // not asked for by a click
        // The group places its buttons during the Step; their positions can be read only after it.
        // The 300 taken off below is the place of the list itself.
        Step();
        float first = list.Node.Child(0).LocalPosition.X - 300;
        float second = list.Node.Child(1).LocalPosition.X - 300;

        Tap(first);
        Step(1);
        Tap(first);
        Tap(300);
        Assert.Equal("first back", TakeTrace());
        // While first waits, only first is blocked; its neighbour still takes a click.
        Tap(second);
        Assert.Equal(("second", "second"), (TakeTrace(), asked));

        // The answer may have changed the list, so now both of its buttons are blocked for a
        // moment, while back, outside of it, is not.
        asked = null;
        Step();
        Tap(second);
        Tap(first);
        Tap(300);
        Assert.Equal("back", TakeTrace());
        Step(0.4f);
        Tap(first);
        Assert.Equal("first", TakeTrace());
    }

    /// <summary>
    /// A button whose click asks for something. Its name is in <paramref name="open"/> until that is answered.
    /// </summary>
    Deed Asker(string name, float x, HashSet<string> open)
    {
        var button = On<Deed>(name, Main.Node, x);
        button.Act = () =>
        {
            open.Add(name);
            Canvas.ClickAwaits(() => open.Contains(name));
        };
        return button;
    }

    [Fact]
    public void A_button_asks_only_once_whatever_else_is_pressed_and_however_long_the_answer_takes()
    {
        var open = new HashSet<string>();
        Asker("a", -300, open);
        Asker("b", 300, open);
        // Two fingers press the same button and lift together: the first click starts the wait,
        // and the second must already find it.
        Touch((0, -300, 0), (1, -290, 0));
        Touch();
        Tap(300);
        Tap(-300);
        Assert.Equal("a b", TakeTrace());

        // However long it lasts, the wait ends only with the answer. The new button over b still
        // needs its own time before it takes a click.
        Step(60);
        On<Deed>("answer", Main.Node, 300);
        open.Clear();
        Tap(300);
        Assert.Equal("", TakeTrace());
        Step(0.4f);
        Tap(300);
        Tap(-300);
        Assert.Equal("answer a", TakeTrace());
    }

    [Fact]
    public void A_button_whose_wait_throws_is_logged_and_takes_clicks_again()
    {
        // The click itself succeeds; the exception comes when the wait is asked. It has to end the
        // wait, or the button would stay blocked for good.
        On<Deed>("ask", Main.Node, 300).Act = () =>
            Canvas.ClickAwaits(() => throw new InvalidOperationException("no answer"));
        Step(0.4f);
        Tap(300);
        Step();
        Step(0.4f);
        Tap(300);
        Assert.Equal("ask ask", TakeTrace());
        Assert.Contains("no answer", Log[0]);
    }

    [Fact]
    public void A_part_that_shows_something_new_takes_clicks_once_it_can_have_been_seen()
    {
        var box = Asker("box", 0, []);
        Tap(0);
        Step(5);
        Tap(0);
        // The name never leaves the set, so the wait would not end by itself. ResetClicks drops
        // it, but starts the short time in which new content takes no click.
        Canvas.ResetClicks(box.Node);
        Tap(0);
        Assert.Equal("box", TakeTrace());
        Step(0.4f);
        Tap(0);
        Assert.Equal("box", TakeTrace());
    }

    [Fact]
    public void A_button_that_appears_under_one_thumb_takes_no_click_at_once_though_the_other_thumb_steers()
    {
        On<Pad>("stick", Main.Node, -800, -300, 300, 300);
        On<Deed>("blow", Main.Node, 800, -300);
        Touch((0, -800, -300));
        Touch((0, -760, -300), (1, 800, -300));
        Touch();
        Touch((0, -800, -300));
        // Appears over blow while the first thumb already holds the stick. That older press must
        // not count as a sign that the new button has been seen.
        On<Deed>("choice", Main.Node, 800, -300);
        Touch((0, -760, -300));
        Touch((0, -760, -300), (1, 800, -300));
        Touch();
        Assert.Equal("stick.begin1 stick.end1 blow stick.begin1 stick.end1", TakeTrace());
    }
}
