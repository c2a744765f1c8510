namespace Vorn;

/// <summary>
/// A part of a node that adds behaviour. The constructor may touch only the component's own fields: <see cref="Node"/>
/// is set later.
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
    /// Calls an action after <paramref name="first"/> seconds and then every <paramref name="interval"/> seconds, at
    /// most once a frame. If <paramref name="first"/> is 0, the first call comes when routines run next, right after
    /// the steps.
    /// </summary>
    public Routine? Every(float first, float interval, Action call) => Routine.Start(this, first, interval, call);

    public void StopRoutines() => Node?.EndRoutines(this);

    /// <summary>
    /// Called once, inside the call that first makes its node live or that adds the component to a live node, or before
    /// by <see cref="Wake"/>. The fields from the template are set. Of nodes that become live together, parents come
    /// before children, and all come before any <see cref="OnEnabled"/>.
    /// </summary>
    protected internal virtual void OnCreated() { }

    /// <summary>
    /// Called each time the component becomes <see cref="IsLive"/>; alternates strictly with <see cref="OnDisabled"/>.
    /// </summary>
    protected internal virtual void OnEnabled() { }

    /// <summary>
    /// Called by <see cref="Node.Renew"/>, after it has reset the data of a copy to that of the template. Override it
    /// to reset all other state, and to repeat what <see cref="OnCreated"/> did to the data.
    /// </summary>
    protected internal virtual void OnRenewed() { }

    /// <summary>
    /// Called once before the first <see cref="OnStep"/>, and again before the first one after <see cref="OnRenewed"/>.
    /// It never runs inside the call that created the component.
    /// </summary>
    protected internal virtual void OnFirstStep() { }

    /// <summary>Every frame while it is live, after input and before animation.</summary>
    protected internal virtual void OnStep() { }

    /// <summary>Every frame while it is live, after animation and particles and before drawing.</summary>
    protected internal virtual void OnLateStep() { }

    /// <summary>
    /// Called each time the component stops being <see cref="IsLive"/>, also before <see cref="OnRemoved"/> when it is
    /// destroyed. Not called when the engine closes.
    /// </summary>
    protected internal virtual void OnDisabled() { }

    /// <summary>
    /// Called once, when the component is destroyed. Not called if <see cref="OnCreated"/> never was, nor when the
    /// engine closes.
    /// </summary>
    protected internal virtual void OnRemoved() { }
}
