namespace Vorn;

/// <summary>A state of an animator.</summary>
public sealed class AnimatorState(string name, Clip? clip)
{
    public string Name { get; } = name;
    public Clip? Clip { get; } = clip;
    public float Speed { get; init; } = 1f;
    public bool Loop { get; init; }

    /// <summary>The state that follows at the end; empty: the last pose is held.</summary>
    public string Next { get; init; } = "";

    /// <summary>
    /// Seconds of the crossfade when this state follows another one as its <see cref="Next"/>. When code starts it, it
    /// appears at once.
    /// </summary>
    public float Blend { get; init; }

    /// <summary>Seconds at the state's own speed.</summary>
    public float Length => (Clip?.Length ?? 0) / (Speed == 0 ? 1 : MathF.Abs(Speed));
}
