/*
 * Drives toggles, sliders, lists, layout groups and text boxes through made-up touches, wheel
 * turns and typing. Touch positions are measured from the middle of the 1920 x 1080 screen, while
 * Hands takes pixels, so (0, 0) there is (960, 540) here. Input is written into Hands, passed on
 * by Input.Feed and takes effect in the next step. Listeners put what they hear into one list, so
 * a test sees both the values and that none came twice. Helpers such as TallList, Group and Box
 * build controls with round sizes, which the expected numbers follow from.
 */
namespace Vorn.Tests;

public class ControlTests : UiWorld
{
    readonly List<object?> heard = [];

    /// <summary>
    /// Presses and lifts the finger, since a click needs both.
    /// </summary>
    void Tap(float x, float y)
    {
        Touch((0, x, y));
        Touch();
    }

    [Fact]
    public void A_toggle_notifies_its_listeners_once_of_each_change()
    {
        var toggle = Make<Image>("toggle", Main.Node).Node.Add<Toggle>();
        toggle.Mark = Make<Image>("mark", toggle.Node, 0, 0, 10, 10);
        toggle.Changed.Add(heard.Add);
        Assert.False(toggle.Mark.Active);
        Tap(0, 0);
        toggle.On = true;
        toggle.On = false;
        toggle.Interactable = false;
        Tap(0, 0);
        // The tap turns it on, so setting On to true again is no change. The last tap is ignored
        // because the toggle is not interactable.
        Assert.Equal([true, false], heard);
    }

    [Fact]
    public void A_slider_notifies_its_listeners_once_of_each_change()
    {
        var slider = Make<Image>("slider", Main.Node, 300, 0, 200, 40).Node.Add<Slider>();
        slider.Fill = Make<Image>("fill", slider.Node);
        // With no offset and its lower anchor at 0, the fill gets its width from the anchors
        // alone.
        slider.Fill.Rect.AnchorMin = slider.Fill.Rect.SizeOffset = default;
        slider.Changed.Add(heard.Add);
        // The slider reaches from 200 to 400, so 250 is 50 / 200 = 0.25, and setting that value
        // again is silent.
        Tap(250, 0);
        slider.Value = 0.25f;
        // Clamped to 1, which is also what the listeners hear.
        slider.Value = 7;
        Touch((0, 300, 0));
        Touch((0, 350, 0));
        Assert.Equal([0.25f, 1f, 0.5f, 0.75f], heard.Select(v => MathF.Round((float)v!, 3)));
        Assert.Equal(0.75f * 200, slider.Fill.Rect.Rect.Width, 0.1f);
    }

    /// <summary>
    /// A list of 400 in height that shows the upper end of its content, whose height is 1000: the content's upper edge
    /// is then at 200, and at its lower end it would be at 800.
    /// </summary>
    ScrollView TallList()
    {
        var list = Make<Image>("list", Main.Node, 0, 0, 200, 400).Node.Add<ScrollView>();
        var content = Make<UiRect>("content", list.Node, 0, 0, 200, 1000);
        // With the pivot on the upper edge, LocalPosition.Y is the height of that edge.
        content.Pivot = new(0.5f, 1);
        list.Content = content.Node;
        list.Place = Vector2.One;
        return list;
    }

