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
    FingerMove,
}
