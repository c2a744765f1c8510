/*
 * Each test puts a widget on the touch stage, feeds it taps, held fingers, keys or bare frames,
 * and lets stage time pass between them. What the widget did is then read from a click counter,
 * from the events that the heard object took, or from the Lua calls that Told lists. Both records
 * are emptied by reading, so an assertion covers only what came since the previous read. The order
 * of waiting, touching and lifting is therefore part of what each test checks.
 */
namespace Orvel.Tests;

/// <summary>Small widgets that turn what a finger does into events of scripts and objects.</summary>
public class InputWidgetTests : TouchStage
{
    [Fact]
    public void A_click_on_a_scripted_button_counts_only_some_time_after_the_last_one()
    {
        var button = Widget<UIButtonLua>();
        button.nodeEvent = Script("Go");
        button.sEvent = "Go";
        // This tap comes right after the button was made and is lost, because the waiting time
        // also runs from its start.
        Tap();
        Assert.Equal("", Told());
        Pass(1);
        Tap();
        Pass(0.3f);
        Tap();
        Assert.Equal("Go Orvel.UIButtonLua", Told());
        button.Active = false;
        Pass(1);
        Tap();
        Assert.Equal("", Told());
        // Neither the tap 0.3 seconds after the counted one nor the tap on the inactive button has
        // moved the record. The 3 is the number of decimals compared.
        Assert.Equal(1, button.timeRecord, 3);
    }

    [Fact]
    public void Keys_press_the_main_button_once_it_has_been_seen()
    {
        var main = Widget<UIMainButton>();
        int clicks = 0;
        main.Node.Add<Button>().Clicked.Add(_ => clicks++);
        // Waits, then feeds the same key in two frames and lifts it. The second frame is a held
        // key, so a result of 1 also proves that holding does not click again.
        int Press(Key key, float seen)
        {
            clicks = 0;
            Pass(seen);
            Keys(key);
            Keys(key); // held
            Lift();
            return clicks;
        }
        // After 0.2 seconds in view the key is too early. The next call adds 0.5 seconds and
        // succeeds, and Space then needs no further wait because the button is still ready.
        Assert.Equal(0, Press(Key.Enter, 0.2f));
        Assert.Equal(1, Press(Key.Enter, 0.5f));
        Assert.Equal(1, Press(Key.Space, 0));
        Assert.Equal(0, Press(Key.J, 0));

        // An image on top blocks the key however long the wait. Once it is gone the button has to
        // be seen anew: a press at once gives 0, and one half a second later gives 1.
        var cover = Widget<Image>();
        Assert.Equal(0, Press(Key.Enter, 1));
        cover.Node.Active = false;
        Assert.Equal((0, 1), (Press(Key.Enter, 0), Press(Key.Enter, 0.5f)));
        // StaysReady does not let keys through a cover, but it keeps the readiness, so the key
        // works in the first moment after the cover has gone.
        main.StaysReady = true;
        cover.Node.Active = true;
        Assert.Equal(0, Press(Key.Enter, 1));
        cover.Node.Active = false;
        Assert.Equal(1, Press(Key.Enter, 0));

        var box = Widget<TextBox>(x: 200);
        box.TakeFocus();
        Assert.Equal((0, false), (Press(Key.Enter, 1), box.HasFocus)); // the key has only ended the typing
        Assert.Equal(1, Press(Key.Enter, 0.5f));
        // Switching the node off and on starts the wait again, even with StaysReady set.
        main.Node.Active = false;
        main.Node.Active = true;
        Assert.Equal(0, Press(Key.Enter, 0));
    }