    [Fact]
    public void A_list_follows_the_finger_stretches_at_its_end_and_comes_back()
    {
        var list = TallList();
        var content = list.Content!.Get<UiRect>()!;
        Assert.Equal((200f, 1f), (content.Node.LocalPosition.Y, list.Place.Y));

        Touch((0, 0, 0));
        Touch((0, 0, 100));
        // The finger went up by 100, and the content moved with it from 200 to 300.
        Assert.Equal(300, content.Node.LocalPosition.Y, 0.1f);
        Touch((0, 0, -100));
        // Following the finger exactly would give 100. Past its end the content lags behind, so it
        // stays above 110 but below its resting place at 200.
        Assert.InRange(content.Node.LocalPosition.Y, 110, 199); // pulled past its upper end
        Assert.True(list.IsDragged);
        Touch();
        for (int i = 0; i < 100; i++)
            Step();
        Assert.Equal(200, content.Node.LocalPosition.Y, 0.1f);
        list.Place = default;
        // The lower edge of the content meets that of the list: -200 + 1000.
        Assert.Equal(800, content.Node.LocalPosition.Y, 0.1f);
        content.SizeOffset = new(200, 100);
        list.Rebuild();
        // Content of 100 is lower than the list and cannot scroll, so it rests at the upper end
        // whatever its place was.
        Assert.Equal(200, content.Node.LocalPosition.Y, 0.1f);
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(6, false)] // held still for a moment
    public void A_list_glides_on_only_if_the_finger_let_go_while_it_moved(int stillFrames, bool glides)
    {
        var list = TallList();
        for (int y = 0; y <= 200; y += 40)
            Touch((0, 0, y));
        // Jitter of one unit must not count as movement that keeps the glide alive.
        for (int i = 0; i < stillFrames; i++)
            Touch((0, 0, 200 + i % 2)); // no hand is quite still
        float heldAt = list.Content!.LocalPosition.Y;
        Touch();
        for (int i = 0; i < 20; i++)
            Step();
        Assert.Equal(glides, list.Content.LocalPosition.Y > heldAt + 1);
    }

    /// <summary>
    /// Drags a new list through these heights, one in each frame, and returns how far it then glides on.
    /// </summary>
    float Glide(int rate, IEnumerable<int> heights)
    {
        var list = TallList();
        // High enough that no drag or glide here reaches the end, which would cut the way short.
        list.Content!.Get<UiRect>()!.SizeOffset = new(200, 10_000);
        float from = list.Content.LocalPosition.Y;
        int last = 0;
        foreach (int y in heights)
        {
            Hands.Clear();
            Hands.Fingers.Add(new() { Position = new(960, 540 + y) });
            Input.Feed(Hands);
            Step(1f / rate);
            last = y;
        }
        Touch();
        Step(0.5f);
        float way = list.Content.LocalPosition.Y - from - last;
        // Destroyed at once, so that the next list does not share its touches with this one.
        Engine.DestroyNow(list.Node);
        return way;
    }

    [Theory]
    [InlineData(60)]
    [InlineData(30)]
    [InlineData(20)]
    public void A_list_forgets_its_speed_while_it_is_held_still_but_not_in_a_frame_between_two_moves(int rate)
    {
        int[] swing = [0, 50, 100, 150, 200];
        // After the swing the finger rests for one second and then moves back by 6 a frame. A
        // remembered upward speed would make the result positive.
        Assert.InRange(Glide(rate, [.. swing, .. Enumerable.Repeat(200, rate), 194, 188]), -100, 0); // pulled back

        float whole = Glide(rate, swing);
        Assert.True(whole > 100);
        // The repeated 100 is one frame without a move, and the glide has to be as long as without
        // it.
        Assert.Equal(whole, Glide(rate, [0, 50, 100, 100, 150, 200]), 0.1f);
    }

    [Fact]
    public void A_list_follows_the_finger_that_began_and_ignores_a_second_one()
    {
        var list = TallList();
        Touch((0, 0, 0));
        Touch((0, 0, 50));
        Touch((0, 0, 50), (1, 0, -150));
        Touch((0, 0, 60), (1, 0, -50));
        // Only the first finger counts: it is 60 above its start, so 200 + 60.
        Assert.Equal(260, list.Content!.LocalPosition.Y, 0.1f);
        Touch((0, 0, 70));
        // Lifting the second finger does not end the drag of the first.
        Assert.Equal((270, true), (list.Content.LocalPosition.Y, list.IsDragged));
        Touch();
        Assert.False(list.IsDragged);
    }

