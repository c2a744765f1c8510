namespace Orvel;

/// <summary>
/// A ustate that a character has: what it was added with, its clock, and what it does and shows meanwhile.
/// </summary>
public sealed partial class Ustate(UstateMgr owner)
{
    /// <summary>The attribute type of the triggers that ustates lend, in the table "ItemTriggerBattle".</summary>
    const int TriggerAttr = (int)Entity.AttrType.AttrUstateTrigger;

    public readonly UstateMgr mOwner = owner;
    public readonly PlayerObj mPlayer = owner.mPlayer;
    public UstateConfig mConfig = null!;

    /// <summary>One for each logic of the configuration; null for an unknown kind.</summary>
    public readonly List<UstateLogic?> lstLogic = [];
    public UstateStartParam mStartParam;

    /// <summary>The parameters of the start and of all restarts, merged.</summary>
    public readonly FunctionParamSet fps = new();

    /// <summary>Seconds on the ustate's own clock.</summary>
    public float TimeEllapsed { get; set; }

    /// <summary>The strength that it was added with, times what resistances leave of it.</summary>
    public float fStrength;

    /// <summary>The factor that resistances put on the duration: the clock's speed is divided by it.</summary>
    public float fTimeScaleByResistance = 1;
    float mTimeAuroraEmit;
    float mTimeRepeatCall;
    bool bTerminated;

    public int idx => mConfig?.nIdx ?? 0;
    public int Idx => idx;

    /// <summary>The number of stacks.</summary>
    public int Overlap => mStartParam.nOverlap;
    public float Strength => fStrength;
    public float InitStrength => mStartParam.fStrengthInit;
    public PlayerObj? Caster => mStartParam.SkSS.caster;
    public float TimeRemain => mStartParam.fDuration - TimeEllapsed;

    public bool IsEnded() => mStartParam.fDuration < TimeEllapsed;

    public static long TagMaskByTagName(string tags) => UstateConfigMgr.TagMaskByTagName(tags);

    /// <summary>
    /// Whether something with this <see cref="Audience"/> is shown on the character, which may be destroyed. Without a
    /// character, this is true for <see cref="Audience.All"/> and <see cref="Audience.Others"/>.
    /// </summary>
    public static bool CheckViewTargetTypeOK(int view_targ_type, PlayerObj? pl) =>
        (Audience)view_targ_type switch
        {
            Audience.OwnHero => pl?.IsSelf() == true,
            Audience.Others => pl?.IsSelf() != true,
            Audience.OwnTeam => pl != null
                && Battle.Cur?.GetSelfPlayer() is { } self
                && self.IsAlive()
                && self.GetTeam() == pl.GetTeam(),
            _ => true,
        };

    static float _CalcLogicValue(in UstateLogicConf conf, float strength, int overlap) =>
        (conf.fValueConst + conf.fValueAddForOverlap * overlap) * strength;

    public void Start(UstateStartParam start, UstateConfig config)
    {
        mConfig = config;
        _TakeStart(start, 0);
        foreach (var conf in config.arLogic)
        {
            var logic = UstateLogicFactory.CreateUstateLogic(conf.sType);
            logic?.Init(this, _CalcLogicValue(conf, fStrength, Overlap), conf);
            lstLogic.Add(logic);
        }
        for (int i = 0; i < lstLogic.Count; i++)
            lstLogic[i]?.Start();
        if (bTerminated)
            return;

        _LendTriggers();
        _StartEffects();
    }

    void _TakeStart(in UstateStartParam start, float time)
    {
        mStartParam = start;
        TimeEllapsed = time;
        fStrength = start.fStrengthInit;
        fTimeScaleByResistance = 1;
        fps.MergeFrom(start.fps);
    }

    void _LendTriggers()
    {
        foreach (var lent in mConfig.arBattleTrigger)
        {
            var row = ItemTriggerConf.Instance.GetConfByItemAndLevel_Lerp(
                lent.nTriggerIdx,
                TriggerAttr,
                fStrength * lent.nLvl
            );
            if (PlayerTriggerMgr.NewTriggerNodeFromTriggerConf(row) is not { } node)
                continue;

            node.sTag = mConfig.sTriggerTag;
            mPlayer.mTriggerMgr?.AddTriggerNode(node);
        }
    }

    public void Update(float dt)
    {
        if (mConfig.nTimeScaleType == 0)
            dt *= 1 + mOwner.mUstateAttr.fUstateTimeRatio;
        float before = TimeEllapsed;
        // A resistance against the whole duration ends the ustate at once.
        TimeEllapsed = fTimeScaleByResistance > 0 ? before + dt / fTimeScaleByResistance : float.MaxValue;
        if (IsEnded())
            return;

        for (int i = 0; i < lstLogic.Count; i++)
            lstLogic[i]?.Update(dt);
        if (bTerminated)
            return;

        _CallTimedScripts(before, dt);
        _EmitAurora(dt);
        _UpdateEffects();
    }

