namespace Orvel;

/// <summary>
/// The parent of effects over the whole picture. It is in front of the camera and always fills the view.
/// </summary>
public sealed class EfOverlayRoot : Component
{
    /// <summary>The aspect ratio for which overlays are made.</summary>
    const float Wide = 16f / 9;

    public static EfOverlayRoot? mCurRoot;

    public EfOverlayDefaultBG? mDefaultBG;

    [NotData]
    public Vector3 vOriScale;
    readonly List<EfOverlay> lstObj = [];

    static EfOverlayRoot() => StaticState.Register(() => mCurRoot = null);

    /// <summary>The scale that gives a part below the root exactly the shape of the view.</summary>
    internal static Vector3 StretchToView => new Vector3(Widening, 1, 1) / Zoom;

    static float Widening => (float)Draw.Width / Draw.Height / Wide;
    static float Zoom => MathF.Max(Widening, 1 / Widening);

    public static EfOverlayRoot? GetCur() => mCurRoot.IsAlive() ? mCurRoot : null;

    protected override void OnCreated()
    {
        mCurRoot = this;
        vOriScale = Node.LocalScale;
        Fit();
        Draw.Resized += Fit;
    }

    protected override void OnRemoved()
    {
        Draw.Resized -= Fit;
        if (mCurRoot == this)
            mCurRoot = null;
    }

    void Fit() => Node.LocalScale = vOriScale * Zoom;

    public EfOverlay? StartEffect(string sFile)
    {
        if (Node.Spawn(EffectResourceMgr.Instance.GetEffectPrefab(sFile, false), Node) is not { } made)
            return null;

        if (made.Get<EfOverlay>() is not { } effect)
        {
            LogMgr.LogOnce(LogMgr.LOG_DEVELOPER, "effect without EfOverlay:" + sFile);
            Engine.Destroy(made);
            return null;
        }
        made.LocalPosition = default;
        made.LocalRotation = Quaternion.Identity;
        made.LocalScale = Vector3.One;
        lstObj.Add(effect);
        effect.EffectStart();
        return effect;
    }

    protected override void OnStep()
    {
        for (int i = lstObj.Count - 1; i >= 0; i--)
        {
            if (lstObj[i].IsAlive() && lstObj[i].Node.IsLive)
                continue;

            if (lstObj[i].IsAlive())
                Engine.Destroy(lstObj[i].Node);
            lstObj.RemoveAt(i);
        }
    }

    /// <summary>Whether the scene is covered completely, so that it need not be drawn.</summary>
    public bool IsBGOpague()
    {
        for (int i = 0; i < lstObj.Count; i++)
            if (lstObj[i].IsAlive() && lstObj[i].IsBGOpague())
                return true;
        return false;
    }
}
