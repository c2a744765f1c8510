namespace Vorn.Desktop;

enum DeviceEventKind
{
    KeyDown,
    KeyUp,
    Text,
    ButtonDown,
    ButtonUp,
    MouseMove,
    Wheel,
    FingerDown,
    FingerUp,

    /// <summary>The system takes the finger back, as for a gesture of the desktop.</summary>
    FingerCancel,
    FingerMove,
}
