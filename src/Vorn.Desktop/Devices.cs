/*
 * Fills an InputFrame from Raylib's mouse and keyboard state. Read first takes what is held down
 * at the moment, then empties Raylib's queues of pressed keys and typed characters, so that short
 * presses are not lost. Raylib's keys are translated through the static table that Map builds.
 */
using System.Text;
using Raylib_cs;

namespace Vorn.Desktop;

/// <summary>Reads mouse and keyboard. The window library reports no fingers on desktop systems; a touch screen acts as the mouse.</summary>
sealed class Devices
{
    readonly StringBuilder typed = new();

    public void Read(InputFrame into)
    {
        // Needed first: below, keys are only added, and Typed is only set if there is text.
        into.Clear();
        // Scales the window to a height of 1080 units. A height of 0 counts as 1, which avoids a
        // division by zero.
        float unit = 1080f / Math.Max(1, Raylib.GetScreenHeight());
        Vector2 at = Raylib.GetMousePosition();
        // Raylib counts y from the top, the frame from the bottom. Example: in a window 720 high
        // the unit is 1.5, so the pointer at (640, 180) becomes (960, 810).
        into.Mouse = new Vector2(at.X, Raylib.GetScreenHeight() - at.Y) * unit;
        into.Left = Raylib.IsMouseButtonDown(MouseButton.Left);
        into.Right = Raylib.IsMouseButtonDown(MouseButton.Right);
        into.Middle = Raylib.IsMouseButtonDown(MouseButton.Middle);
        into.Wheel = Raylib.GetMouseWheelMove();

        for (int i = 0; i < keys.Length; i++)
            if (Raylib.IsKeyDown(keys[i].Theirs))
                into.Keys.Add(keys[i].Ours);
        // Pressed and let go between two frames is still a press.
        for (int key = Raylib.GetKeyPressed(); key != 0; key = Raylib.GetKeyPressed())
            if (Find((KeyboardKey)key) is var ours and not Key.None)
                into.Keys.Add(ours);

        // Zero marks the end of the queue. The check comes first because the Rune constructor
        // throws on a value that is no Unicode scalar.
        for (int c = Raylib.GetCharPressed(); c != 0; c = Raylib.GetCharPressed())
            if (Rune.IsValid(c))
                typed.Append(new Rune(c));
        if (typed.Length == 0)
            return;

        into.Typed = typed.ToString();
        // The builder is reused, so without this the next text would begin with the old one.
        typed.Clear();
    }

    /// <summary>
    /// None stands for a key that the table lacks, and Read drops it.
    /// </summary>
    static Key Find(KeyboardKey theirs)
    {
        for (int i = 0; i < keys.Length; i++)
            if (keys[i].Theirs == theirs)
                return keys[i].Ours;
        return Key.None;
    }

    /// <summary>
    /// Several entries may lead to the same key, such as both Shift keys, so either one counts.
    /// </summary>
    static readonly (KeyboardKey Theirs, Key Ours)[] keys = Map();

    static (KeyboardKey, Key)[] Map()
    {
        var map = new List<(KeyboardKey, Key)>
        {
            (KeyboardKey.Up, Key.Up),
            (KeyboardKey.Down, Key.Down),
            (KeyboardKey.Left, Key.Left),
            (KeyboardKey.Right, Key.Right),
            (KeyboardKey.Space, Key.Space),
            (KeyboardKey.Enter, Key.Enter),
            (KeyboardKey.KpEnter, Key.Enter),
            (KeyboardKey.Escape, Key.Escape),
            (KeyboardKey.Tab, Key.Tab),
            (KeyboardKey.Backspace, Key.Backspace),
            (KeyboardKey.Delete, Key.Delete),
            (KeyboardKey.Home, Key.Home),
            (KeyboardKey.End, Key.End),
            (KeyboardKey.KeyboardMenu, Key.Menu),
            (KeyboardKey.LeftShift, Key.Shift),
            (KeyboardKey.RightShift, Key.Shift),
            (KeyboardKey.LeftControl, Key.Control),
            (KeyboardKey.RightControl, Key.Control),
            (KeyboardKey.LeftAlt, Key.Alt),
            (KeyboardKey.RightAlt, Key.Alt),
            (KeyboardKey.Comma, Key.Comma),
            (KeyboardKey.Period, Key.Period),
            (KeyboardKey.Slash, Key.Slash),
            (KeyboardKey.Minus, Key.Minus),
            (KeyboardKey.Equal, Key.Equal),
        };
        // Relies on both enums numbering these keys consecutively: A + 2 has to be C in each. The
        // loops for digits and function keys need the same.
        for (int i = 0; i < 26; i++)
            map.Add((KeyboardKey.A + i, Key.A + i));
        for (int i = 0; i < 10; i++)
            map.Add((KeyboardKey.Zero + i, Key.D0 + i));
        for (int i = 0; i < 12; i++)
            map.Add((KeyboardKey.F1 + i, Key.F1 + i));
        return [.. map];
    }
}
