namespace Orvel;

/// <summary>
/// Has the battle's camera follow this node instead of the hero, until the component becomes inactive. Of several, the
/// camera follows the one with the highest priority.
/// </summary>
public sealed class CamTarget : Component
{
    public int nPriority;

    /// <summary>Has no effect; templates may set it.</summary>
    public bool bRestrictToMoveBounds;

    protected override void OnCreated() => CamPlaceMgr.Instance.RegTarget(this);

    protected override void OnEnabled() => CamPlaceMgr.Instance.RegTarget(this);

    protected override void OnDisabled() => CamPlaceMgr.Instance.UnRegTarget(this);

    protected override void OnRemoved() => CamPlaceMgr.Instance.UnRegTarget(this);
}
