namespace Orvel;

/// <summary>
/// Manages the effects of one character: starts, steps and interrupts them, and reuses those that have ended.
/// </summary>
public sealed class PlayerEffectMgr : Component
{
    const string DefaultBind = "RootEff";

    [NotData]
    public PlayerObj? mPlayer;

    /// <summary>All effects made so far, playing or ended, oldest first.</summary>
    [NotData]
    public readonly List<EfObj> lstEffObj = [];

    /// <summary>The render queue that effects get when they start; 0 leaves them their own.</summary>
    public int nAutoSetRenderQueue;

    /// <summary>
    /// Whether effects take the character's layer when they start, as <see cref="Player.PlayerCreateParamEx.bIsGUI"/>
    /// says.
    /// </summary>
    public bool bNeedAutoSetLayer;

    readonly CBGetTimeScale timeScale;

    public PlayerEffectMgr() => timeScale = GetTimeScale;

    public void OnInit(PlayerObj? parent)
    {
        mPlayer = parent;
        if (parent?.mOwner is { } owner)
            bNeedAutoSetLayer = owner.mParamEx.bIsGUI;
    }

    public void OnFaceChange(float face) { }

    public float GetTimeScale() => mPlayer?.mActTiming?.fTimeScaleForEffectTemp ?? 1;

    EfObj? AliveAt(int i) => lstEffObj[i].IsAlive() ? lstEffObj[i] : null;

    EfObj? ActiveAt(int i) => AliveAt(i) is { Node.Active: true } effect ? effect : null;

    bool CanStartActs => !BattleDebug.bHideActEff && mPlayer.IsAlive() && mPlayer.mModel.IsAlive();

    /// <summary>Reuses an effect of that name that has ended, or makes a new one.</summary>
    EfObj? _GetEffect(string sPrefab)
    {
        if (BattleDebug.bHideActEff || !mPlayer.IsAlive() || string.IsNullOrEmpty(sPrefab))
            return null;

        string name = mPlayer.mReplaceMgr.TransEffectByName(sPrefab);
        var effect = _GetEfFromInActivePool(name);
        effect?.Node.Renew();
        effect ??= Create(name);
        if (effect == null)
            return null;

        var go = effect.Node;
        go.MoveUnder(Node, true);
        go.Position = Node.Position; // for callers that do not place the effect themselves
        go.Active = true;
        if (bNeedAutoSetLayer)
            GameUtils.SetLayerRecursive(go, mPlayer.Node.Layer);
        if (nAutoSetRenderQueue > 0)
            GameUtils.SetRenderQRecursive(go, nAutoSetRenderQueue);
        effect.mcbGetTimeScale = timeScale;
        return effect;
    }

    EfObj? _GetEfFromInActivePool(string sName)
    {
        for (int i = 0; i < lstEffObj.Count; i++)
            if (AliveAt(i) is { Node.Active: false } effect && effect._GameObjectNameCached == sName)
                return effect;
        return null;
    }

    EfObj? Create(string name)
    {
        if (Node.Spawn(EffectResourceMgr.Instance.GetEffectPrefab(name, false)) is not { } made)
            return null;

        if (made.Get<EfObj>() is not { } effect)
        {
            LogMgr.LogOnce(LogMgr.LOG_DEVELOPER, "effect without EfObj:" + name);
            Engine.Destroy(made);
            return null;
        }
        made.Name = name;
        effect._GameObjectNameCached = name;
        lstEffObj.Add(effect);
        return effect;
    }

    static void ResetPlace(Node go)
    {
        go.LocalPosition = default;
        go.LocalRotation = Quaternion.Identity;
        go.LocalScale = Vector3.One;
    }

