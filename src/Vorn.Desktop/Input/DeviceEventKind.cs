namespace Vorn.Desktop;

enum DeviceEventKind
{
    KeyDown,
    KeyUp,
    Text,

    /// <summary>The input method has other letters that are no words yet, or none.</summary>
    Composing,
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
