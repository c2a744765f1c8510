/*
 * Checks how input, window focus and sound travel between the system and the engine, at three
 * depths. Some tests let xdotool act on a real window in a virtual screen, some push made-up SDL
 * events, and some feed a DeviceQueue directly and look at the InputFrame it fills. Whichever way
 * it enters, input shows only once frames are run, so the tests first send, then step and collect
 * what each frame shows. A virtual screen has to be started before the window that is to open on
 * it. The sound tests point SDL's disk driver at a file or a pipe instead of a sound card.
 */
using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;
using SDL;
using Vorn.Desktop;

namespace Orvel.PlayTests;

/// <summary>What passes between the system and the game: input, the focus of the window, and sound.</summary>
public class DeviceTests
{
    /// <summary>
    /// The whole input is sent before the loop runs, so the presses have to be spread over the 60
    /// frames. Each click must also keep the place where it happened, although the pointer has
    /// moved on by the time the first one is shown.
    /// </summary>
    [Fact]
    public void Clicks_and_keys_shorter_than_a_frame_count_once_each()
    {
        using VirtualScreen screen = ScreenOfItsOwn();
        using var stage = new TestWindow(hidden: false);
        stage.Step();

        // All of it happens between two frames. The window lies in the middle of the virtual screen.
        FromOutside("mousemove 960 540 click --repeat 5 --delay 1 1 mousemove 1120 540 click 1");
        FromOutside("key --delay 20 j j j Escape");
        var clicks = new List<Vector2>();
        var keys = new List<Key>();
        for (int frame = 0; frame < 60; frame++)
        {
            stage.Step();
            // MouseDown tells of the frame in which the press begins, so a press that lasts
            // several frames is still added once.
            if (Input.MouseDown(0))
                clicks.Add(Input.Mouse);
            keys.AddRange(Enum.GetValues<Key>().Where(Input.Down));
        }

        // A pixel of this window is 3 of the engine's units: the last click is 160 pixels from the middle.
        Assert.Equal([.. Enumerable.Repeat(new Vector2(960, 540), 5), new(1440, 540)], clicks);
        Assert.Equal([Key.J, Key.J, Key.J, Key.Escape], keys);
        // The releases have to arrive as well: nothing may stay held when the input is used up.
        Assert.False(Input.MouseHeld(0));
        Assert.False(Input.Held(Key.J));
    }

    [Fact]
    public void A_window_narrower_than_the_game_shows_its_picture_between_bars_and_clicks_hit_their_place()
    {
        using VirtualScreen screen = ScreenOfItsOwn();
        using var stage = new TestWindow(hidden: false, 640, 720);
        // The picture keeps 480 of the 720 rows, which leaves (720 - 480) / 2 = 120 rows for each
        // bar.
        Assert.Equal((640, 480), (Draw.PixelWidth, Draw.PixelHeight));
        stage.Step();

        // The window's upper left is at 640, 180; the picture begins 120 below it.
        FromOutside("mousemove 720 420 click 1");
        // On the screen the click is at 720 - 640 = 80 from the left and 420 - 180 - 120 = 120
        // below the picture's top, so 480 - 120 = 360 above its bottom. Times 2.25 that is 180 and
        // 810.
        var clicks = new List<Vector2>();
        for (int frame = 0; frame < 30; frame++)
        {
            stage.Step();
            if (Input.MouseDown(0))
                clicks.Add(Input.Mouse);
        }

        // A pixel is 1080 / 480 units here. The click is 80 pixels from the left of the picture and 360 from its
        // bottom.
        Assert.Equal([new Vector2(180, 810)], clicks);
    }

    [Fact]
    public unsafe void A_bar_of_one_row_is_black_too()
    {
        using VirtualScreen screen = ScreenOfItsOwn();
        // One row more than the 480 that the picture takes, so there is a single row to fill with
        // black.
        using var stage = new TestWindow(hidden: false, 640, 481);
        stage.Step();
        // The window is made white first. Without this, a row that the next frame forgets could be
        // black by chance and the test would pass.
        Gl.BindFramebuffer(GlName.GL_FRAMEBUFFER, 0);
        Gl.ClearColor(1, 1, 1, 1);
        Gl.Clear(GlName.GL_COLOR_BUFFER_BIT);
        stage.Step();

        uint pixel;
        // Drawing the frame may have bound another framebuffer, so the window's own is bound again
        // before reading.
        Gl.BindFramebuffer(GlName.GL_FRAMEBUFFER, 0);
        // OpenGL counts rows from the bottom, from 0, so row 480 is the topmost of 481.
        Gl.ReadPixels(0, 480, 1, 1, GlName.GL_RGBA, GlName.GL_UNSIGNED_BYTE, &pixel);
        // The mask drops the highest byte, which is alpha here, and compares red, green and blue
        // alone.
        Assert.Equal(0u, pixel & 0xFFFFFF);
    }