    /// <summary>
    /// Starts an effect of an act. The caller sets how it ends and how long it lives. An effect that is no
    /// <see cref="EfAct"/> starts, too, but null is returned.
    /// </summary>
    public EfAct? StartActEffect(PlayerActEffectConf EffConf)
    {
        if (!CanStartActs || _GetEffect(EffConf.sEffectPrefab) is not { } effect)
            return null;

        effect.oOwnerObject = this;
        effect.mUpdateMode = eTimeUpdateMode.manual;
        string bind = string.IsNullOrEmpty(EffConf.sBindName) ? DefaultBind : EffConf.sBindName;
        var point = mPlayer!.mModel!.GetTagPointByName(bind);
        if (effect is not EfAct act)
        {
            StartPlain(effect, point?.Node, EffConf.vOffset, new(EffConf.fScale));
            return null;
        }
        act.IsOfAct = true;
        act.tagBind = point;
        act.vOffsetFromConf = EffConf.vOffset;
        act.vScaleFromConf = new(EffConf.fScale);
        act.fTimeScaleSelf = EffConf.fTimeScale;
        SetPositionMode(act, EffConf.nBindPos);
        ResetPlace(act.Node);
        act.EffectStart();
        return act;
    }

    /// <summary>
    /// Starts an effect that is not made for acts. Without a <paramref name="point"/> the offset turns with the
    /// character.
    /// </summary>
    static void StartPlain(EfObj effect, Node? point, Vector3 offset, Vector3 scale)
    {
        ResetPlace(effect.Node);
        if (point != null)
            effect.PlaceAt(point, offset, follow: true);
        else
            effect.Node.LocalPosition = offset;
        effect.SetScaleV(scale);
        effect.EffectStart();
    }

    /// <summary>
    /// Sets the effect's position mode, unless <paramref name="mode"/> is negative. Call this before
    /// <see cref="EfAct.EffectStart"/>, which depends on the mode.
    /// </summary>
    static void SetPositionMode(EfAct act, int mode)
    {
        if (mode >= 0)
            act.ePositionMode = (eUpdatePositionMode)mode;
    }

    /// <summary>
    /// Starts an act effect for a script or an item. Options: "Offset", "Scale" (one number or three), "HitStop" and
    /// "BindPos".
    /// </summary>
    public EfAct? StartActEffectWParams(string sEff, object? oFps)
    {
        EfAct? act = null;
        try
        {
            if (!CanStartActs)
                return null;

            var fps = FunctionParamSet.AutoConvertFrom(oFps);
            if (_GetEffect(sEff) is not { } effect)
                return null;

            effect.oOwnerObject = this;
            effect.mUpdateMode = eTimeUpdateMode.manual;
            var offset = GameUtils.ObjectToVector3(fps?.Get("Offset"));
            var scale = GameUtils.String2FloatList(fps?.GetS("Scale")) switch
            {
                [var x, var y, var z, ..] => new(x, y, z),
                [var all, ..] => new(all),
                _ => Vector3.One,
            };
            act = effect as EfAct;
            if (act == null)
            {
                StartPlain(effect, null, offset, scale);
                return null;
            }
            act.IsOfAct = true;
            act.vOffsetFromConf = offset;
            act.vScaleFromConf = scale;
            act.nInteruptByHit = fps?.SafeI("HitStop", 0) ?? 0;
            SetPositionMode(act, fps?.SafeI("BindPos", -1) ?? -1);
            act.EffectStart();
        }
        catch (Exception e)
        {
            LogMgr.LogException(e);
        }
        return act;
    }

    /// <summary>Starts an effect that changes the materials of the character's model.</summary>
    public EfPlayerModelMtrlEff? StartMtrlEff(string sFile)
    {
        if (_GetEffect(sFile) is not EfPlayerModelMtrlEff effect)
            return null;

        effect.oOwnerObject = this;
        effect.EffectStart();
        mPlayer!.mPlayerMtrlCtrl?.mMInput.RegInput(effect);
        return effect;
    }

    /// <summary>Starts an effect at the character's feet. The parameter "dur" replaces its life span.</summary>
    public EfObj? StartEffect(string sPrefab, FunctionParamSet? fps)
    {
        EfObj? effect = null;
        try
        {
            effect = _GetEffect(sPrefab);
            if (effect == null)
                return null;

            effect.oOwnerObject = this;
            if (effect is EfAct act)
                act.IsOfAct = true;
            ResetPlace(effect.Node);
            effect.EffectStart();
            if (fps != null)
                effect.fLifeSpan = fps.GetF("dur", effect.fLifeSpan);
        }
        catch (Exception e)
        {
            LogMgr.LogException(e);
        }
        return effect;
    }

