/*
 * Carries what a routine's body yields: Routine.Await stores it, and Routine.IsDue tests it by
 * kind, using Target for routines and loads.
 */
namespace Vorn;

/// <summary>What a routine waits for.</summary>
public readonly struct Wait
{
    internal enum Kind : byte
    {
        /// <summary>
        /// As the zero value, this makes a default Wait last until the next frame.
        /// </summary>
        Frame,
        FrameEnd,
        Seconds,
        Routine,
        Load,
    }

    internal readonly Kind What;
    internal readonly float Time;
    internal readonly object? Target;

    Wait(Kind what, float time, object? target)
    {
        What = what;
        Time = time;
        Target = target;
    }

    public static Wait Frame => new(Kind.Frame, 0, null);
    public static Wait FrameEnd => new(Kind.FrameEnd, 0, null);

    public static Wait Seconds(float s) => new(Kind.Seconds, s, null);

    /// <summary>Waits until another routine ends, however it ends.</summary>
    public static Wait For(Routine? r) => new(Kind.Routine, 0, r);

    /// <summary>
    /// A null handle counts as finished, so the wait is due at once.
    /// </summary>
    public static Wait For(LoadHandle? h) => new(Kind.Load, 0, h);
}