    [Fact]
    public void Typed_text_reaches_the_text_box_that_has_the_focus_in_order()
    {
        using VirtualScreen screen = ScreenOfItsOwn();
        using var stage = new TestWindow(hidden: false);
        TextBox box = new Node("Box").Add<TextBox>();
        stage.Step();
        // The box gets the focus by a direct call, so this test does not depend on where a click
        // would land.
        box.OnPointerClick(new PointerEvent());
        FromOutside("mousemove 960 540");
        stage.Step();

        // Letters and Backspace have to be handled in one common order: "kilx" loses its x before
        // the n comes. If the letters were all taken first, Backspace would remove the n and leave
        // "kilx".
        FromOutside("key --delay 0 k i l x BackSpace n");
        for (int frame = 0; frame < 30; frame++)
            stage.Step();
        Assert.Equal("kiln", box.Text);
    }

    /// <summary>
    /// While there are unfinished letters, Backspace and Escape must reach neither the game nor the
    /// text. The keys come back to the game when the input method sends empty letters, or when the
    /// box loses the focus.
    /// </summary>
    [Fact]
    public void Keys_belong_to_the_input_method_while_it_turns_letters_into_words()
    {
        using VirtualScreen screen = ScreenOfItsOwn();
        using var stage = new TestWindow(hidden: false);
        var box = new Node("Box").Add<TextBox>();
        box.Label = new Node("Label", box.Node).Add<Label>();
        stage.Step();
        box.TakeFocus();
        stage.Step();

        // Nothing follows the space, so the game has seen no key, and both letters are still there
        // after Backspace.
        Assert.Equal("ni| ", Play("ni", Key.Backspace, Key.Escape));
        // Empty letters end the unfinished word, and the same Escape now reaches the game.
        Assert.Equal("| Escape", Play("", Key.Escape));
        Play("hao");
        box.Node.Active = false; // the letters go with the focus, and so does the hold on the keys
        stage.Step();
        box.Node.Active = true;
        box.TakeFocus();
        // Null sends no event about letters, so it must have been the loss of the focus that gave
        // the keys back.
        Assert.Equal("| Escape", Play(null, Key.Escape));

        // What the box shows, and the keys that the game sees.
        string Play(string? letters, params Key[] keys)
        {
            if (letters != null)
                PushLetters(letters, 0, letters.Length);
            // Press and release go in together, before any frame is run.
            foreach (Key key in keys)
            foreach (bool isDown in (bool[])[true, false])
                PushKey(key, isDown);
            var seen = new List<Key>();
            // Several frames are run because the keys pushed above may be shown one after the
            // other.
            for (int frame = 0; frame < 6; frame++)
            {
                stage.Step();
                seen.AddRange(Enum.GetValues<Key>().Where(Input.Down));
            }
            return $"{box.Label.Text} {string.Join(' ', seen)}";
        }
    }

    /// <summary>
    /// Under Wayland, fcitx5 repeats a held key by a release and a press with the time of the first press, and an event
    /// without letters between them.
    /// </summary>
    [Fact]
    public void A_key_that_an_input_method_repeats_stays_held_and_quick_presses_still_count()
    {
        const int Long = 100;
        using var stage = new TestWindow();
        TextBox box = new Node("Box").Add<TextBox>();
        stage.Step();
        box.TakeFocus();

        // Gives the reference: the same long press without any interference, against which the
        // repeated one is compared frame by frame.
        List<int> plain = Hold(repeats: false);
        // At least 10 characters must be gone, so the held key did repeat, and at least 1 must be
        // left. An emptied box would make the two runs look alike whatever happened.
        Assert.InRange(plain[^1], 1, Long - 10);
        // The lists also cover the frames after the release, so a key that got stuck through the
        // repeats would show as well.
        Assert.Equal(plain, Hold(repeats: true));

        box.Text = "12345";
        // Here the times are the same too, but no event about letters stands between release and
        // press. These are therefore two real presses, and "12345" loses two characters.
        foreach (bool isDown in (bool[])[true, false, true, false])
            PushKey(Key.Backspace, isDown, 1); // some programs give the same time to all keys
        for (int frame = 0; frame < 6; frame++)
            stage.Step();
        Assert.Equal("123", box.Text);

        // The text's length after each frame. The key is released after 70 of them.
        List<int> Hold(bool repeats)
        {
            box.Text = new string('1', Long);
            PushKey(Key.Backspace, true, 1);
            var lengths = new List<int>();
            for (int frame = 1; frame <= 120; frame++)
            {
                stage.Step();
                lengths.Add(box.Text.Length);
                // The time 2 differs from that of the press, which marks this as a real release.
                // It is pushed after the step, so frame 71 is the first that can see it.
                if (frame == 70)
                    PushKey(Key.Backspace, false, 2);
                if (frame == 35)
                    Thread.Sleep(30); // frames may be quick here, and a key that is held so briefly is not repeated
                // Two repeats fall between one frame and the next, after frames 36 to 68. They end
                // before the real release at 70, and each leaves the key down.
                for (int repeat = 0; repeats && frame is > 35 and < 69 && repeat < 2; repeat++)
                {
                    PushKey(Key.Backspace, false, 1);
                    PushLetters("", 0, 0);
                    PushKey(Key.Backspace, true, 1);
                }
            }
            return lengths;
        }
    }

