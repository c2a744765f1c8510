namespace Orvel;

// Steps, hits and whatever else ends states. Scripts and logics may add and remove states meanwhile, so lists are walked by index.
public sealed partial class UstateMgr
{
    bool _IsCallingRemoveAll;

    public void Update(float dt)
    {
        if (Battle.Cur is { } fight && (fight.mHoldBattleLogic || fight.mState != (int)Battle.State.run)) return;
        for (int i = 0; i < lstUstate.Count; i++)
            if (lstUstate[i].mConfig.nRunWhenFocusOut != 0 || mPlayer.bIsLogicActive) lstUstate[i].Update(dt);

        // No more than there are now: a state that adds itself again when it ends has to wait.
        bool changed = false, attr = false;
        for (int left = lstUstate.Count; left > 0 && _FirstEnded() is >= 0 and var i; left--)
        {
            attr |= lstUstate[i].mConfig.bContainsAttrCalc;
            changed = true;
            _EndAt(i);
        }
        if (changed) _AfterRemoval(attr);
        _RefreshPerFrame();
    }

    int _FirstEnded()
    {
        for (int i = 0; i < lstUstate.Count; i++)
            if (lstUstate[i].IsEnded() || lstUstate[i].mConfig.mStopCond.bEndOnNoGrab && mPlayer.mGrab2?.IsGrabing() != true) return i;
        return -1;
    }

    /// <summary>Off the list first: what the end brings about must not find the state again.</summary>
    void _EndAt(int i)
    {
        var us = lstUstate[i];
        lstUstate.RemoveAt(i);
        us.Terminate();
        us.CallScript(us.mConfig.sEndCallScript, ScriptUtils.GetParams2(us, us.mConfig.sEndCallScript?.fps));
    }

    void _AfterRemoval(bool attr)
    {
        if (attr) _RefreshAttr();
        _RefreshUIDisplay();
        mPlayer.NotifyUstateChanged();
    }

    /// <summary>Ends every state that the test names, from the back.</summary>
    void _RemoveWhere<T>(T with, Func<Ustate, T, bool> ends)
    {
        bool changed = false, attr = false;
        for (int i = lstUstate.Count - 1; i >= 0; i--)
        {
            if (i >= lstUstate.Count || !ends(lstUstate[i], with)) continue;
            attr |= lstUstate[i].mConfig.bContainsAttrCalc;
            changed = true;
            _EndAt(i);
        }
        if (changed) _AfterRemoval(attr);
    }

    public void Remove(int id)
    {
        int i = _IndexOf(id);
        if (i < 0)
        {
            _RefreshUIDisplay();
            return;
        }
        bool attr = lstUstate[i].mConfig.bContainsAttrCalc;
        _EndAt(i);
        _AfterRemoval(attr);
    }

    /// <summary>Every state that shares a tag.</summary>
    public void RemoveByTagMask(long tagmask) => _RemoveWhere(tagmask, static (us, mask) => (us.mConfig.nTagMask & mask) != 0);

    public void RemoveAll()
    {
        if (_IsCallingRemoveAll) return;
        _IsCallingRemoveAll = true;
        _RemoveWhere(0, static (_, _) => true);
        _IsCallingRemoveAll = false;
        RemoveAllQuiet();       // what the ends have added
    }

    /// <summary>For a character that is taken apart: the states stop, and do nothing more.</summary>
    public void RemoveAllQuiet()
    {
        if (lstUstate.Count == 0) return;
        for (int i = lstUstate.Count - 1; i >= 0; i--) lstUstate[i].TerminateQuiet();
        lstUstate.Clear();
        _AfterRemoval(true);
    }

    public void OnHPZero() => _RemoveWhere(0, static (us, _) => us.mConfig.mStopCond.bEndOnDie);
    public void NotifyFocusOut() => _RemoveWhere(0, static (us, _) => us.mConfig.mStopCond.bEndOnFocusOut);

    void _ProcShieldBreak()
    {
        _RemoveWhere(0, static (us, _) => us.mConfig.mStopCond.bEndOnShieldBreak);
        mPlayer.NotifyShieldBreak();
    }

    public void NotifyPlayerStateChanged(int st_old, int st_new) => _RemoveWhere(st_new, static (us, state) =>
    {
        ref readonly var stop = ref us.mConfig.mStopCond;
        return stop.bEndStateChanged || stop.bEndStatePassive && PlayerDef.IsPassiveState(state) || stop.bEndStateAttack && PlayerDef.IsAttackState(state);
    });

    public void ChangeUstateStack(int idx, int stack)
    {
        if (Find(idx) is not { } us) return;
        us.mStartParam.nOverlap = stack;
        us.RecalculateStrengthTimeResistance();
        if (!us.mConfig.bContainsAttrCalc) return;
        _RefreshAttr();
        mPlayer.NotifyUstateChanged();
    }

    /// <summary>The damage of a hit by the character is known and not dealt yet.</summary>
    public void NotifyHitPreCalc(PlayerHitResult result)
    {
        for (int i = 0; i < lstUstate.Count; i++)
        {
            var us = lstUstate[i];
            for (int n = 0; us.mConfig.bContainHitProc && n < us.lstLogic.Count; n++) us.lstLogic[n]?.ProcHit(result);
        }
    }

    public void NotifyHit(PlayerHitResult result) => _CallAll(static conf => conf.sHitCallScript, result);
    public void NotifyKill(PlayerObj plOther) => _CallAll(static conf => conf.sKillCallScript, plOther);

    void _CallAll(Func<UstateConfig, UstateScriptCallConf?> which, object about)
    {
        for (int i = 0; i < lstUstate.Count; i++)
            if (which(lstUstate[i].mConfig) is { } call) lstUstate[i].CallScript(call, ScriptUtils.GetParams3(lstUstate[i], call.fps, about));
    }

    public void NotifyBehit(PlayerHitResult result)
    {
        _CallAll(static conf => conf.sBehitCallScript, result);
        // The very hit that brings a state does not end it.
        _RemoveWhere(result, static (us, hit) =>
        {
            if (us.mConfig.mStopCond.bEndBeHit && us.TimeEllapsed > 0.01f) return true;
            for (int n = 0; us.mConfig.bContainBehitProc && n < us.lstLogic.Count; n++) us.lstLogic[n]?.ProcBehit(hit);
            return false;
        });
    }
}
