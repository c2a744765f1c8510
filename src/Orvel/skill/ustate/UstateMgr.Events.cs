namespace Orvel;

// Steps, hits and whatever else ends ustates. Scripts and logics may add and remove ustates meanwhile.
public sealed partial class UstateMgr
{
    /// <summary>
    /// A hit does not end a ustate that is younger than this, because the same hit may have added it.
    /// </summary>
    const float SameHitSeconds = 0.01f;

    bool _IsCallingRemoveAll;

    /// <summary>
    /// Steps the ustates and ends those that are over. Does nothing while the battle is held or does not run.
    /// </summary>
    public void Update(float dt)
    {
        if (mPlayer.Battle is { } battle && (battle.mHoldBattleLogic || battle.mState != (int)Battle.State.run))
            return;

        foreach (var us in lstUstate.Walk())
            if (us.mConfig.nRunWhenFocusOut != 0 || mPlayer.bIsLogicActive)
                us.Update(dt);

        // Ends no more ustates than there are now: one that adds itself again at its end could go on for ever.
        var ended = Ended.None;
        for (int left = lstUstate.Count; left > 0; left--)
        {
            if (_FirstEnded() is not { } us)
                break;
            ended |= _End(us);
        }
        _AfterRemoval(ended);
        _RefreshPerFrame();
    }

    /// <summary>The first ustate whose time is up, or whose grab is over; null for none.</summary>
    Ustate? _FirstEnded()
    {
        bool grabs = mPlayer.mGrab2?.IsGrabing() == true;
        for (int i = 0; i < lstUstate.Count; i++)
        {
            var us = lstUstate[i];
            bool isOver = us.IsEnded() && !_HidesBeforeOverlay(us);
            if (isOver || (us.mConfig.mStopCond.bEndOnNoGrab && !grabs))
                return us;
        }
        return null;
    }

    /// <summary>
    /// Whether the character would be seen too early if this ustate ended: an act has hidden it, and an overlay still
    /// covers the stage.
    /// </summary>
    static bool _HidesBeforeOverlay(Ustate us) =>
        us.idx == UstateIds.Hidden && EfOverlayRoot.GetCur()?.IsBGOpague() == true;

    /// <summary>What has to be refreshed after ustates have ended.</summary>
    [Flags]
    enum Ended
    {
        None,
        Some = 1,
        Attr = 2,
        Resistance = 4,
    }

    /// <summary>
    /// Takes the ustate off the list before it ends, so that whatever its end causes does not find it there.
    /// </summary>
    Ended _End(Ustate us)
    {
        lstUstate.Remove(us);
        us.Terminate();
        us.CallScript(us.mConfig.sEndCallScript, ScriptUtils.GetParams2(us, us.mConfig.sEndCallScript?.fps));

        var ended = Ended.Some;
        if (us.mConfig.bContainsAttrCalc)
            ended |= Ended.Attr;
        if (us.mConfig.bContainsUstateResistance)
            ended |= Ended.Resistance;
        return ended;
    }

    void _AfterRemoval(Ended ended)
    {
        if (ended == Ended.None)
            return;

        if (ended.HasFlag(Ended.Attr))
            _RefreshAttr();
        _RefreshUIDisplay();
        mPlayer.NotifyUstateChanged();
        if (ended.HasFlag(Ended.Resistance))
            _ApplyResistances();
    }

    /// <summary>Ends every ustate that passes the test, beginning with the last on the list.</summary>
    void _RemoveWhere<T>(T with, Func<Ustate, T, bool> ends)
    {
        var ended = Ended.None;
        foreach (var us in lstUstate.WalkBack())
            if (ends(us, with))
                ended |= _End(us);
        _AfterRemoval(ended);
    }

    public void Remove(int id)
    {
        if (Find(id) is { } us)
            _AfterRemoval(_End(us));
    }