    /// <summary>The place and length in the event, in characters, and where the caret then is.</summary>
    [Theory]
    [InlineData(0, 6, "ni hao|")] // fcitx5 tells the caret's place by the length
    [InlineData(0, 5, "ni ha|o")]
    [InlineData(3, 0, "ni |hao")]
    [InlineData(0, 0, "|ni hao")]
    [InlineData(3, -1, "ni |hao")]
    [InlineData(-1, -1, "ni hao|")] // not told
    [InlineData(9, 9, "ni hao|")]
    [InlineData(1, 0, "\U00020BB7| hao")] // one character, but two chars
    public void The_caret_stands_where_the_input_method_has_it(int start, int length, string shown)
    {
        // The bar in the expected text marks the caret. The place counts from the start of the
        // unfinished letters, not of the whole text, so the "ab" already in the box must not shift
        // it.
        using var stage = new TestWindow();
        TextBox box = new Node("Box").Add<TextBox>();
        box.Label = new Node("Label", box.Node).Add<Label>();
        stage.Step();
        box.Text = "ab";
        box.TakeFocus();
        stage.Step();
        // The caret belongs at start + length, so 0 and 5 put it before the o. A negative length
        // counts as 0, and a negative start or a place beyond the end puts the caret at the end.
        // Characters outside the basic plane take two chars, so a place of 1 can mean index 2.
        PushLetters(shown.Replace("|", ""), start, length);
        stage.Step();
        Assert.Equal("ab" + shown, box.Label.Text);
    }

    /// <summary>
    /// Reads back from SDL the area that the engine has told it, beside which the system shows the
    /// input method's words.
    /// </summary>
    [Fact]
    public unsafe void The_words_of_the_input_method_stand_by_the_text_box_that_is_typed_into()
    {
        using VirtualScreen screen = ScreenOfItsOwn();
        using var stage = new TestWindow(hidden: false);
        (ScrollView list, _) = stage.ListOfButtons();
        Node row = list.Content!.Child(5);
        list.Node.Add<Canvas>(); // like each screen of the game, within the canvas that has the camera
        TextBox box = row.Add<TextBox>();
        stage.Step();
        box.TakeFocus();
        // The area is read only after a frame has run with the focus in the box.
        stage.Step();

        SDL_Rect area;
        int count;
        // SDL hands out a list that the caller has to free; the window itself is not freed with
        // it.
        SDL_Window** windows = SDL3.SDL_GetWindows(&count);
        Assert.True(SDL3.SDL_GetTextInputArea(windows[0], &area, null));
        SDL3.SDL_free(windows);
        // In units the box is 333 * 3 = 999 wide and 66 * 3 = 198 high. The nested canvas must not
        // change this conversion.
        Assert.Equal((153, 146, 333, 66), (area.x, area.y, area.w, area.h)); // a pixel is 3 units
    }

    [Fact]
    public void The_game_pauses_while_another_window_has_the_focus()
    {
        const string Own = "search --name ^Vorn$ windowfocus";
        const string Other = "search --maxdepth 0 --name \"\" windowfocus"; // the screen's background
        using VirtualScreen screen = ScreenOfItsOwn();
        using var stage = new TestWindow(hidden: false);
        var told = new List<string>();
        Engine.Paused += paused => told.Add(paused ? "paused" : "back");
        var orders = new Queue<string>([Other, Own]);
        using var loop = new Loop(Engine.Current!, stage.Window);
        loop.AfterFrame = () =>
        {
            // One order is given at every 20th frame, so the change of focus has time to arrive
            // before the next order or the end.
            if (Clock.Frame % 20 != 0)
                return;
            if (orders.TryDequeue(out string? order))
            {
                // Noted before the order is carried out, so that "other" stands before the
                // "paused" that it causes.
                told.Add(order == Own ? "own" : "other");
                FromOutside(order);
            }
            else
                loop.Stop();
        };
        loop.Run();
        Assert.Equal(["other", "paused", "own", "back"], told);
    }

