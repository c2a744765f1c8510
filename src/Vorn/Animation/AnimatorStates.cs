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

    /// <summary>Seconds over which this state comes in when it follows another; played by code it is there at once.</summary>
    public float Blend { get; init; }

    /// <summary>Seconds at the state's own speed.</summary>
    public float Length =>
        Clip == null ? 0
        : Speed == 0 ? Clip.Length
        : Clip.Length / MathF.Abs(Speed);
}

/// <summary>The states that an animator can play; it begins with the first.</summary>
public sealed class AnimatorStates : Asset
{
    readonly List<AnimatorState> states = [];
    readonly HashSet<string> missed = [];

    public AnimatorStates(string name, params ReadOnlySpan<AnimatorState> all)
    {
        Name = name;
        states.AddRange(all);
    }

    public int Count => states.Count;

    public AnimatorState At(int i) => states[i];

    /// <summary>Null for an unknown name, which is reported once.</summary>
    public AnimatorState? Find(string name)
    {
        for (int i = 0; i < states.Count; i++)
            if (states[i].Name == name)
                return states[i];
        if (missed.Add(name))
            Report.Warning($"Animator states '{Name}' have no '{name}'.");
        return null;
    }
}
