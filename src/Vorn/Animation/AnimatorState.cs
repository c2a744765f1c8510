namespace Vorn;

/// <summary>One entry of an <see cref="AnimatorStates"/> table: a clip and how it is played.</summary>
public sealed class AnimatorState(string name, Clip? clip)
{
    public string Name { get; } = name;
    public Clip? Clip { get; } = clip;
    public float Speed { get; init; } = 1f;
    public bool Loop { get; init; }

    /// <summary>
    /// The name of the state that follows when this one ends; ignored if this one loops. If empty, the last pose is
    /// held.
    /// </summary>
    public string Next { get; init; } = "";

    /// <summary>
    /// Seconds of the crossfade when this state follows as the <see cref="Next"/> of another. If code starts it, it
    /// appears at once.
    /// </summary>
    public float Blend { get; init; }

    /// <summary>Seconds that the clip takes at the state's <see cref="Speed"/>; speed 0 counts as 1.</summary>
    public float Length => (Clip?.Length ?? 0) / (Speed == 0 ? 1 : MathF.Abs(Speed));
}
