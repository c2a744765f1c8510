namespace Vorn;

/// <summary>
/// Plays the states of an <see cref="AnimatorStates"/> table. Deactivating its node does not reset it.
/// </summary>
public sealed class Animator : Component, IPosed
{
    [Data]
    public AnimatorStates? States
    {
        get => table;
        set
        {
            if (table == value)
                return;

            table = value;
            current = null;
            before = null;
        }
    }

    [Data]
    public float Speed { get; set; } = 1f;

    /// <summary>Has no effect: the game moves its characters itself.</summary>
    [Data]
    public bool RootMotion { get; set; }

    AnimatorStates? table;
    AnimatorState? current;

    /// <summary>The state that fades out; null when none does.</summary>
    AnimatorState? before;
    Pose? pose;
    Pose.Binding? binding;
    Pose.Binding? bindingBefore;

    /// <summary>Seconds into the current state's clip.</summary>
    double time;
    double timeBefore;

    /// <summary>Events later than this time of the clip are still to be sent.</summary>
    double told;

    /// <summary>Seconds until <see cref="before"/> has faded out.</summary>
    float fade;
    float fadeLength;

    /// <summary>The last frame in which <see cref="Advance"/> moved the animation; -1 if it never did.</summary>
    int frameByHand = -1;

    /// <summary>
    /// Starts the state from its beginning, unless it is the current one already. False if there is no such state.
    /// </summary>
    public bool Play(string state) => Current?.Name == state || Play(state, 0);

    /// <summary>Starts the state at a normalised time, also when it is the current one.</summary>
    public bool Play(string state, float from)
    {
        if (table?.Find(state) is not { } next)
            return false;

        Enter(next, from);
        return true;
    }

    /// <summary>Starts the current state at a normalised time.</summary>
    public bool Restart(float from = 0)
    {
        if (Current is not { } state)
            return false;

        Enter(state, from);
        return true;
    }

    /// <summary>
    /// Advances the animation as if a frame had taken this many seconds, and writes its pose at once. The engine then
    /// does not advance it again in this frame, unless the seconds are 0.
    /// </summary>
    public void Advance(float seconds)
    {
        if (seconds != 0)
            frameByHand = Clock.Frame;
        Move(seconds);
    }

    public string State => Current?.Name ?? "";

    /// <summary>
    /// 0 at the clip's start, 1 at its end. Goes on past 1 while a state loops or holds its last pose.
    /// </summary>
    public float Normalized => Current?.Clip is { Length: > 0 } clip ? (float)(time / clip.Length) : 1;
    public float Length => Current?.Length ?? 0;
    public bool Loops => Current?.Loop ?? false;

    public void CurrentClips(List<Clip> into)
    {
        if (Current?.Clip is { } clip)
            into.Add(clip);
        if (before?.Clip is { } other)
            into.Add(other);
    }

    /// <summary>False until the first pose was written or <see cref="Bind"/> was called.</summary>
    public bool IsBound => pose != null;

    /// <summary>
    /// Makes the next pose look up its clips' target nodes and components again. For use after the tree below the node
    /// has changed.
    /// </summary>
    public void Bind()
    {
        pose ??= new(Node);
        pose.Forget();
    }

    AnimatorState? Current
    {
        get
        {
            if (current == null && table is { Count: > 0 })
                Enter(table.At(0), 0);
            return current;
        }
    }

    void Enter(AnimatorState state, float from)
    {
        if (state != current)
            binding = state.Clip == null ? null : new(state.Clip);
        current = state;
        before = null;
        time = from * (state.Clip?.Length ?? 0);
        told = time - 1e-6;
    }

    internal override void StartOver()
    {
        if (table is { Count: > 0 })
            Enter(table.At(0), 0);
    }

    internal override void Join() => Engine.Current?.Players.Add(this);

    internal override void Leave() => Engine.Current?.Players.Remove(this);

    void IPosed.Animate(float delta)
    {
        if (frameByHand != Clock.Frame)
            Move(delta);
    }

    void Move(float delta)
    {
        if (Current is not { } state)
            return;

        time += delta * Speed * state.Speed;
        if (before != null)
        {
            timeBefore += delta * Speed * before.Speed;
            fade -= delta;
            if (fade <= 0)
                before = null;
        }
        if (!state.Loop && state.Next != "" && time >= (state.Clip?.Length ?? 0))
            state = Follow(state);
        Write(state);
        SendEvents(state);
    }

    AnimatorState Follow(AnimatorState ended)
    {
        if (table!.Find(ended.Next) is not { } next)
            return ended;

        SendEvents(ended);
        if (current != ended)
            return current ?? ended; // the receiver of an event has started another state

        double over = ended.Speed == 0 ? 0 : (time - (ended.Clip?.Length ?? 0)) / ended.Speed;
        var oldBinding = binding;
        double oldTime = time;
        Enter(next, 0);
        time = Math.Min(over * next.Speed, next.Clip?.Length ?? 0);
        if (next.Blend <= 0 || oldBinding == null)
            return next;

        before = ended;
        bindingBefore = oldBinding;
        timeBefore = oldTime;
        fadeLength = next.Blend;
        fade = fadeLength;
        return next;
    }

    void Write(AnimatorState state)
    {
        pose ??= new(Node);
        float share = before == null ? 1 : 1 - fade / fadeLength;
        if (before != null)
            pose.Mix(bindingBefore!, before.Clip!.Place(timeBefore, before.Loop), 1 - share);
        if (binding != null)
            pose.Mix(binding, state.Clip!.Place(time, state.Loop), share);
        pose.Write();
    }

    void SendEvents(AnimatorState state)
    {
        double from = told;
        told = time;
        state.Clip?.SendEvents(from, time, state.Loop, Node);
    }
}