    /// <summary>
    /// Each call of Seen changes the background and runs a few frames; the colour read afterwards
    /// tells whether any of them was drawn.
    /// </summary>
    [Fact]
    public void A_minimised_game_draws_nothing_until_it_is_back_unless_it_plays_by_itself()
    {
        const int Red = 0xFF0000;
        const int Green = 0x00FF00;
        using VirtualScreen screen = ScreenOfItsOwn();
        using var stage = new TestWindow(hidden: false);
        // All calls of Seen read into this one texture.
        var picture = new Texture(
            TestWindow.Width,
            TestWindow.Height,
            new byte[TestWindow.Width * TestWindow.Height * 4]
        );
        (bool, int) Seen(Color color, float delta = 0)
        {
            stage.Camera.Background = color;
            // The loop ends by the frame count, which has to go on while the window is minimised,
            // or the loop would not stop.
            int end = Clock.Frame + 5;
            using var loop = new Loop(Engine.Current!, stage.Window) { FixedDelta = delta };
            loop.AfterFrame = () =>
            {
                if (Clock.Frame >= end)
                    loop.Stop();
            };
            loop.Run();
            Draw.Read(null, picture);
            return (stage.Window.IsMinimized, TestWindow.At(picture, 0, 0));
        }

        Assert.Equal((false, Red), Seen(new Color(1, 0, 0)));
        FromOutside("search --name ^Vorn$ windowunmap");
        // The background is still red, so this colour alone proves little. The call gives the
        // window time to become minimised.
        Assert.Equal((true, Red), Seen(new Color(1, 0, 0)));
        // Green is asked for and red remains: nothing was drawn.
        Assert.Equal((true, Red), Seen(new Color(0, 1, 0)));
        // With a fixed step the loop draws even while minimised, so green appears.
        Assert.Equal((true, Green), Seen(new Color(0, 1, 0), 0.01f));
        FromOutside("search --name ^Vorn$ windowmap");
        Assert.Equal((false, Red), Seen(new Color(1, 0, 0)));
    }

    /// <summary>
    /// The events that the system sends, in order, and whether the last press then counts in the game.
    /// </summary>
    [Theory]
    [InlineData("press", true)]
    [InlineData("gained press", true)] // the window has just opened
    [InlineData("lost gained press", false)]
    [InlineData("lost press gained", false)]
    [InlineData("lost gained press release press", true)]
    [InlineData("lost press release press", true)] // nothing gives the focus back
    [InlineData("lost gained wait press", true)]
    [InlineData("lost gained finger", true)]
    public unsafe void A_click_that_gives_the_window_the_focus_back_does_not_count_in_the_game(string told, bool counts)
    {
        // The press that brings the focus back is swallowed, whether it comes just before or just
        // after the gain. What limits this is shown by the cases: an earlier loss is needed, the
        // next press counts again, so does one after half a second, and a finger is not affected.
        using var stage = new TestWindow();
        stage.Step();
        ulong now = SDL3.SDL_GetTicksNS();
        foreach (string word in told.Split(' '))
        {
            // The time is only written into the events, in nanoseconds: 10 ms for each word, 500
            // ms for "wait". The test itself does not wait.
            now += word == "wait" ? 500_000_000u : 10_000_000u;
            var happened = new SDL_Event();
            // SDL_Event is a union whose kinds share their first fields, so this sets the time for
            // focus, button and finger events alike.
            happened.common.timestamp = now;
            happened.type = (uint)(
                word switch
                {
                    "gained" => SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED,
                    "lost" => SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST,
                    "press" => SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN,
                    "release" => SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP,
                    "finger" => SDL_EventType.SDL_EVENT_FINGER_DOWN,
                    _ => SDL_EventType.SDL_EVENT_USER,
                }
            );
            // The word "wait" still pushes an event, but one of the user kind, which carries no
            // button and no finger.
            if (word is "press" or "release")
            {
                happened.button.button = (byte)SDLButton.SDL_BUTTON_LEFT;
                happened.button.down = word == "press";
            }
            SDL3.SDL_PushEvent(&happened);
        }
        for (int frame = 0; frame < 3; frame++)
            stage.Step();
        // No case releases its last press, so a press that counted is still held here. A finger
        // shows in the touch count instead.
        Assert.Equal(counts, Input.MouseHeld(0) || Input.TouchCount > 0);
    }

    /// <summary>
    /// The system's numbers 71, 72 and 73 become small ones. Finger 73 gets the 1 that finger 72
    /// has given back, while finger 71 keeps its 0 throughout.
    /// </summary>
    [Fact]
    public void Fingers_keep_their_numbers_and_a_short_tap_is_seen_while_another_finger_stays()
    {
        var queue = new DeviceQueue();
        queue.Add(new(DeviceEventKind.FingerDown, 71, new(1, 1)));
        queue.Add(new(DeviceEventKind.FingerDown, 72, new(5, 5)));
        queue.Add(new(DeviceEventKind.FingerUp, 72, new(5, 5)));
        queue.Add(new(DeviceEventKind.FingerMove, 71, new(2, 1)));
        queue.Add(new(DeviceEventKind.FingerDown, 73, new(6, 5)));

        var frame = new InputFrame();
        var seen = new List<string>();
        // All five events wait from the start. The second frame shows the tap of 72 and the third
        // its release; only then may 73 take the number. The move of 71 stands behind that
        // release, so it too shows in the fourth frame.
        for (int i = 0; i < 4; i++)
        {
            queue.NextFrame(frame);
            seen.Add(string.Join(' ', frame.Fingers.Select(finger => $"{finger.Id}@{finger.Position.X}")));
        }

        Assert.Equal(["0@1", "0@1 1@5", "0@1", "0@2 1@6"], seen);
    }