    /// <summary>
    /// The columns are the pause between presses and the range in which the first click must fall.
    /// Presses 0.2 seconds apart are held back for about two seconds but not for ever. With pauses
    /// of 0.6 seconds the very first press must count, since a second one could not come before 1.2
    /// seconds and the limit is 0.8.
    /// </summary>
    [Theory]
    [InlineData(0.2f, 1.8f, 2.5f)] // he hammers on
    [InlineData(0.6f, 0.4f, 0.8f)] // he pauses
    public void A_main_button_ignores_keys_and_fingers_of_a_player_who_is_still_fighting(
        float between,
        float earliest,
        float latest
    )
    {
        var main = Widget<UIMainButton>();
        main.DelaysClicks = true;
        int clicks = 0;
        main.Node.Add<Button>().Clicked.Add(_ => clicks++);
        Assert.InRange(FirstClick(() => Keys(Key.Space)), earliest, latest);
        Assert.InRange(FirstClick(() => Touch(0, 0)), earliest, latest);
        // Without keys the delay must still hold for fingers, in the same range.
        main.TakesKeys = false;
        Assert.InRange(FirstClick(() => Touch(0, 0)), earliest, latest);

        // Switching the node off and on makes the button start its delay afresh, and the lift in
        // between keeps an old press from reaching into the new round. Presses then follow at a
        // fixed pause until one clicks, so the time returned includes those that were ignored.
        float FirstClick(Action press)
        {
            main.Node.Active = false;
            Lift();
            main.Node.Active = true;
            clicks = 0;
            float start = Clock.Now;
            while (clicks == 0)
            {
                Pass(between);
                press();
                Lift();
            }
            return Clock.Now - start;
        }
    }

