namespace Orvel;

/// <summary>
/// Plays an effect as a child of its node. If a canvas is given, the effect has the drawing order of that canvas, plus
/// an offset.
/// </summary>
public sealed class UIEffectObjSpawn : Component
{
    public string sEffectPath = "";
    public bool bAutoStartEffect = true;
    public Canvas? plRenderQueueRef;
    public int nRenderQueueDelta = 1;

    /// <summary>The effect that was played last. It is kept and used again until another path is played.</summary>
    public EfObj? mEfObj { get; private set; }
    public bool IsPlaying => mEfObj.IsAlive() && mEfObj.Node.Active;

    protected override void OnEnabled()
    {
        if (bAutoStartEffect && sEffectPath != "")
            PlayEffect();
        else if (!bAutoStartEffect && mEfObj.IsAlive())
            mEfObj.Node.Active = false;
    }

    public void PlayEffect()
    {
        if (mEfObj.IsAlive() && mEfObj.Node.Name != sEffectPath)
            ClearEffect();
        if (mEfObj.IsAlive())
            mEfObj.Node.Renew(Node);
        else
            mEfObj = Spawn();
        if (mEfObj == null)
            return;

        mEfObj.Node.LocalPosition = Vector3.Zero;
        mEfObj.Node.LocalScale = Vector3.One;
        GameUtils.SetLayerRecursive(mEfObj.Node, Node.Layer);
        mEfObj.mUpdateMode = eTimeUpdateMode.component;
        mEfObj.EffectStart();
    }

    EfObj? Spawn()
    {
        if (Node.Spawn(EffectResourceMgr.Instance.GetEffectPrefab(sEffectPath, true), Node) is not { } made)
            return null;

        if (made.Get<EfObj>() is not { } effect)
        {
            Engine.Destroy(made);
            return null;
        }
        made.Name = sEffectPath;
        return effect;
    }

    protected override void OnLateStep()
    {
        if (!mEfObj.IsAlive() || !mEfObj.Node.IsLive)
            return;

        if (mEfObj.IsEnded())
            mEfObj.Node.Active = false;
        if (plRenderQueueRef.IsAlive())
            (Node.Get<DrawGroup>() ?? Node.Add<DrawGroup>()).Order = plRenderQueueRef.Order + nRenderQueueDelta;
    }

    public void ClearEffect()
    {
        if (mEfObj.IsAlive())
            Engine.Destroy(mEfObj.Node);
        mEfObj = null;
    }

    protected override void OnRemoved()
    {
        if (mEfObj.IsAlive())
            Engine.DestroyNow(mEfObj.Node);
    }
}