    /// <summary>
    /// A flick must show its end while still pressed, or a game that measures the way would see
    /// none. The way between may be skipped.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_quick_flick_is_seen_where_it_ended_before_its_release(bool byFinger)
    {
        var (down, move, up) = Press(byFinger);
        var queue = new DeviceQueue();
        queue.Add(new(down, 0, new(10, 0)));
        foreach (float x in (float[])[50, 120])
            queue.Add(new(move, 0, new(x, 0)));
        queue.Add(new(up, 0, new(120, 0)));
        queue.Add(new(down, 0, new(30, 0)));
        queue.Add(new(move, 0, new(32, 0))); // no hand is quite still
        queue.Add(new(up, 0, new(32, 0)));

        var frame = new InputFrame();
        var seen = new List<float?>();
        for (int i = 0; i < 5; i++)
        {
            queue.NextFrame(frame);
            seen.Add(PressedAt(frame));
        }
        // The first press shows at 10, then at 120 without a stop at 50, then its release. The
        // second slips by just 2 units, which is not worth a frame: its release follows 30
        // directly.
        Assert.Equal([10, 120, null, 30, null], seen);
    }

    /// <summary>
    /// Here the frames keep up with the input, but the last move and the release fall into the same
    /// one.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_last_units_of_a_flick_are_seen_before_its_release(bool byFinger)
    {
        var (down, move, up) = Press(byFinger);
        DeviceEvent[][] frames =
        [
            [new(down, 0, new(10, 0))],
            [new(move, 0, new(80, 0))],
            [new(move, 0, new(90, 0)), new(up, 0, new(90, 0))],
            [],
        ];
        var queue = new DeviceQueue();
        var frame = new InputFrame();
        var seen = new List<float?>();
        foreach (DeviceEvent[] events in frames)
        {
            foreach (DeviceEvent happened in events)
                queue.Add(happened);
            queue.NextFrame(frame);
            seen.Add(PressedAt(frame));
        }
        // The third frame shows 90 still pressed and holds the release back. The fourth brings no
        // new event and delivers it.
        Assert.Equal([10, 80, 90, null], seen);
    }

    /// <summary>Eight taps a second that slip by 6 units, while another finger steers.</summary>
    [Theory]
    [InlineData(true, 50)]
    [InlineData(false, 50)]
    [InlineData(true, 80)] // frames too slow to show all taps
    public void Quick_taps_that_slip_a_little_do_not_delay_later_input(bool byFinger, int frameTime)
    {
        // Ten seconds hold 80 taps, and a tap needs one frame to show its press and one its
        // release, so 160 frames. At 50 ms there are 200, enough unless each slip takes a third
        // frame (240). At 80 ms there are 125, so some taps have to be dropped or the queue would
        // grow.
        var (down, move, up) = Press(byFinger);
        var queue = new DeviceQueue();
        var frame = new InputFrame();
        queue.Add(new(DeviceEventKind.FingerDown, 1, new(300, 300)));
        for (int time = 0; time < 10_000; time += 5)
        {
            // The other finger moves at every step of 5 ms, so its moves lie between the events of
            // each tap.
            queue.Add(new(DeviceEventKind.FingerMove, 1, new(300 + time % 100, 300)));
            if (time % 125 == 0)
                queue.Add(new(down, 0, new(1600, 200)));
            if (time % 125 == 30)
                queue.Add(new(move, 0, new(1606, 200)));
            if (time % 125 == 60)
                queue.Add(new(up, 0, new(1606, 200)));
            if (time % frameTime == 0)
                queue.NextFrame(frame);
        }

        // The key goes in behind whatever is still waiting, so the number of frames until it shows
        // measures the backlog.
        queue.Add(new(DeviceEventKind.KeyDown, (long)Key.Space));
        int late = 0;
        while (!frame.Keys.Contains(Key.Space))
        {
            queue.NextFrame(frame);
            late++;
        }
        Assert.InRange(late, 1, 5);
    }