    [Fact]
    public void The_wheel_turns_a_list_by_90_a_notch()
    {
        var list = TallList();
        Hands.Mouse = new(960, 540);
        Hands.Wheel = -1;
        Input.Feed(Hands);
        Step();
        // A negative notch moves the content up, towards its lower end.
        Assert.Equal(200 + 90, list.Content!.LocalPosition.Y, 0.1f);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)] // the content is no higher than the list
    public void The_wheel_also_turns_a_list_that_goes_sideways(bool alsoVertical)
    {
        var list = Make<Image>("list", Main.Node, 0, 0, 400, 200).Node.Add<ScrollView>();
        (list.Horizontal, list.Vertical) = (true, alsoVertical);
        var content = Make<UiRect>("content", list.Node, 0, 0, 1000, 200);
        list.Content = content.Node;
        Hands.Mouse = new(960, 540);
        Hands.Wheel = -1;
        Input.Feed(Hands);
        Step();
        // The content is as high as the list, so even with Vertical set there is nowhere to go but
        // sideways.
        Assert.Equal(new(-90, 0, 0), content.Node.LocalPosition);
    }

    [Fact]
    public void A_row_is_laid_out_anew_when_a_child_is_hidden_or_the_row_is_shown_again()
    {
        var (group, children) = Group(LayoutKind.Row);
        group.Align = Align.Center;
        float[] At() => [.. children.Select(c => c.Node.LocalPosition.X)];
        Step();
        // The widths and two gaps add up to 200, so the row starts at -100 and the first middle is
        // -100 + 25 = -75.
        Assert.Equal([-75f, -10, 65], At());
        children[1].Node.Active = false;
        Step();
        // Without the middle child the row is 50 + 10 + 70 = 130 wide and starts at -65. The gap
        // beside the hidden child goes as well.
        Assert.Equal([-40f, 30], [At()[0], At()[2]]);
        children[0].Node.LocalPosition = default; // dragged out of its place
        Step();
        // Moving a child does not by itself lead to a new layout, so a dragged child stays where
        // it is.
        Assert.Equal(0, At()[0]);
        group.Active = false;
        group.Active = true;
        Step();
        Assert.Equal(-40, At()[0]);
    }

    /// <summary>A group of three children, which are 50, 60 and 70 wide. Its gaps are 10 across and 20 down.</summary>
    (LayoutGroup Group, Image[] Children) Group(LayoutKind kind)
    {
        var group = Make<LayoutGroup>("group", Main.Node, 0, 0, 500, 100);
        group.Kind = kind;
        group.Gap = new(10, 20);
        return (group, [.. Enumerable.Range(0, 3).Select(i => Make<Image>("c", group.Node, 0, 0, 50 + i * 10, 40))]);
    }

    [Fact]
    public void A_grid_or_column_can_fit_its_own_size_to_its_children()
    {
        var (group, children) = Group(LayoutKind.Grid);
        group.Cell = new(100, 50);
        group.Columns = 2;
        group.FitRect = true;
        group.Padding = new(5, 5, 5, 5);
        group.Align = Align.TopLeft;
        Step();
        // Across 5 + 100 + 10 + 100 + 5, down 5 + 50 + 20 + 50 + 5; three children in two columns
        // need two rows.
        Assert.Equal(new(220, 130), group.Node.Get<UiRect>()!.Rect.Size); // two by two cells, gaps and padding
        Assert.Equal([new(-55, 35, 0), new(55, 35, 0), new(-55, -35, 0)], children.Select(c => c.Node.LocalPosition));

        group.Kind = LayoutKind.Column;
        Step();
        // Steps of 70 are a height of 50 and the gap of 20: the children count with the height of
        // the grid's cell, not with the 40 they were made with.
        Assert.Equal([70f, 0, -70], children.Select(c => c.Node.LocalPosition.Y));
    }

    [Fact]
    public void A_pressed_text_box_takes_what_is_typed_until_another_place_is_pressed()
    {
        var field = Make<Image>("field", Main.Node).Node.Add<TextBox>();
        field.Label = Make<Label>("text", field.Node);
        field.Placeholder = Make<Label>("hint", field.Node);
        field.MaxLength = 4;
        field.Submitted.Add(heard.Add);
        Assert.True(field.Placeholder.Active);
        Tap(0, 0);
        Assert.True(field.HasFocus);
        Assert.False(field.Placeholder.Active);
        Type("中a");
        Type("", Key.Backspace);
        Type("😀xyz");
        // The limit counts UTF-16 units: 1 for the first letter, 2 for the emoji and 1 for x make
        // 4, so y and z are dropped.
        Assert.Equal("中😀x", field.Text);
        Type("", Key.Left);
        Type("", Key.Backspace);
        // The caret stands before x, and one press removes both units of the emoji.
        Assert.Equal("中x", field.Text);
        Tap(500, 0);
        Type("lost");
        Assert.Equal(("中x", false), (field.Label.Text, field.HasFocus));
        // Leaving the box submits the text once; what is typed afterwards goes nowhere.
        Assert.Equal(["中x"], heard);
    }

    [Fact]
    public void Letters_that_are_no_words_yet_are_shown_at_the_caret_and_are_no_part_of_the_text()
    {
        var box = Box(wrap: false);
        box.MaxLength = 3;
        box.Changed.Add(heard.Add);
        Type("ab");
        Type("", Key.Left);
        // Sets the letters still being composed, and the text that became final in the same frame.
        void Compose(string letters, string typed = "")
        {
            Hands.Clear();
            (Hands.Composing, Hands.Typed) = (letters, typed);
            Hands.ComposingCaret = 2;
            Input.Feed(Hands);
            Step();
        }
        Compose("ni");
        Compose("nihao");
        // The letters of "nihao" replace "ni" instead of following it, and the caret shows after
        // two of them. They go beyond the limit of 3, yet the sign for a full box stays off
        // because they are not counted.
        Assert.Equal(("ani|haob", "ab"), (box.Label!.Text, box.Text));
        Assert.False(box.FullSign!.Active);
        Compose("hao", "你");
        Assert.Equal(("a你ha|ob", "a你b"), (box.Label.Text, box.Text));
        // Listeners hear of final text only, never of the letters on the way to it.
        Assert.Equal(["ab", "a你b"], heard);

        Hands.Clear();
        Hands.Composing = "hao";
        Tap(500, 0);
        // Leaving the box drops the unfinished letters, and they do not return with the focus.
        Assert.Equal("a你b", box.Label.Text);
        box.TakeFocus();
        Assert.Equal("a你b|", box.Label.Text);
    }

    /// <summary>
    /// One frame of input. A key given here stays down until the next call, so a loop that presses
    /// the same key again needs an empty call in between to release it.
    /// </summary>
    void Type(string typed, params Key[] keys)
    {
        Hands.Clear();
        Hands.Typed = typed;
        Hands.Keys.UnionWith(keys);
        Input.Feed(Hands);
        Step();
    }

    TextBox Box(bool wrap)
    {
        var box = Make<Image>("box", Main.Node, 0, 0, 100, 48).Node.Add<TextBox>();
        box.Label = Make<Label>("text", box.Node, 0, 0, 100, 48);
        // The width of 100 holds ten Latin letters, and the caret takes the place of one; the
        // height of 48 holds two lines.
        box.Label.Size = 20; // a Latin letter is 10 wide, a Chinese one 20
        box.Label.Wrap = wrap;
        box.FullSign = Make<Label>("full", box.Node);
        box.TakeFocus();
        return box;
    }

    [Fact]
    public void A_long_text_stays_in_its_box_and_follows_the_caret()
    {
        var box = Box(wrap: false);
        Type("abcdefghijklmno");
        // Nine letters and the caret fill the box, so the first six are out of sight.
        Assert.Equal("ghijklmno|", box.Label!.Text);
        Type("一二");
        // Five Latin letters, two of double width and the caret: 50 + 40 + 10.
        Assert.Equal("klmno一二|", box.Label.Text);
        for (int i = 0; i < 3; i++)
        {
            Type("", Key.Backspace);
            Type("");
        }
        Assert.Equal("fghijklmn|", box.Label.Text);
        Type("", Key.Home);
        Assert.Equal("|abcdefghi", box.Label.Text);
        for (int i = 0; i < 10; i++)
        {
            Type("", Key.Right);
            Type("");
        }
        // The caret stands after the tenth letter, so the view has moved by just one letter to
        // keep it visible.
        Assert.Equal("bcdefghij|", box.Label.Text);
        Tap(500, 0);
        // At rest the view returns to the start, and without a caret ten letters fit.
        Assert.Equal(("abcdefghij", "abcdefghijklmn"), (box.Label.Text, box.Text));

        box.Text = "one long line\nand more";
        box.TakeFocus();
        // Without wrapping, the line break is shown as a blank.
        Assert.Equal(" and more|", box.Label.Text);
    }

    [Fact]
    public void A_long_wrapped_text_shows_the_lines_round_the_caret()
    {
        var box = Box(wrap: true);
        Type("aaaa bbbb cccc dddd eeee");
        // The text breaks into three lines of at most ten letters, and the two that are shown
        // include the caret's.
        Assert.Equal("cccc dddd eeee|", box.Label!.Text);
        Type("", Key.Home);
        Assert.Equal("|aaaa bbbb cccc dddd ", box.Label.Text);
    }

    [Fact]
    public void A_text_box_shows_tags_as_text()
    {
        var box = Box(wrap: false);
        // Wide enough for the whole tag, which would otherwise be cut to the part round the caret.
        box.Label!.Rect.SizeOffset = new(1000, 48);
        Type("<color=#ff0000>");
        Step(0.5f);
        // 15 letters and the caret at 10 each; a tag that took effect would have no width.
        Assert.Equal(("<color=#ff0000>|", 16 * 10f), (box.Label.Text, box.Label.TextSize.X));
    }

    [Fact]
    public void A_text_box_joins_pasted_lines_with_blanks_and_says_when_it_is_full()
    {
        var box = Box(wrap: false);
        box.MaxLength = 5;
        Window.Clipboard = "a\r\nb";
        Type("", Key.Control, Key.V);
        // The carriage return and line feed become a single blank, which makes three units of
        // five.
        Assert.Equal(("a b", false), (box.Text, box.FullSign!.Active));
        Type("cde");
        Assert.Equal(("a bcd", true), (box.Text, box.FullSign.Active));
        Type("", Key.Backspace);
        Assert.False(box.FullSign.Active);
        Type("😀");
        // There is room for one unit, but the emoji needs two and is refused whole. The sign thus
        // tells of refused input, not of a reached length.
        Assert.Equal(("a bc", true), (box.Text, box.FullSign.Active));
        Tap(500, 0);
        Assert.False(box.FullSign.Active);
    }

    [Fact]
    public void A_text_box_that_was_hidden_in_the_midst_of_typing_comes_back_at_rest()
    {
        var box = Box(wrap: false);
        box.Placeholder = Make<Label>("hint", box.Node);
        box.MaxLength = 3;
        // The first round overfills the box, so the sign is on when it is hidden; the second
        // leaves it empty, so the hint has to come back.
        foreach (string typed in (string[])["abcd", ""])
        {
            box.TakeFocus();
            Type(typed);
            box.Node.Active = false;
            box.Node.Active = true;
            Assert.Equal(
                (box.Text, false, typed == ""),
                (box.Label!.Text, box.FullSign!.Active, box.Placeholder.Active)
            );
            // Empties the box so that the second round begins without text.
            box.Text = "";
        }
    }
}
