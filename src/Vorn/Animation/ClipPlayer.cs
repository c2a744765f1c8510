namespace Vorn;

/// <summary>
/// Plays clips by name; code may also set a clip's <see cref="ClipState.Time"/> itself. While live, it writes the pose
/// every frame, even an unchanged one: code may turn bones on top of it, and these turns must not add up.
/// </summary>
public sealed class ClipPlayer : Component, IPosed
{
    [Data]
    public bool AutoPlay { get; set; } = true;

    [Data]
    public Clip? Default { get; set; }

    [Data]
    public List<Clip> Clips { get; } = [];

    /// <summary>Seconds after which a loop's time is wound back: a large float would swallow small steps.</summary>
    const float LongRun = 512f;

    readonly List<ClipState> states = [];
    Pose? pose;

    /// <summary>The index in <see cref="Clips"/> of the next clip that needs a state.</summary>
    int taken;
    bool started;

    /// <summary>Seconds until all weights have reached their goals.</summary>
    float fade;

    public int Count => States.Count;

    public ClipState At(int i) => States[i];

    public ClipState? Find(string name)
    {
        var all = States;
        for (int i = 0; i < all.Count; i++)
            if (all[i].Name == name)
                return all[i];
        return null;
    }

    // Makes the missing states when it is read. With AutoPlay, the state of the default clip is on from the first read:
    // other components look for running states in OnCreated, before this component is enabled.
    List<ClipState> States
    {
        get
        {
            for (; taken < Clips.Count; taken++)
                if (Clips[taken].IsAlive())
                    Take(Clips[taken]);
            if (!started && Default.IsAlive())
            {
                started = true;
                var first = Take(Default);
                if (AutoPlay)
                    first.On = true;
            }
            return states;
        }
    }

    ClipState Take(Clip clip)
    {
        foreach (var known in states)
            if (known.Name == clip.Name)
                return known;
        var state = new ClipState(clip.Name, clip);
        states.Add(state);
        return state;
    }

    /// <summary>Adds a clip under this name. It replaces an earlier one of the same name.</summary>
    public void AddClip(Clip clip, string name)
    {
        RemoveClip(name);
        states.Add(new(name, clip));
    }

    public void RemoveClip(string name)
    {
        if (Find(name) is not { } state)
            return;

        state.Stop();
        states.Remove(state);
    }

    public Clip? GetClip(string name) => Find(name)?.Clip;

    /// <summary>
    /// Plays this clip alone; without a name the default one. A clip that runs goes on, one that stands at its end
    /// starts over.
    /// </summary>
    public bool Play(string? name = null)
    {
        name ??= Default?.Name;
        if (name == null || Find(name) is not { } state)
            return false;

        for (int i = 0; i < states.Count; i++)
            if (states[i] != state)
                states[i].Stop();
        if (state.On && state.Speed > 0 && state.Clip.End == ClipEnd.Hold && state.Time >= state.Clip.Length)
            state.Stop();
        state.On = true;
        state.Goal = 1;
        state.Weight = 1;
        fade = 0;
        return true;
    }

    /// <summary>
    /// Fades this clip in and all others out. The seconds do not depend on the clips' speeds. If no other clip is on,
    /// this one appears at once.
    /// </summary>
    public bool Blend(string name, float seconds)
    {
        if (Find(name) is not { } state)
            return false;

        bool alone = true;
        for (int i = 0; i < states.Count; i++)
            if (states[i].On && states[i] != state)
                alone = false;
        if (alone || seconds <= 0)
            return Play(name);

        if (!state.On)
        {
            state.On = true;
            state.Weight = 0;
        }
        for (int i = 0; i < states.Count; i++)
            states[i].Goal = states[i] == state ? 1 : 0;
        fade = seconds;
        return true;
    }

    /// <summary>Takes all clips back to their start; those that are on stay on.</summary>
    public void Rewind()
    {
        foreach (var state in States)
        {
            state.Time = 0;
            state.Told = ClipState.BeforeStart;
        }
    }

    public void Halt()
    {
        foreach (var state in States)
            state.Stop();
    }

    /// <summary>Writes the present pose at once.</summary>
    public void Sample()
    {
        var all = States;
        pose ??= new(Node);
        for (int i = 0; i < all.Count; i++)
        {
            var state = all[i];
            if (state.On)
                pose.Mix(state.Binding, state.Clip.Place(state.Time, state.Clip.End == ClipEnd.Loop), state.Weight);
        }
        pose.Write();
    }

    internal override void Join()
    {
        if (AutoPlay && Default.IsAlive() && Find(Default.Name) is { } first && !IsMovedByHand(first))
        {
            foreach (var state in states)
                state.Stop();
            first.On = true;
        }
        Engine.Current?.Players.Add(this);
    }

    /// <summary>
    /// Whether code sets this state's time. If it does so for the default clip, activating the component again restarts
    /// nothing.
    /// </summary>
    static bool IsMovedByHand(ClipState state) => state.On && state.Speed == 0;

    internal override void StartOver()
    {
        for (int i = states.Count - 1; i >= 0; i--)
        {
            var state = states[i];
            state.Stop();
            state.Speed = 1;
            bool isAuthored = state.Clip == Default || Clips.Contains(state.Clip);
            if (!isAuthored || state.Name != state.Clip.Name)
                states.RemoveAt(i);
        }
        taken = 0;
        started = false;
        fade = 0;
    }

    internal override void Leave() => Engine.Current?.Players.Remove(this);

    void IPosed.Animate(float delta)
    {
        var all = States;
        if (fade > 0)
            Fade(delta);
        for (int i = 0; i < all.Count; i++)
            if (all[i].On)
                all[i].Time += all[i].Speed * delta;
        Sample();
        for (int i = 0; i < all.Count; i++)
            if (all[i].On)
                FollowUp(all[i]);
    }

    void Fade(float delta)
    {
        float part = delta >= fade ? 1 : delta / fade;
        fade -= delta;
        for (int i = 0; i < states.Count; i++)
        {
            var state = states[i];
            if (!state.On)
                continue;

            state.Weight += (state.Goal - state.Weight) * part;
            if (part >= 1 && state.Goal == 0)
                state.Stop();
        }
    }

    // Runs after the pose is written, so that an event's receiver finds the nodes where the clip has put them.
    void FollowUp(ClipState state)
    {
        var clip = state.Clip;
        float time = state.Time;
        float told = state.Told;
        state.Told = time;
        bool isAtEnd = state.Speed > 0 ? time >= clip.Length : time <= 0;
        if (clip.End == ClipEnd.Once && state.Speed != 0 && isAtEnd)
            state.Stop();
        else if (clip.End == ClipEnd.Loop && state.Speed != 0 && time > LongRun && clip.Length > 0)
        {
            state.Time -= MathF.Floor(time / clip.Length) * clip.Length; // see LongRun
            state.Told = state.Time;
        }
        clip.SendEvents(told, time, clip.End == ClipEnd.Loop, Node);
    }
}
