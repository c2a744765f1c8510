namespace Vorn;

/// <summary>The frame's time; constant during a frame.</summary>
public static class Clock
{
    // Summed in 64 bits: after an hour a 32-bit sum of small deltas has drifted by whole frames.
    static double now;
    static double real;

    /// <summary>
    /// Seconds since the last frame, at most <see cref="MaxDelta"/>. In the first frame after
    /// <see cref="Engine.ForgetLostTime"/>, at most the length of a nominal frame.
    /// </summary>
    public static float Delta { get; private set; }
    public static int Frame { get; private set; }

    /// <summary>The sum of all deltas.</summary>
    public static float Now => (float)now;

    /// <summary>Seconds since the start. Unlike <see cref="Now"/> it counts long frames in full.</summary>
    public static float Real => (float)real;
    public static float MaxDelta { get; set; } = 1f;

    /// <summary>Frames a second that the game asks for.</summary>
    public static int TargetRate { get; set; } = 60;

    internal static double ExactNow => now;

    internal static void Advance(float delta, bool nominal)
    {
        if (!(delta > 0))
            delta = 0;
        real += delta;
        float longest = nominal ? 1f / Math.Max(TargetRate, 1) : MaxDelta;
        Delta = Math.Min(delta, longest);
        now += Delta;
        Frame++;
    }

    internal static void Reset()
    {
        now = 0;
        real = 0;
        Delta = 0;
        Frame = 0;
        MaxDelta = 1f;
        TargetRate = 60;
    }
}