    public EfObj? StartEffectWithPos(string sPrefab, Vector3 vInitGPos)
    {
        if (_GetEffect(sPrefab) is not { } effect)
            return null;

        effect.Node.Position = vInitGPos;
        effect.oOwnerObject = this;
        effect.EffectStart();
        return effect;
    }

    /// <summary>
    /// Ends the effects that end with the act. <paramref name="bPassive"/> says that a hit has interrupted the act.
    /// </summary>
    public void OnInterupt(bool bPassive)
    {
        for (int i = 0; i < lstEffObj.Count; i++)
            if (ActiveAt(i) is EfAct act && act.EndsWithAct(byHit: bPassive))
                act.Node.Active = false;
    }

    public void StopEffectByName(string name)
    {
        for (int i = 0; i < lstEffObj.Count; i++)
            if (ActiveAt(i) is { } effect && effect.Node.Name == name)
                effect.Node.Active = false;
    }

    /// <summary>Ends all effects whose <see cref="EfObj.sEffTag"/> contains the text.</summary>
    public void StopEffectByTag(string tag)
    {
        for (int i = 0; i < lstEffObj.Count; i++)
            if (ActiveAt(i) is { } effect && HasTag(effect, tag))
                effect.Node.Active = false;
    }

    /// <summary>Ends all effects with exactly this tag: "12" must not end what belongs to "1203".</summary>
    public void StopEffectByWholeTag(string tag)
    {
        for (int i = 0; i < lstEffObj.Count; i++)
            if (ActiveAt(i) is { } effect && effect.sEffTag == tag)
                effect.Node.Active = false;
    }

    static bool HasTag(EfObj effect, string tag) => effect.sEffTag?.Contains(tag, StringComparison.Ordinal) == true;

    public EfObj? FindEffectByName(string name, bool bIncludeInActive)
    {
        for (int i = 0; i < lstEffObj.Count; i++)
            if (AliveAt(i) is { } effect && (bIncludeInActive || effect.IsLive) && effect.Node.Name == name)
                return effect;
        return null;
    }

    public EfObj? FindEffectByTag(string tag, bool bIncludeInActive)
    {
        for (int i = 0; i < lstEffObj.Count; i++)
            if (AliveAt(i) is { } effect && (bIncludeInActive || effect.IsLive) && HasTag(effect, tag))
                return effect;
        return null;
    }

    public bool IsPlaying(string sName)
    {
        for (int i = 0; i < lstEffObj.Count; i++)
            if (AliveAt(i) is { Node.IsLive: true } effect && effect._GameObjectNameCached == sName)
                return true;
        return false;
    }

    /// <summary>
    /// Steps the effects by a frame of <paramref name="fTime"/> seconds. While the manager's node is inactive, all
    /// effects stand still.
    /// </summary>
    public void OnUpdate(float fTime)
    {
        float frame = Clock.Delta;
        if (!IsLive || !mPlayer.IsAlive() || frame <= 0)
            return;

        float scale = fTime / frame * GetTimeScale();
        for (int i = 0; i < lstEffObj.Count; i++)
        {
            var effect = lstEffObj[i];
            if (!effect.IsAlive() || !effect.Node.IsLive)
                continue;

            effect.EffectUpdateManual(frame, scale);
            if (effect.IsEnded())
                effect.Node.Active = false;
        }
    }

    /// <summary>Ends all effects, because the player goes on with another character.</summary>
    public void NotifyFocusOut()
    {
        for (int i = 0; i < lstEffObj.Count; i++)
            if (AliveAt(i) is { Node.IsLive: true } effect)
                effect.Node.Active = false;
    }

    public void Release()
    {
        foreach (var effect in lstEffObj)
            if (effect.IsAlive())
                Engine.Destroy(effect.Node);
        lstEffObj.Clear();
    }
}
