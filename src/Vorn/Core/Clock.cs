namespace Vorn;

/// <summary>The frame's time; constant during a frame.</summary>
public static class Clock
{
    public static float Delta { get; internal set; }
    public static int Frame { get; internal set; }
    public static float Now { get; internal set; }
    /// <summary>Seconds since the start, not stopped by pauses.</summary>
    public static float Real { get; internal set; }
    public static float MaxDelta { get; set; } = 1f;
    public static int TargetRate { get; set; } = 60;
}
