namespace Vorn;

public enum FingerPhase { Began, Moved, Resting, Ended }

public struct Finger
{
    public int Id;
    public FingerPhase Phase;
    public Vector2 Position;
}

/// <summary>The frame's fingers, mouse and keys; positions in units of 1/1080 of the window height.</summary>
public static class Input
{
    public static int TouchCount => 0;
    public static Finger Touch(int i) => default;
    public static Vector2 Mouse => default;
    public static bool MouseHeld(int button) => false;
    public static bool MouseDown(int button) => false;
    public static float Wheel => 0;
    public static bool Held(Key key) => false;
    /// <summary>Went down in this frame.</summary>
    public static bool Down(Key key) => false;
    public static string Typed => "";
    public static Vector2 Gyro => default;
    /// <summary>Replaces the devices for the next frame; for tests and the tour.</summary>
    public static void Feed(InputFrame frame) { }
}
