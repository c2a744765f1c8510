namespace Orvel;

/// <summary>While it is there, the battle camera follows it in place of the hero.</summary>
public sealed class CamTarget : Component
{
    public int nPriority;

    /// <summary>Never read; kept because stages name it.</summary>
    public bool bRestrictToMoveBounds;

    protected override void OnCreated() => CamPlaceMgr.Instance.RegTarget(this);

    protected override void OnEnabled() => CamPlaceMgr.Instance.RegTarget(this);

    protected override void OnDisabled() => CamPlaceMgr.Instance.UnRegTarget(this);

    protected override void OnRemoved() => CamPlaceMgr.Instance.UnRegTarget(this);
}
