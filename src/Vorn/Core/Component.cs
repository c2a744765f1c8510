namespace Vorn;

/// <summary>A part of a node with behaviour. Its constructor touches nothing but its own fields.</summary>
public abstract class Component : EngineObject
{
    public Node Node { get; internal set; } = null!;
    public bool Active { get; set; } = true;
    public bool IsLive => false;

    /// <summary>Runs the body up to its first wait at once; null when the node is not live.</summary>
    public Routine? Run(IEnumerator<Wait> body) => null;
    public Routine? Every(float first, float interval, Action call) => null;
    public void StopRoutines() { }

    protected internal virtual void OnCreated() { }
    protected internal virtual void OnEnabled() { }
    protected internal virtual void OnFirstStep() { }
    protected internal virtual void OnStep() { }
    protected internal virtual void OnLateStep() { }
    protected internal virtual void OnDisabled() { }
    protected internal virtual void OnRemoved() { }
}
