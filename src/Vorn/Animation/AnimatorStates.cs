namespace Vorn;

/// <summary>The states that an <see cref="Animator"/> can play. The first is the initial state.</summary>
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
