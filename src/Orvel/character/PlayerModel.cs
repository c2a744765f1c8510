namespace Orvel;

/// <summary>
/// The model of a character. It gives the character its size, and the character poses it in each frame.
/// </summary>
public sealed class PlayerModel : GameModel
{
    const string TopPoint = "Top";

    public PlayerObj? plOwner;
    public PlayerRootMotionCalc? mRootMotion;

    /// <summary>The default bone for the effects of hits.</summary>
    public Node? trHitEffectBind;

    /// <summary>The root of the skeleton. <see cref="PlayerRootMotionCalc"/> keeps it where the character is.</summary>
    public Node? trSkelRoot;

    /// <summary>In metres, from the <see cref="PlayerModelInfo"/>.</summary>
    public float fHeight;

    /// <summary>The radius of the body in metres, from the <see cref="PlayerModelInfo"/>.</summary>
    public float fRaduis;

    /// <summary>The model's name, without the "u" of a hero's variant for screens.</summary>
    public string sModelNameRes = "";

    public string sAnimationGroupIdx = "";
    public Vector3 vBattleScale = Vector3.One;

    /// <summary>The face last passed to <see cref="OnFaceChange"/>, in degrees.</summary>
    public float nFaceCached = 1;

    public ModelTagPoint? tpGrab_Cached;

    public void BuildWithParent(PlayerModelInfo? minfo, PlayerObj owner)
    {
        plOwner = owner;
        vOriScale = Node.LocalScale;
        vBattleScale = vOriScale;
        if (minfo.IsAlive())
            _InitFromModelInfo(minfo);
    }

    public void _InitFromModelInfo(PlayerModelInfo minfo)
    {
        fHeight = minfo.fRoleHeight;
        fRaduis = minfo.fRoleRadius;
        trHitEffectBind = minfo.trHitEffect;
        trSkelRoot = minfo.trSkeletonRoot;
        Node.LocalEuler = new(0, 0, minfo.fRoleRotateZ);

        var root = plOwner!.GetVisualRoot();
        var top = root.Find(TopPoint); // exists already if only the model was replaced
        if (top == null)
        {
            top = new Node(TopPoint, root);
            top.Add<ModelTagPoint>()!.sName = TopPoint;
        }
        top.LocalPosition = new(0, fHeight, 0);

        if (plOwner.Node.Get<CapsuleMover>() is not { } mover)
            return;

        mover.Height = fHeight;
        mover.Radius = fRaduis;
        mover.Center = new(0, fHeight * 0.5f, 0);
    }

    /// <summary>Prepares clips and root motion. Called again when the character gets other act groups.</summary>
    public void BuildPlayerAnimation()
    {
        if (!plOwner.IsAlive())
            return;

        anmMain = Node.Get<ClipPlayer>() ?? Node.Add<ClipPlayer>();
        mRootMotion = plOwner.Node.Get<PlayerRootMotionCalc>() ?? plOwner.Node.Add<PlayerRootMotionCalc>();
        if (!trSkelRoot.IsAlive())
            trSkelRoot = FindBone("Bip001");
        sAnimationGroupIdx = plOwner.AnimationGroup.ToString();
        mRootMotion.Init(plOwner, trSkelRoot);
    }

    /// <summary>
    /// Collects the model's parts, but not those of a picked-up weapon. The weapon's parts hang on the bones, too, but
    /// once the weapon has fallen, they must not hide or dissolve with the body.
    /// </summary>
    public override void RefreshParts()
    {
        GameModelPart[] borrowed = plOwner?.mWeaponDropable?.mModel?.arPart ?? [];
        var own = AllBelow<Renderer>().Except(borrowed.Select(static part => part.mRend));
        arPart = [.. own.Select(static renderer => new GameModelPart(renderer))];
    }

    public void OnBuildComplete()
    {
        var effects = plOwner?.mActEffectMgr;
        DoInit(GameModelStartParams.ForPlay(effects.IsAlive() ? effects.Node : null));
        if (plOwner?.GetVisualRoot().Find(TopPoint)?.Get<ModelTagPoint>() is { } top)
            arModelTagPt = [.. arModelTagPt ?? [], top]; // lies beside the model, not in it
        if (!trHitEffectBind.IsAlive())
            trHitEffectBind = FindBone("Bip01") ?? FindBone("Bip01 Spine");
        sOldAnmName = "";
    }

    public void AnimationMainFirstPlay(string sAnmName, float fAnmFrame) => StartMain(sAnmName, false);

    public void AnimationMainUpdate(string sAnmName, float fAnmFrame, bool bCrossFade) =>
        PoseMain(sAnmName, fAnmFrame, bCrossFade);

    protected override Clip? FindClip(string name) => PlayerResMgr.Cur?.mAnmClipResMgr.GetAnmClip(name);

    public ModelTagPoint? GetGrabTagPoint()
    {
        if (!tpGrab_Cached.IsAlive())
            tpGrab_Cached = GetTagPointByName("Grab");
        return tpGrab_Cached;
    }

    public float EstimateModelHalfSize() => MathF.Max(2 * fRaduis, fHeight);

    public void SetBattleScaleMul(float fScale) => vBattleScale = vOriScale * fScale;

    public void OnFaceChange(float f)
    {
        nFaceCached = f;
        Node.LocalEuler = new(0, f, 0);
    }

    public void SetPartsLayer(int layer)
    {
        foreach (var part in arPart)
            part.mRend.Node.Layer = layer;
    }

    public string GetModelResName() => sModelNameRes;

    public void OnUpdate(float tm) { }
}
