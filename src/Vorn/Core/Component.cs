namespace Vorn;

/// <summary>A part of a node with behaviour. Its constructor touches nothing but its own fields.</summary>
public abstract partial class Component : EngineObject
{
    bool active = true;

    public Node Node { get; internal set; } = null!;

    /// <summary>The component's own flag.</summary>
    [Data]
    public bool Active
    {
        get => active;
        set
        {
            if (active == value)
                return;

            active = value;
            if (value)
                Enable();
            else
                Disable();
        }
    }

    /// <summary>The own flag and those of all nodes above, in a running scene.</summary>
    public bool IsLive => active && !leaving && !Destroyed && Node is { IsLive: true };

    /// <summary>Runs the body up to its first wait at once; null when the node is not live.</summary>
    public Routine? Run(IEnumerator<Wait> body) => Routine.Start(this, body);

    /// <summary>Calls again and again; the first call comes after that many seconds, with 0 still in this frame.</summary>
    public Routine? Every(float first, float interval, Action call) => Routine.Start(this, first, interval, call);

    public void StopRoutines() => Node?.EndRoutines(this);

    protected internal virtual void OnCreated() { }

    protected internal virtual void OnEnabled() { }

    protected internal virtual void OnFirstStep() { }

    protected internal virtual void OnStep() { }

    protected internal virtual void OnLateStep() { }

    protected internal virtual void OnDisabled() { }

    protected internal virtual void OnRemoved() { }
}
