namespace Orvel;

/// <summary>Keeps the 3D objects below its node in the drawing order of a canvas, plus an offset.</summary>
public sealed class UIObjRenderQueueAssign : Component
{
    public Canvas? cvsRef;
    public int nDelta;
    public bool bForceDoEveryFrame;
    public int nLastRenderQueue;

    protected override void OnLateStep() => _RefreshObjRenderQueue();

    protected override void OnDisabled() => nLastRenderQueue = 0;

    public void ForceRefreshRenderQueue() => _RefreshObjRenderQueue();

    public void _RefreshObjRenderQueue()
    {
        var group = Node.Get<DrawGroup>() ?? Node.Add<DrawGroup>();
        if (cvsRef.IsAlive())
            group.Order = cvsRef.Order + nDelta;
    }
}