    /// <summary>
    /// Lets one test run for finger and mouse alike; the callers pass 0 as the number for both.
    /// </summary>
    static (DeviceEventKind Down, DeviceEventKind Move, DeviceEventKind Up) Press(bool byFinger) =>
        byFinger
            ? (DeviceEventKind.FingerDown, DeviceEventKind.FingerMove, DeviceEventKind.FingerUp)
            : (DeviceEventKind.ButtonDown, DeviceEventKind.MouseMove, DeviceEventKind.ButtonUp);

    /// <summary>The x of the mouse while its left button is held, or of the only finger. Null without both.</summary>
    static float? PressedAt(InputFrame frame)
    {
        // The pattern matches exactly one finger, so two fingers at once give null, as none does.
        float? finger = frame.Fingers is [var only] ? only.Position.X : null;
        return frame.Left ? frame.Mouse.X : finger;
    }

    [Fact]
    public void A_quick_swipe_over_a_list_scrolls_it_and_clicks_no_row()
    {
        // Press, moves and release are all pushed before the next frame. If the way between were
        // lost, this would look like a tap and click a row.
        using var stage = new TestWindow();
        (ScrollView list, List<string> clicked) = stage.ListOfButtons();
        stage.Step();
        Push(SDL_EventType.SDL_EVENT_FINGER_DOWN, 0.5f, 0.5f);
        Push(SDL_EventType.SDL_EVENT_FINGER_MOTION, 0.5f, 0.45f);
        Push(SDL_EventType.SDL_EVENT_FINGER_MOTION, 0.5f, 0.4f);
        Push(SDL_EventType.SDL_EVENT_FINGER_UP, 0.5f, 0.4f);
        for (int frame = 0; frame < 5; frame++)
            stage.Step();
        Assert.Empty(clicked);
        // The finger went up by a tenth of the window's height, and the content follows it
        // upwards.
        Assert.True(list.Content!.LocalPosition.Y > 50);
    }

    /// <summary>
    /// A cancelled finger has to vanish like a lifted one, but without the click that lifting
    /// causes.
    /// </summary>
    [Theory]
    [InlineData(SDL_EventType.SDL_EVENT_FINGER_UP, 1)]
    [InlineData(SDL_EventType.SDL_EVENT_FINGER_CANCELED, 0)] // by a gesture of the desktop
    public void A_finger_that_the_system_takes_back_clicks_nothing(SDL_EventType end, int clicks)
    {
        using var stage = new TestWindow();
        (_, List<string> clicked) = stage.ListOfButtons();
        stage.Step();
        Push(SDL_EventType.SDL_EVENT_FINGER_DOWN, 0.5f, 0.5f);
        Push(end, 0.5f, 0.5f);
        for (int frame = 0; frame < 4; frame++)
            stage.Step();
        Assert.Equal((clicks, 0), (clicked.Count, Input.TouchCount));

        // A whole tap afterwards must click once in both cases, so the cancelled touch may leave
        // nothing behind that blocks the next one.
        Push(SDL_EventType.SDL_EVENT_FINGER_DOWN, 0.5f, 0.5f);
        Push(SDL_EventType.SDL_EVENT_FINGER_UP, 0.5f, 0.5f);
        for (int frame = 0; frame < 3; frame++)
            stage.Step();
        Assert.Equal(clicks + 1, clicked.Count);
    }

