using SDL;
using static SDL.SDL_EventType;
using static SDL.SDL3;
using static Vorn.Desktop.DeviceEventKind;

namespace Vorn.Desktop;

/// <summary>Reads mouse, fingers, keys and typed text from the system's events.</summary>
sealed unsafe class Devices(GlWindow window)
{
    /// <summary>The picture's height in the engine's units.</summary>
    internal const float ScreenUnits = 1080;

    /// <summary>
    /// A mouse press less than this many nanoseconds after the window got the focus back counts as the click that
    /// brought it back. A slow frame may lie between the two. A player who comes back by the keyboard does not click so
    /// soon.
    /// </summary>
    const ulong ReturnTime = 200_000_000;

    /// <summary>
    /// A release less than this many nanoseconds after a press ends a tap, and is no repeat of a held key. Some
    /// programs that press keys give the same time to all of them.
    /// </summary>
    const ulong TapTime = 20_000_000;

    readonly DeviceQueue queue = new();
    readonly Vector3[] corners = new Vector3[4];
    TextBox? typingInto;

    /// <summary>
    /// Whether the input method has letters that are no words yet. While it has some, all keys that go down are meant
    /// for it, and not for the game.
    /// </summary>
    bool isComposing;

    /// <summary>
    /// A mouse press before this time only brings the player back to the window, and the game does not see it. The
    /// focus may come before the press or after it.
    /// </summary>
    ulong returnsUntil;

    /// <summary>When the last press of a key was read.</summary>
    ulong pressedAt;

    public bool CloseAsked { get; private set; }

    public void Read(InputFrame into)
    {
        Gather();
        queue.NextFrame(into);
    }

    /// <summary>Takes the system's new events, and keeps them until frames read them.</summary>
    public void Gather()
    {
        FollowFocus();
        SDL_Event happened;
        while (SDL_PollEvent(&happened))
            Take(happened);
    }

    void Take(in SDL_Event e)
    {
        switch (e.Type)
        {
            case SDL_EVENT_KEY_DOWN when isComposing:
            case SDL_EVENT_KEY_UP when SkipRepeat(e.key):
                break;
            case SDL_EVENT_KEY_DOWN or SDL_EVENT_KEY_UP when !e.key.repeat && KeyMap.Of(e.key.scancode) != Key.None:
                if (e.key.down)
                    pressedAt = SDL_GetTicksNS();
                queue.Add(new(e.key.down ? KeyDown : KeyUp, (long)KeyMap.Of(e.key.scancode)));
                break;
            case SDL_EVENT_TEXT_INPUT:
                queue.Add(new(Text, Text: e.text.GetText() ?? ""));
                break;
            case SDL_EVENT_TEXT_EDITING:
                string letters = e.edit.GetText() ?? "";
                Compose(letters, CaretIn(letters, e.edit.start, e.edit.length));
                break;
            case SDL_EVENT_WINDOW_FOCUS_LOST:
                Compose("");
                returnsUntil = ulong.MaxValue;
                break;
            case SDL_EVENT_WINDOW_FOCUS_GAINED when returnsUntil > 0:
                returnsUntil = e.window.timestamp + ReturnTime;
                break;
            case SDL_EVENT_MOUSE_BUTTON_DOWN when e.button.timestamp < returnsUntil:
                returnsUntil = 0; // only one press is dropped, even if the window does not get the focus with it
                break;
            case SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EVENT_MOUSE_BUTTON_UP when ButtonOf(e.button.Button) is { } button:
                queue.Add(new(e.button.down ? ButtonDown : ButtonUp, button, ToEngine(new(e.button.x, e.button.y))));
                break;
            case SDL_EVENT_MOUSE_MOTION:
                queue.Add(new(MouseMove, At: ToEngine(new(e.motion.x, e.motion.y))));
                break;
            case SDL_EVENT_MOUSE_WHEEL:
                queue.Add(new(Wheel, At: new(0, e.wheel.y)));
                break;
            case SDL_EVENT_FINGER_DOWN:
                TakeFinger(FingerDown, e.tfinger);
                break;
            case SDL_EVENT_FINGER_MOTION:
                TakeFinger(FingerMove, e.tfinger);
                break;
            case SDL_EVENT_FINGER_UP:
                TakeFinger(FingerUp, e.tfinger);
                break;
            case SDL_EVENT_FINGER_CANCELED:
                TakeFinger(FingerCancel, e.tfinger);
                break;
            case SDL_EVENT_WINDOW_RESIZED or SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED or SDL_EVENT_WINDOW_DISPLAY_CHANGED:
                window.Measure();
                break;
            case SDL_EVENT_QUIT:
                CloseAsked = true;
                break;
        }
    }