    /// <summary>Ends every ustate that has one of these tags.</summary>
    public void RemoveByTagMask(long tagmask) =>
        _RemoveWhere(tagmask, static (us, mask) => (us.mConfig.nTagMask & mask) != 0);

    /// <summary>Ends every ustate, including those that are added meanwhile.</summary>
    public void RemoveAll()
    {
        if (_IsCallingRemoveAll)
            return;

        _IsCallingRemoveAll = true;
        try
        {
            _RemoveWhere(0, static (_, _) => true);
        }
        finally
        {
            _IsCallingRemoveAll = false;
        }
        RemoveAllQuiet(); // those that were added meanwhile
    }

    /// <summary>Ends all ustates without letting their logics finish, as when the character is released.</summary>
    public void RemoveAllQuiet()
    {
        if (lstUstate.Count == 0)
            return;

        for (int i = lstUstate.Count - 1; i >= 0; i--)
            lstUstate[i].TerminateQuiet();
        lstUstate.Clear();
        _AfterRemoval(Ended.Some | Ended.Attr);
    }

    public void OnHPZero() => _RemoveWhere(0, static (us, _) => us.mConfig.mStopCond.bEndOnDie);

    public void NotifyFocusOut() => _RemoveWhere(0, static (us, _) => us.mConfig.mStopCond.bEndOnFocusOut);

    void _ProcShieldBreak()
    {
        _RemoveWhere(0, static (us, _) => us.mConfig.mStopCond.bEndOnShieldBreak);
        mPlayer.NotifyShieldBreak();
    }

    public void NotifyPlayerStateChanged(int st_old, int st_new) =>
        _RemoveWhere(
            st_new,
            static (us, state) =>
            {
                ref readonly var stop = ref us.mConfig.mStopCond;
                return stop.bEndStateChanged
                    || (stop.bEndStatePassive && PlayerDef.IsPassiveState(state))
                    || (stop.bEndStateAttack && PlayerDef.IsAttackState(state));
            }
        );

    /// <summary>Sets the number of stacks, without restarting the ustate.</summary>
    public void ChangeUstateStack(int idx, int stack)
    {
        if (Find(idx) is not { } us)
            return;

        us.mStartParam.nOverlap = stack;
        us.RecalculateStrengthTimeResistance();
        if (!us.mConfig.bContainsAttrCalc)
            return;

        _RefreshAttr();
        mPlayer.NotifyUstateChanged();
    }

    /// <summary>
    /// Lets logics change a hit that the character lands. Its damage is calculated, but not dealt yet.
    /// </summary>
    public void NotifyHitPreCalc(PlayerHitResult result)
    {
        foreach (var us in lstUstate.Walk())
            if (us.mConfig.bContainHitProc)
                us.ProcHit(result);
    }

    public void NotifyHit(PlayerHitResult result) => _CallAll(static conf => conf.sHitCallScript, result);

    public void NotifyKill(PlayerObj plOther) => _CallAll(static conf => conf.sKillCallScript, plOther);

    void _CallAll(Func<UstateConfig, UstateScriptCallConf?> which, object about)
    {
        foreach (var us in lstUstate.Walk())
            if (which(us.mConfig) is { } call)
                us.CallScript(call, ScriptUtils.GetParams3(us, call.fps, about));
    }

    /// <summary>
    /// Notifies the scripts that the character was hit. Then each ustate either ends or lets its logics react.
    /// </summary>
    public void NotifyBehit(PlayerHitResult result)
    {
        _CallAll(static conf => conf.sBehitCallScript, result);

        var ended = Ended.None;
        foreach (var us in lstUstate.WalkBack())
        {
            if (us.mConfig.mStopCond.bEndBeHit && us.TimeEllapsed > SameHitSeconds)
                ended |= _End(us);
            else if (us.mConfig.bContainBehitProc)
                us.ProcBehit(result);
        }
        _AfterRemoval(ended);
    }
}