    /// <summary>
    /// A word is a tap of that key. A number is a click at that x, and with "t" a touch there. "10>90" is a drag, "+K"
    /// only presses the key, and "-K" releases it. Each "|" is a frame.
    /// </summary>
    [Theory]
    [InlineData("J J J | | | J J Space", "J J J Space")]
    [InlineData("J J J | | J", "J J J J")] // no tap has waited for long yet
    [InlineData("J J J J +K | | | | -K", "J J J J K")] // K has waited for long, but there is no earlier tap of K
    [InlineData("J J J | | | J +J", "J J J +J")]
    [InlineData("Delete Delete Delete | | | Delete", "Delete Delete Delete Delete")]
    [InlineData("+Control V V V | | | V -Control", "Control V V V V")]
    [InlineData("10 10 10 | | | 12 10 50", "10 10 10 50")]
    [InlineData("10 10 10 50 | | | 10", "10 10 10 50 10")]
    [InlineData("10 10 10 | | | 10>90", "10 10 10 10")]
    [InlineData("t10 t10 t10 | | | t10 t50", "t10 t10 t10 t50")]
    public void Repeated_taps_that_pile_up_over_slow_frames_do_not_delay_later_input(string done, string seen)
    {
        // Taps that have waited long are dropped if they repeat an earlier one: five of J show as
        // three, and Space follows soon. Places as close as 10 and 12 count as the same, while
        // another key, a click further off, a drag or a key that stays down is kept.
        var queue = new DeviceQueue();
        var frame = new InputFrame();
        var presses = new List<string>();
        List<string> held = [];
        int touches = 0;
        // The 20 added frames empty the queue, so that presses still waiting are seen too.
        foreach (string word in done.Split(' ').Concat(Enumerable.Repeat("|", 20)))
        {
            if (word != "|")
            {
                Do(word);
                continue;
            }
            queue.NextFrame(frame);
            List<string> before = held;
            held = [.. frame.Keys.Select(key => $"{key}"), .. frame.Fingers.Select(finger => $"t{finger.Position.X}")];
            if (frame.Left)
                held.Add($"{frame.Mouse.X}");
            // Only what was not held in the frame before is a new press, so a tap needs a frame
            // without it before the next one can be counted.
            presses.AddRange(held.Except(before));
        }

        // What is still held at the end gets a plus, which tells "J J J +J" from four finished
        // taps.
        if (held is [string last])
            presses[^1] = "+" + last;
        Assert.Equal(seen, string.Join(' ', presses));

        void Do(string word)
        {
            // "t10" becomes the one place 10, and "10>90" becomes 10 and 90. With a single place
            // the first is also the last, so press and release fall on the same spot.
            string[] places = word.TrimStart('t').Split('>');
            if (float.TryParse(places[0], out float from))
            {
                bool isTouch = word[0] == 't';
                // Each touch gets a number of its own, while clicks all use the left button.
                int which = isTouch ? ++touches : DeviceEvent.LeftButton;
                queue.Add(new(isTouch ? DeviceEventKind.FingerDown : DeviceEventKind.ButtonDown, which, new(from, 0)));
                float to = float.Parse(places[^1]);
                queue.Add(new(isTouch ? DeviceEventKind.FingerUp : DeviceEventKind.ButtonUp, which, new(to, 0)));
                return;
            }
            long key = (long)Enum.Parse<Key>(word.Trim('+', '-'));
            // A plain word passes both tests and so gives a press and a release; a sign in front
            // leaves one of them out.
            if (word[0] != '-')
                queue.Add(new(DeviceEventKind.KeyDown, key));
            if (word[0] != '+')
                queue.Add(new(DeviceEventKind.KeyUp, key));
        }
    }