    /// <summary>
    /// Whether the key is still held. Under Wayland, an input method repeats a held key as a release and a press, both
    /// with the time of the first press, and perhaps with other events between them. Skips that press, too.
    /// </summary>
    bool SkipRepeat(in SDL_KeyboardEvent release)
    {
        const uint Press = (uint)SDL_EVENT_KEY_DOWN;
        SDL_Event next;
        return SDL_GetTicksNS() - pressedAt > TapTime
            && SDL_PeepEvents(&next, 1, SDL_EventAction.SDL_PEEKEVENT, Press, Press) == 1
            && next.key.scancode == release.scancode
            && next.key.timestamp == release.timestamp
            && SDL_PeepEvents(&next, 1, SDL_EventAction.SDL_GETEVENT, Press, Press) == 1;
    }

    void Compose(string letters, int caret = 0)
    {
        isComposing = letters != "";
        queue.Add(new(Composing, caret, Text: letters));
    }

    /// <summary>
    /// The caret's index among letters that are no words yet. The caret stands at the end of the part that the event
    /// names, and behind all letters if it names none. An event counts in characters, of which some are two chars long.
    /// </summary>
    static int CaretIn(string letters, int start, int length)
    {
        if (start < 0)
            return letters.Length;

        int caret = 0;
        for (int left = start + Math.Max(0, length); left > 0 && caret < letters.Length; left--)
            caret += char.IsSurrogatePair(letters, caret) ? 2 : 1;
        return caret;
    }

    void TakeFinger(DeviceEventKind kind, in SDL_TouchFingerEvent finger)
    {
        // Fingers on a touch pad move the mouse; they have no place in the window.
        if (
            SDL_GetTouchDeviceType(finger.touchID)
            is SDL_TouchDeviceType.SDL_TOUCH_DEVICE_INDIRECT_ABSOLUTE
                or SDL_TouchDeviceType.SDL_TOUCH_DEVICE_INDIRECT_RELATIVE
        )
            return;

        queue.Add(new(kind, (long)finger.fingerID, ToEngine(new Vector2(finger.x, finger.y) * window.Size)));
    }

    /// <summary>
    /// Turns the system's input method on while a text box has the focus, and off afterwards: it would swallow the keys
    /// of the game. A hidden window does neither, as the user may be typing into another window.
    /// </summary>
    void FollowFocus()
    {
        if (TextBox.Focused == typingInto || window.IsHidden)
            return;

        typingInto = TextBox.Focused;
        Compose("");
        if (typingInto == null)
        {
            window.StopTyping();
            return;
        }

        Vector2 upperLeft = default;
        Vector2 lowerRight = default;
        if (typingInto.Node.Get<UiRect>() is { } rect && typingInto.Node.Above<Canvas>()?.Root.Camera is { } camera)
        {
            rect.Corners(corners);
            upperLeft = ToWindow(camera.ToScreen(corners[1]));
            lowerRight = ToWindow(camera.ToScreen(corners[3]));
        }

        window.StartTyping(upperLeft, lowerRight - upperLeft);
    }

    /// <summary>The picture's lower left in the window, in pixels.</summary>
    Vector2 Corner => new(window.Viewport.X, window.Viewport.Y);

    /// <summary>
    /// Converts a position in the window, counted from its upper left, into the engine's units, counted from the
    /// picture's lower left.
    /// </summary>
    Vector2 ToEngine(Vector2 at)
    {
        Vector2 pixel = new Vector2(at.X, window.Size.Y - at.Y) * window.Density;
        return (pixel - Corner) * (ScreenUnits / window.Viewport.Height);
    }

    Vector2 ToWindow(Vector3 at)
    {
        Vector2 pixel = at.AsVector2() * (window.Viewport.Height / ScreenUnits) + Corner;
        return new Vector2(pixel.X / window.Density, window.Size.Y - pixel.Y / window.Density);
    }

    static int? ButtonOf(SDLButton button) =>
        button switch
        {
            SDLButton.SDL_BUTTON_LEFT => DeviceEvent.LeftButton,
            SDLButton.SDL_BUTTON_RIGHT => DeviceEvent.RightButton,
            SDLButton.SDL_BUTTON_MIDDLE => DeviceEvent.MiddleButton,
            _ => null,
        };
}
