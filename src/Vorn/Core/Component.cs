namespace Vorn;

/// <summary>
/// A part of a node with behaviour. The constructor may touch only its own fields: <see cref="Node"/> is set later.
/// </summary>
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

    /// <summary>Whether the component, its node and all nodes above are active, in the running scene.</summary>
    public bool IsLive => active && !leaving && !Destroyed && Node is { IsLive: true };

    /// <summary>Starts a routine. Its body runs up to the first wait at once. Null if the node is not live.</summary>
    public Routine? Run(IEnumerator<Wait> body) => Routine.Start(this, body);

    /// <summary>
    /// Calls an action again and again, first after <paramref name="first"/> seconds. With 0 the first call comes when
    /// routines run next, right after the steps.
    /// </summary>
    public Routine? Every(float first, float interval, Action call) => Routine.Start(this, first, interval, call);

    public void StopRoutines() => Node?.EndRoutines(this);

    /// <summary>
    /// Once, inside the call that first makes its node live; parents come before children, and all before
    /// any <see cref="OnEnabled"/>. The fields from the template are set.
    /// </summary>
    protected internal virtual void OnCreated() { }

    /// <summary>Each time it becomes <see cref="IsLive"/>; alternates strictly with <see cref="OnDisabled"/>.</summary>
    protected internal virtual void OnEnabled() { }

    /// <summary>
    /// In <see cref="Node.Renew"/>, when the data is that of the template again: the place to reset what the component
    /// remembers besides, and to do again what <see cref="OnCreated"/> did to the data.
    /// </summary>
    protected internal virtual void OnRenewed() { }

    /// <summary>
    /// Once, before the first <see cref="OnStep"/>, and once more after <see cref="OnRenewed"/>; never inside the call
    /// that created it.
    /// </summary>
    protected internal virtual void OnFirstStep() { }

    /// <summary>Every frame while it is live, after input and before animation.</summary>
    protected internal virtual void OnStep() { }

    /// <summary>Every frame while it is live, after animation and particles and before drawing.</summary>
    protected internal virtual void OnLateStep() { }

    /// <summary>Each time it ceases to be <see cref="IsLive"/>, also just before <see cref="OnRemoved"/>.</summary>
    protected internal virtual void OnDisabled() { }

    /// <summary>
    /// Once, when its destruction is carried out; not for one that never had <see cref="OnCreated"/>.
    /// </summary>
    protected internal virtual void OnRemoved() { }
}