    [Fact]
    public void Moves_of_the_mouse_allocate_nothing()
    {
        var queue = new DeviceQueue();
        var frame = new InputFrame();
        // Counts the bytes of this thread alone, so tests that run beside it do not disturb the
        // result.
        long FrameWithMoves()
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            for (int i = 0; i < 100; i++)
                queue.Add(new(DeviceEventKind.MouseMove, At: new(i, i)));
            queue.NextFrame(frame);
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }
        // The smallest of eight rounds has to be 0. Early rounds may still allocate, for instance
        // while a buffer grows to its size.
        Assert.Equal(0, Enumerable.Range(0, 8).Min(_ => FrameWithMoves()));
    }

    [Fact]
    public void Sound_reaches_a_device_that_comes_late_and_without_one_the_game_goes_on()
    {
        DirectoryInfo folder = Directory.CreateTempSubdirectory();
        // The folder "card" does not exist yet, so the file cannot be created: to the engine this
        // is a missing device.
        string file = Path.Combine(folder.FullName, "card", "sound");
        IReportSink before = Report.Sink;
        var log = new LogLines();
        Report.Sink = log;
        try
        {
            // The window library's "disk" device writes what it is given to a file.
            SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DISK_OUTPUT_FILE, file);
            SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DRIVER, "disk");
            using (var device = new SoundDevice())
            {
                // Both commands are taken while no device can be opened. The tone found in the
                // file later shows that they were kept.
                device.Take(new SoundCommand(1, SoundAction.Loop, null, 1));
                device.Take(new SoundCommand(1, SoundAction.Play, MixerTests.Tone(), 0));
                // The folder may be created only after the first failure has been reported, or
                // there would be nothing late about the device. After 10 seconds the wait ends
                // anyway and the checks below decide.
                SpinWait.SpinUntil(() => log.Warnings.Count > 0, 10_000);
                Directory.CreateDirectory(Path.GetDirectoryName(file)!);
                SpinWait.SpinUntil(() => File.Exists(file) && Loudest(file) > 0.4f, 10_000);
            }

            Assert.InRange(Loudest(file), 0.4f, 0.6f);
            // Exactly one warning is allowed, however often the device is tried.
            Assert.Equal(["There is no sound device: the game is silent."], log.Warnings);
        }
        finally
        {
            // The sink is shared by the whole program, so it is put back even if a check fails.
            Report.Sink = before;
            SDL3.SDL_Quit();
            folder.Delete(true);
        }
    }

    [Fact]
    public void A_sound_server_that_hangs_holds_up_neither_the_start_nor_the_end()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "Windows has no pipe that looks like a file.");
        DirectoryInfo folder = Directory.CreateTempSubdirectory();
        string pipe = Path.Combine(folder.FullName, "sound");
        OtherProgram.Run(new ProcessStartInfo("mkfifo", pipe), TimeSpan.FromMinutes(1));

        // A program that opens a pipe to write waits until another one reads it.
        SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DISK_OUTPUT_FILE, pipe);
        SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DRIVER, "disk");
        SoundDevice? device = null;
        // Start and end run on a thread of their own, so that a hang stops that thread and not the
        // test.
        var game = new Thread(() =>
        {
            device = new SoundDevice();
            device.Dispose();
        });
        game.Start();
        // The result is kept and checked on the last line, so that the pipe, the thread and the
        // folder are cleared away even if the time ran out.
        bool ended = game.Join(20_000);

        // Opening the pipe to read lets the waiting writer go on. Reading to the end then keeps it
        // from blocking on a full pipe.
        using (var reader = new FileStream(pipe, FileMode.Open, FileAccess.Read, FileShare.ReadWrite))
            reader.CopyTo(Stream.Null);
        game.Join();
        // The thread has ended, so the field it set can be relied on here.
        device!.Dispose();
        SDL3.SDL_Quit();
        folder.Delete(true);
        Assert.True(ended);
    }

    /// <summary>Has the system tell of a finger, at a place counted from the window's upper left, from 0 to 1.</summary>
    static unsafe void Push(SDL_EventType type, float x, float y)
    {
        // The finger's number stays 0, so successive calls speak of the same finger. SDL copies
        // the event, which may therefore live on the stack.
        var happened = new SDL_Event();
        happened.type = (uint)type;
        happened.tfinger.x = x;
        happened.tfinger.y = y;
        SDL3.SDL_PushEvent(&happened);
    }

    /// <param name="key">Backspace or Escape.</param>
    /// <param name="isDown">Whether it goes down, or up.</param>
    /// <param name="time">In nanoseconds; 0 for now.</param>
    static unsafe void PushKey(Key key, bool isDown, ulong time = 0)
    {
        var happened = new SDL_Event();
        happened.type = (uint)(isDown ? SDL_EventType.SDL_EVENT_KEY_DOWN : SDL_EventType.SDL_EVENT_KEY_UP);
        happened.key.timestamp = time;
        happened.key.down = isDown;
        // Any key but Escape is sent as Backspace, so another key needs a case of its own here.
        happened.key.scancode =
            key == Key.Escape ? SDL_Scancode.SDL_SCANCODE_ESCAPE : SDL_Scancode.SDL_SCANCODE_BACKSPACE;
        SDL3.SDL_PushEvent(&happened);
    }

    /// <summary>Has the input method tell of letters that are no words yet.</summary>
    static unsafe void PushLetters(string letters, int start, int length)
    {
        var happened = new SDL_Event();
        happened.type = (uint)SDL_EventType.SDL_EVENT_TEXT_EDITING;
        // The event carries just a pointer, and it is read after this method has returned. The
        // letters therefore lie in unmanaged memory, which the garbage collector neither moves nor
        // frees.
        happened.edit.text = (byte*)Marshal.StringToCoTaskMemUTF8(letters);
        happened.edit.start = start;
        happened.edit.length = length;
        SDL3.SDL_PushEvent(&happened);
    }

    /// <summary>
    /// Takes the file as raw 32-bit float samples and gives the highest one, or 0 for an empty
    /// file. Bytes at the end that do not fill a sample are ignored: 10 bytes give two samples.
    /// </summary>
    static float Loudest(string file)
    {
        // The device may still be writing, so the file is opened in a way that allows others to
        // write.
        using var stream = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        var bytes = new MemoryStream();
        stream.CopyTo(bytes);
        return MemoryMarshal.Cast<byte, float>(bytes.ToArray().AsSpan()).ToArray().DefaultIfEmpty().Max();
    }

    /// <summary>Starts a virtual screen, so that nothing is pressed on the user's own.</summary>
    static VirtualScreen ScreenOfItsOwn()
    {
        // On systems other than Linux there is no such screen, and the tests that ask for one are
        // skipped.
        VirtualScreen? screen = OperatingSystem.IsLinux() ? VirtualScreen.Start() : null;
        Assert.SkipWhen(screen == null, "There is no Xvfb whose keys and mouse could be used.");
        return screen;
    }

    /// <summary>
    /// Returns when xdotool has finished, so its input has been sent before the caller runs the
    /// next frame. An exit code other than 0 fails the test, while a missing program, which shows
    /// as a Win32Exception at the start, skips it.
    /// </summary>
    static void FromOutside(string order)
    {
        try
        {
            Assert.Equal(0, OtherProgram.Run(new ProcessStartInfo("xdotool", order), TimeSpan.FromMinutes(1)).Code);
        }
        catch (Win32Exception)
        {
            Assert.Skip("There is no xdotool to press keys and the mouse from outside.");
        }
    }
}
