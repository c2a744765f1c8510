namespace Orvel;

// Steps, hits and whatever else ends states. Scripts and logics may add and remove states meanwhile, so lists are walked by index.
public sealed partial class UstateMgr
{
    bool _IsCallingRemoveAll;

    public void Update(float dt)
    {
        if (Battle.Cur is { } fight && (fight.mHoldBattleLogic || fight.mState != (int)Battle.State.run))
            return;

        for (int i = 0; i < lstUstate.Count; i++)
            if (lstUstate[i].mConfig.nRunWhenFocusOut != 0 || mPlayer.bIsLogicActive)
                lstUstate[i].Update(dt);

        // No more than there are now: a state that adds itself again when it ends has to wait.
        var ended = Ended.None;
        for (int left = lstUstate.Count; left > 0 && _FirstEnded() is >= 0 and var i; left--)
            ended |= _EndAt(i);
        _AfterRemoval(ended);
        _RefreshPerFrame();
    }

    int _FirstEnded()
    {
        for (int i = 0; i < lstUstate.Count; i++)
            if (
                lstUstate[i].IsEnded()
                || (lstUstate[i].mConfig.mStopCond.bEndOnNoGrab && mPlayer.mGrab2?.IsGrabing() != true)
            )
                return i;
        return -1;
    }

    /// <summary>What the states that have ended were about.</summary>
    [Flags]
    enum Ended
    {
        None,
        Some = 1,
        Attr = 2,
        Resistance = 4,
    }

    /// <summary>Off the list first: what the end brings about must not find the state again.</summary>
    Ended _EndAt(int i)
    {
        var us = lstUstate[i];
        lstUstate.RemoveAt(i);
        us.Terminate();
        us.CallScript(us.mConfig.sEndCallScript, ScriptUtils.GetParams2(us, us.mConfig.sEndCallScript?.fps));
        return Ended.Some
            | (us.mConfig.bContainsAttrCalc ? Ended.Attr : 0)
            | (us.mConfig.bContainsUstateResistance ? Ended.Resistance : 0);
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

    /// <summary>Ends every state that the test names, from the back.</summary>
    void _RemoveWhere<T>(T with, Func<Ustate, T, bool> ends)
    {
        var ended = Ended.None;
        for (int i = lstUstate.Count - 1; i >= 0; i--)
            if (i < lstUstate.Count && ends(lstUstate[i], with))
                ended |= _EndAt(i);
        _AfterRemoval(ended);
    }

    public void Remove(int id)
    {
        if (_IndexOf(id) is >= 0 and var i)
            _AfterRemoval(_EndAt(i));
    }

    /// <summary>Every state that shares a tag.</summary>
    public void RemoveByTagMask(long tagmask) =>
        _RemoveWhere(tagmask, static (us, mask) => (us.mConfig.nTagMask & mask) != 0);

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
        RemoveAllQuiet(); // what the ends have added
    }

    /// <summary>For a character that is taken apart: the states stop, and do nothing more.</summary>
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

    /// <summary>The damage of a hit by the character is known and not dealt yet.</summary>
    public void NotifyHitPreCalc(PlayerHitResult result)
    {
        for (int i = 0; i < lstUstate.Count; i++)
        {
            var us = lstUstate[i];
            for (int n = 0; us.mConfig.bContainHitProc && n < us.lstLogic.Count; n++)
                us.lstLogic[n]?.ProcHit(result);
        }
    }

    public void NotifyHit(PlayerHitResult result) => _CallAll(static conf => conf.sHitCallScript, result);

    public void NotifyKill(PlayerObj plOther) => _CallAll(static conf => conf.sKillCallScript, plOther);

    void _CallAll(Func<UstateConfig, UstateScriptCallConf?> which, object about)
    {
        for (int i = 0; i < lstUstate.Count; i++)
            if (which(lstUstate[i].mConfig) is { } call)
                lstUstate[i].CallScript(call, ScriptUtils.GetParams3(lstUstate[i], call.fps, about));
    }

    public void NotifyBehit(PlayerHitResult result)
    {
        _CallAll(static conf => conf.sBehitCallScript, result);
        // The very hit that brings a state does not end it.
        _RemoveWhere(
            result,
            static (us, hit) =>
            {
                if (us.mConfig.mStopCond.bEndBeHit && us.TimeEllapsed > 0.01f)
                    return true;

                for (int n = 0; us.mConfig.bContainBehitProc && n < us.lstLogic.Count; n++)
                    us.lstLogic[n]?.ProcBehit(hit);
                return false;
            }
        );
    }
}