    void _CallTimedScripts(float before, float dt)
    {
        foreach (var call in mConfig.arDelayScript)
            if (call.fDelay > before && call.fDelay <= TimeEllapsed)
                CallScript(call, ScriptUtils.GetParams2(this, call.fps));
        if (mConfig.sTimeRepeatCallScript is not { } repeat || mConfig.fTimeRepeatCallInterval <= 0)
            return;

        mTimeRepeatCall += dt;
        if (mTimeRepeatCall < mConfig.fTimeRepeatCallInterval)
            return;

        mTimeRepeatCall = 0;
        CallScript(repeat, ScriptUtils.GetParams2(this, repeat.fps));
    }

    void _EmitAurora(float dt)
    {
        if (mConfig.mAurora is not { } aura || mPlayer.Battle is not { } battle)
            return;

        mTimeAuroraEmit += dt;
        if (mTimeAuroraEmit < aura.fAuroraInterval)
            return;

        mTimeAuroraEmit = 0;
        aura.Emit(battle, mPlayer, mPlayer.GetPos(), InitStrength);
    }

    /// <summary>
    /// Gives the running ustate new values, because it was added again. Its effects and its sound go on.
    /// </summary>
    public void RestartOnChanged(UstateStartParam ussp_new, float fNewTimeAtStart)
    {
        if (bTerminated)
            return;

        mPlayer.mTriggerMgr?.RemoveTriggerNodeByTag(mConfig.sTriggerTag);
        _TakeStart(ussp_new, fNewTimeAtStart);
        for (int i = 0; i < lstLogic.Count; i++)
        {
            if (lstLogic[i] is not { } logic)
                continue;

            logic.Init(this, _CalcLogicValue(mConfig.arLogic[i], fStrength, Overlap), mConfig.arLogic[i]);
            logic.OnChangeValue();
            logic.RestartOnChanged();
        }
        if (!bTerminated)
            _LendTriggers();
    }

    public void RecalculateStrengthTimeResistance()
    {
        mOwner.GetUstateStrengthTimeResistRatio(this, out float strength, out fTimeScaleByResistance);
        fStrength = InitStrength * strength;
        for (int i = 0; i < lstLogic.Count; i++)
        {
            if (lstLogic[i] is not { } logic)
                continue;

            logic.mValue = _CalcLogicValue(mConfig.arLogic[i], fStrength, Overlap);
            logic.OnChangeValue();
        }
    }

    /// <summary>
    /// Ends the ustate, with all that it does and shows. Only for <see cref="UstateMgr"/>, which must take the ustate
    /// off its list first: the last tick may kill the character, and a death ends ustates on the list.
    /// </summary>
    public void Terminate()
    {
        if (bTerminated)
            return;

        bTerminated = true;

        // This must come first: a logic that finishes may add the same ustate again, with triggers and effects of the
        // same tags.
        _TakeBack();
        for (int i = 0; i < lstLogic.Count && mPlayer.IsAlive(); i++)
            lstLogic[i]?.Finish();
        _ReleaseLogics();
    }

    /// <summary>Ends the ustate without letting its logics finish.</summary>
    public void TerminateQuiet()
    {
        if (bTerminated)
            return;

        bTerminated = true;
        _TakeBack();
        _ReleaseLogics();
    }

    /// <summary>Ends the lent triggers, the effects and the sound.</summary>
    void _TakeBack()
    {
        mPlayer.mTriggerMgr?.RemoveTriggerNodeByTag(mConfig.sTriggerTag);
        _StopEffects();
    }

    void _ReleaseLogics()
    {
        for (int i = 0; i < lstLogic.Count; i++)
        {
            if (lstLogic[i] is not { } logic)
                continue;

            logic.TakeBack();
            UstateLogicFactory.GetPool(logic.mConf.sType)?.ReleaseLogic(logic);
        }
        lstLogic.Clear();
    }

    internal void ProcHit(PlayerHitResult hit)
    {
        for (int i = 0; i < lstLogic.Count; i++)
            lstLogic[i]?.ProcHit(hit);
    }

    internal void ProcBehit(PlayerHitResult hit)
    {
        for (int i = 0; i < lstLogic.Count; i++)
            lstLogic[i]?.ProcBehit(hit);
    }

    public void CallScript(UstateScriptCallConf? scall, object?[] arParam)
    {
        if (scall == null)
            return;

        if (scall.sModule == "role")
            mPlayer.ScriptCallMember(scall.func_path_prealloc, arParam);
        else
            ScriptMgr.Instance.ScriptStaticCall(scall.func_path_prealloc, arParam);
    }

    public override string ToString() => $"Us {idx}";
}