    [Fact]
    public void Clicks_on_a_main_button_do_not_wait_again_after_a_card_has_covered_it()
    {
        var main = Widget<UIMainButton>();
        main.DelaysClicks = true;
        int clicks = 0;
        main.Node.Add<Button>().Clicked.Add(_ => clicks++);
        Pass(1);
        var card = Widget<Image>();
        Pass(1);
        card.Node.Active = false;
        // The card has just gone, so the key is refused as too early, while the touch right after
        // it clicks. The renewed wait concerns keys, and the delay for fingers was served before
        // the card came.
        Keys(Key.Enter);
        Lift();
        Assert.Equal(0, clicks);
        Touch(0, 0);
        Lift();
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void A_row_is_pressed_by_the_number_that_it_shows()
    {
        var list = Make<UIList>("List", canvas);
        list.mDuplicateFrom = Make<UIListItem>("Row", list.Node, 20, 20);
        var row = list.mDuplicateFrom.Node;
        row.Add<Image>();
        row.Add<Button>();
        // The number label belongs to the template, and each copy must end up with a label of its
        // own. The click handler below reads the text from the row that was pressed.
        row.Add<UIMainButton>().txtNumber = Make<UITextLocalize>("Number", row, 20, 20);
        list.Duplicate(10);
        string chosen = "";
        foreach (var item in list.lstItems)
        {
            // Rows are 20 wide and stand 30 apart, from -150 to 120, so none covers another; a
            // covered main button would not take its key.
            item.Node.LocalPosition = new(list.IndexOf(item) * 30 - 150, 0, 0);
            item.Node.Get<Button>()!.Clicked.Add(_ => chosen += item.Node.Get<UIMainButton>()!.txtNumber!.Text);
        }
        // The rows must have been in view for a while before they take keys.
        Pass(0.5f);
        foreach (var key in (Key[])[Key.D1, Key.D9, Key.D0, Key.Up, Key.Enter])
        {
            Keys(key);
            Lift();
        }
        // Only 1 and 9 press a row. The 0 finds none although there are ten rows, and Enter does
        // not press a row that goes by its number.
        Assert.Equal("19", chosen);
    }

    [Fact]
    public void A_button_runs_its_script()
    {
        Widget<UIButtonLuaExecute>(x: -200).sExecute = "clicks = (clicks or 0) + 1";
        Tap(-200);
        // Lua hands whole numbers back as long, hence 1L.
        Assert.Equal(1L, Lua("return clicks"));
    }

    [Fact]
    public void A_button_for_developers_runs_its_script_once_after_enough_clicks()
    {
        var hidden = Widget<UIRepeatDebugButton>(x: 200);
        hidden.nClickCount = 3;
        hidden.sDoString = "runs = (runs or 0) + 1";
        // Five taps pass the needed three. A script that ran on every tap from the third on would
        // leave 3 in runs instead of 1.
        for (int i = 0; i < 5; i++)
            Tap(200);
        Assert.Equal(1L, Lua("return runs"));
    }

    [Fact]
    public void A_button_switches_an_object_off()
    {
        var off = Widget<UIButtonActivate>();
        off.target = heard.Node;
        off.state = false;
        Tap();
        Assert.False(heard.Node.Active);
    }

    [Fact]
    public void A_question_can_be_answered_while_the_request_of_the_last_one_waits_for_a_lost_link()
    {
        // The template has one button that fills the box and calls OnBtnOK, so a tap in the middle
        // answers the question.
        Template(
            "UIMessageBox",
            """
            { "name": "UIMessageBox", "rect": { "size": [100, 100] }, "components": [ { "type": "UIMessageBox" } ],
              "nodes": [ { "rect": { "size": [100, 100] }, "components": [ { "type": "Image" },
                { "type": "Button", "Clicked": [ { "to": "@", "call": "OnBtnOK" } ] } ] } ] }
            """
        );
        var link = new NetworkPackSessionMgr();
        for (int question = 1; question <= 2; question++)
        {
            // The answer opens a request that nothing here completes. The second box must still
            // take its tap, which brings the count from 1 to 2.
            UIMessageBox.ShowMessageCS("", "", _ => link.Open(new(), isOnLink: false), null);
            Pass(0.5f);
            Tap();
            Assert.Equal(question, link.Count);
        }
    }

    /// <summary>
    /// No answer ever arrives in this test. For the first two events both taps send, giving 2; for
    /// buying and entering a scene the second tap is held back while the first request is open,
    /// giving 1.
    /// </summary>
    [Theory]
    [InlineData(EVENT_VARIABLE_SET, 2)]
    [InlineData(EVENT_QUEST_PROG_C_SET, 2)]
    [InlineData(EVENT_ITEM_BUY, 1)]
    [InlineData(EVENT_SCENE_ENTER, 1)]
    public void A_button_waits_for_the_answer_to_a_request_that_must_not_come_twice(int asked, int expected)
    {
        var link = new NetworkPackSessionMgr();
        Widget<Button>().Clicked.Add(_ => link.OnSendSetEvent(new() { Event = new() { Idx = asked } }));
        Tap();
        Tap();
        Assert.Equal(expected, link.Count);
    }

    [Fact]
    public void A_toggle_reports_its_changes_to_its_script()
    {
        var toggle = Make<Toggle>("toggle", canvas);
        var heard = toggle.Node.Add<UIToggleLua>();
        heard.nodeEvent = Script("Changed");
        // With no event name set yet, this change must stay silent; the report has to begin with
        // the later change to false.
        toggle.On = true;
        heard.sEvent = "Changed";
        toggle.On = false;
        Assert.StartsWith("Changed false", Told());
    }

    [Fact]
    public void A_slider_reports_its_value_to_its_script()
    {
        var slider = Make<Slider>("slider", canvas);
        var bar = slider.Node.Add<UISliderLua>();
        bar.nodeEvent = Script("Changed");
        bar.sEvent = "Changed";
        slider.Value = 0.5f;
        Assert.StartsWith("Changed 0.5", Told());
    }

    [Fact]
    public void A_text_box_reports_changes_and_the_end_of_typing_to_its_script()
    {
        var field = Make<TextBox>("field", canvas);
        var typed = field.Node.Add<UIInputLua>();
        typed.nodeEvent = Script("Changed", "Submitted");
        typed.sEventChange = "Changed";
        typed.sEventnSubmit = "Submitted";
        field.Text = "a";
        // Typing is ended by raising the box's own event, without any key.
        field.Submitted.Invoke("a");
        Assert.Equal(["Changed", "Submitted"], Told().Split(", ").Select(line => line.Split(' ')[0]));
    }

    [Fact]
    public void A_long_press_repeats_faster_and_faster()
    {
        var button = Widget<UILongPress>();
        button.goEvent = heard.Node;
        button.sEvent = "Went";
        string Held(float seconds)
        {
            Hold(seconds);
            return heard.Take();
        }
        // The finger goes down without time passing, so the waits that follow are counted from the
        // press.
        Touch(0, 0, 0);
        Assert.Equal(["", "Went", "", "Went"], [Held(0.45f), Held(0.1f), Held(0.35f), Held(0.1f)]);
        Lift();
        Touch(0, 0, 0);
        // A new press soon after lifting keeps the pace gained: the event now comes between 0.35
        // and 0.45 seconds, where the first one took more than 0.45.
        Assert.Equal(["", "Went"], [Held(0.35f), Held(0.1f)]);
        // OnRelease drops the gained pace, so 0.45 seconds are again too short. Switching the
        // button off then silences it although the finger stays down.
        button.OnRelease();
        Lift();
        Touch(0, 0, 0);
        Assert.Equal("", Held(0.45f));
        button.Active = false;
        Assert.Equal("", Held(1));
    }

    /// <summary>
    /// A plain hold reports its start and its end. A finger that wanders 120 reports only the end,
    /// a repeating hold reports starts and no end, and 0.3 seconds are too short for either. The
    /// widget is 400 wide so that the wandering finger is still on it.
    /// </summary>
    [Theory]
    [InlineData(false, 0, 1.8f, "Began, Ended")]
    [InlineData(false, 120, 0.9f, "Ended")]
    [InlineData(true, 0, 1.8f, "Began, Began, Began")]
    [InlineData(false, 0, 0.3f, "")]
    public void A_hold_reports_once_or_repeats_and_wandering_cancels_it(
        bool repeats,
        float wander,
        float seconds,
        string expected
    )
    {
        var button = Widget<UIPressHold>(400, 400);
        button.goEvent = heard.Node;
        button.sEvent = "Began";
        button.sEndEvent = "Ended";
        button.bRepeatCall = repeats;
        Touch(0, 0, 0);
        Touch(wander, 0, 0);
        Hold(seconds, wander);
        Lift();
        Assert.Equal(expected, heard.Take());
    }

    [Fact]
    public void A_list_is_dragged_by_rows_that_can_be_held()
    {
        var list = Make<ScrollView>("List", canvas, 100, 100);
        list.Content = Make<UiRect>("Rows", list.Node, 100, 1000).Node;
        var row = Widget<UIPressHold>();
        row.Node.MoveUnder(list.Content, false);
        Touch(0, 0);
        Touch(0, 20);
        Touch(0, 60);
        Assert.True(list.IsDragged && list.Content.LocalPosition.Y > 30);
        float scrolled = list.Content.LocalPosition.Y;
        // A second finger comes, moves by 60 and leaves while the first stays where it was. The
        // list must neither jump to the second finger nor let go of the first.
        foreach (float? second in (float?[])[30, 90, null])
        {
            var hands = new InputFrame();
            hands.Fingers.Add(Input.Touch(0));
            if (second is { } y)
                hands.Fingers.Add(
                    new() { Id = 1, Position = Input.Touch(0).Position with { Y = Draw.Height / 2f + y } }
                );
            Input.Feed(hands);
            engine.Step(0.05f);
        }
        Assert.Equal((scrolled, true), (list.Content.LocalPosition.Y, list.IsDragged));
        row.Node.Active = false; // the list shows fewer rows now
        Assert.False(list.IsDragged);
        Lift();

        row.Node.Active = true;
        // A drag zone on the row keeps the drag for itself. Once it is inactive the list gets the
        // drag again, even with a second hold widget on the row.
        var zone = row.Node.Add<UIDragZone>();
        Assert.False(IsDragged());
        zone.Active = false;
        row.Node.Add<UIPressHold>();
        Assert.True(IsDragged());

        bool IsDragged()
        {
            list.Content.LocalPosition = default;
            Touch(0, 0);
            Touch(0, 20);
            // Read before the finger lifts, since the drag lasts only as long as the touch.
            bool isDragged = list.IsDragged;
            Lift();
            return isDragged;
        }
    }

    [Fact]
    public void Press_and_release_come_in_pairs()
    {
        var button = Widget<UIPresser>();
        button.goEvent = heard.Node;
        button.sPressEvent = "Began";
        button.sReleaseEvent = "Ended";
        Touch(0, 0);
        // The finger slides off the button before it lifts, and the end must still be reported
        // exactly once.
        Touch(300, 0);
        Lift();
        Assert.Equal("Began, Ended", heard.Take());
    }

    [Fact]
    public void A_scripted_press_reports_its_beginning_its_repeats_and_its_end()
    {
        var press = Widget<UIPressLua>(x: 300);
        var repeat = press.Node.Add<UIRepeatPressLua>();
        press.nodeEvent = Script("Press", "Again");
        press.sEvent = "Press";
        repeat.nodeEvent = press.nodeEvent;
        repeat.sEvent = "Again";
        Hold(1.05f, 300);
        Assert.True(press.bPressed && repeat.bPressDown);
        Lift();
        Assert.Equal(
            ["Press true", "Again true", "Again true", "Again true", "Press false", "Again false"],
            Told().Split(", ").Select(line => line.Split(' ') is var words ? $"{words[0]} {words[^1]}" : "")
        );
    }

    [Fact]
    public void A_drag_zone_reports_movement_on_its_axes()
    {
        var zone = Widget<UIDragZone>(400, 400);
        zone.goEvent = heard.Node;
        zone.vScale = new(0, 2);
        zone.sEventStart = "Began";
        zone.sEventDrag = "Went";
        zone.sEventEnd = "Ended";
        Touch(0, 0);
        // The scale of 0 removes the sideways part and 2 doubles the rest: 10 up gives 20, the
        // next 15 give 30, and together they make the 50 in vLastDragAccumulate.
        Touch(30, 10);
        Touch(30, 25);
        Lift();
        Assert.Equal("Began, Went 0 20, Went 0 30, Ended", heard.Take());
        Assert.Equal(new(0, 50), zone.vLastDragAccumulate);
        zone.Active = false;
        Touch(0, 0);
        Touch(30, 10);
        Lift();
        Assert.Equal("", heard.Take());
    }

    [Fact]
    public void The_finger_or_mouse_button_that_drags_is_found()
    {
        Assert.Equal(-1, UIInputUtils.GetCurInputDrag());
        Touch(0, 0);
        Assert.Equal(-1, UIInputUtils.GetCurInputDrag());
        // A finger counts as dragging only from its second frame on; then its number, 0, is
        // returned. With nothing found the result is -1.
        Touch(0, 0);
        Assert.Equal(0, UIInputUtils.GetCurInputDrag());
        Input.Feed(new() { Middle = true });
        engine.Step(0.05f);
        Assert.Equal(13, UIInputUtils.GetCurInputDrag()); // the middle mouse button
    }

    [Fact]
    public void A_press_ends_with_the_form_that_closes_under_the_finger()
    {
        var repeating = Widget<UIRepeatPressLua>();
        var holding = repeating.Node.Add<UIPressHold>();
        repeating.nodeEvent = holding.mNodeEvent = Script("Go");
        repeating.sEvent = holding.sEvent = "Go";
        Touch(0, 0);
        repeating.Node.Active = false;
        Lift();
        // Reading here also empties the record, so what follows shows only calls made after the
        // form is back.
        Assert.NotEqual("", Told());

        repeating.Node.Active = true;
        // Two seconds are ample for a repeat or a hold to fire if the old press had survived being
        // switched off.
        Pass(2);
        Assert.Equal("", Told());
    }
}
