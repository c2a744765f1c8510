namespace Vorn.Desktop;

/// <summary>One thing that a device did.</summary>
/// <param name="Kind">What it was.</param>
/// <param name="Which">
/// The <see cref="Key"/>, the mouse button, the system's number of the finger, or the caret's index in letters that are
/// no words yet.
/// </param>
/// <param name="At">The position in the engine's units; for the wheel, y holds its turns.</param>
/// <param name="Text">What was typed.</param>
readonly record struct DeviceEvent(DeviceEventKind Kind, long Which = 0, Vector2 At = default, string Text = "")
{
    public const int LeftButton = 0;
    public const int RightButton = 1;
    public const int MiddleButton = 2;
}
