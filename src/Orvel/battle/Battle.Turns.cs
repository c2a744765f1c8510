namespace Orvel;

// The turns of a fight: its start, pauses, and how it ends.
public partial class Battle
{
    /// <summary>From now on the player steers this one; the others of the user wait.</summary>
    public virtual void SetPlayerSelf(PlayerObj? plo)
    {
        var before = mBattleUserSelf.mCurPlayer;
        mBattleUserSelf.SetCurPlayer(plo);
        var all = mBattleUserSelf.lstPlayerObj;
        for (int i = 0; i < all.Count; i++)
            if (all[i].IsAlive())
                all[i].OnCtrlFocusChange(all[i] == plo, all[i] == plo ? before : plo);
        InvokeSceneEvent((int)ClientDef.SceneEvent.EVENT_MAINROLE_SWITCH, 0);
    }

    public virtual void BattleStart()
    {
        bPauseAll = false;
        mState = (int)State.run;
        mModeTiming.fOverallTimeScale = 1;
        SetHoldLogicForPlayers(false);
        if (mUIBattle.IsAlive())
            mUIBattle.OnBattleStartOK();
        mBattleUserSelf.NotifyBattleStart();
        if (GetSelfPlayer() is { } self && self.IsAlive())
            self.NotifyBattleStart();
        bStopBattleTime = false;
        mRandCache.Rewind();
        if (mGameScene != null)
            InvokeSceneEvent((int)ClientDef.SceneEvent.EVENT_SCENE_START, 0);
        Tell("OnBattleStart", ScriptUtils.GetParams0());
        _CalcMaxNPC();
    }

    /// <summary>Counts the NPCs that the level logic is going to send, and shares the stage's experience between them.</summary>
    public void _CalcMaxNPC()
    {
        nNPCCount_Cached = 0;
        if (mGameScene?.mBC is not { } logic || !logic.IsAlive())
            return;

        foreach (var trigger in logic.lstTrigger)
        {
            if (trigger.mInstru is not { } list || !list.IsAlive() || !list.IsLive)
                continue;

            foreach (var step in list.lstInstruction)
                if (
                    step.eType == eBLLInstructionType.spawn_npc_summon
                    && new FunctionParamSet(step.Param(7)).GetS("NoCount") != "1"
                )
                    nNPCCount_Cached += step.Param(0).AsSpan().Count(',') + 1;
        }
        if (nNPCCount_Cached > 0)
            nBattleExpPerNPC = (SceneConf?.ExpTotal ?? 0) / nNPCCount_Cached;
    }

    public void SetPauseAll(bool bPause)
    {
        bPauseAll = bPause;
        mModeTiming.fOverallTimeScale = bPause ? 0 : 1;
    }

    /// <summary>Options: ForceStand (1), EndOnInput (0), EndOnInputEvent (0).</summary>
    public void SetHoldLogicForPlayers(bool bHold, object? oFps = null)
    {
        mHoldBattleLogic = bHold;
        if (!bHold)
            return;

        var options = FunctionParamSet.AutoConvertFrom(oFps);
        if (options != null)
        {
            bAutoEndHoldLogicOnInput = options.SafeI("EndOnInput", 0) == 1;
            nHoldLogicEndOnInputEvent = options.SafeI("EndOnInputEvent", 0);
        }
        if (options == null || options.SafeI("ForceStand", 1) == 1)
            ForceStand();
    }

    /// <summary>Whoever walks or attacks stops.</summary>
    void ForceStand()
    {
        for (int i = 0; i < mPlayerManager?.Count; i++)
            if (
                mPlayerManager.At(i).mPlayerObj is { } pl
                && pl.IsAlive()
                && !pl.IsSummoned()
                && (pl.GetState() == (int)ePlayerState.move || PlayerDef.IsAttackState(pl.GetState()))
            )
                pl.mStateMgr?.SetStateByType((int)ePlayerState.stand);
    }

    void _CheckAndAutoEndHoldLogicByInput()
    {
        if (!bAutoEndHoldLogicOnInput || !mUIBattle.IsAlive() || mUIBattle.mUISkill is not { } keys || !keys.IsAlive())
            return;

        for (int chain = 1; chain <= 16; chain++)
        {
            if (!keys.IsKeyPressed(chain))
                continue;

            SetHoldLogicForPlayers(false);
            bAutoEndHoldLogicOnInput = false;
            if (nHoldLogicEndOnInputEvent != 0)
                InvokeSceneEvent(nHoldLogicEndOnInputEvent, 0);
            return;
        }
    }

    /// <summary>Won. Once for each stage.</summary>
    public virtual void TriggerLevelPass()
    {
        if (bTriggerLevelPassOK)
            return;

        bTriggerLevelPassOK = true;
        mCheckerList.Clear();
        GameSend.SendEvent(EVENT_SCENE_AUTO, SceneIdx);
        bStopBattleTime = true;
        mState = (int)State.end;
        Tell("OnBattleWin", ScriptUtils.GetParams0());
    }

    /// <summary>Lost. Nobody is told: the scripts look at the state. A stage that was won stays so, but without stars.</summary>
    public void SetLevelFail()
    {
        mFps.Set("Star", 0);
        if (bTriggerLevelPassOK)
            return;

        mState = (int)State.end;
        bStopBattleTime = true;
    }

    // Goals that scripts set. Values below 1 take them away.

    public void SetCountDownKillEvent(int durationMS, int nKillCount, int nFinishEvent, int nFailEvent, string sDisplay)
    {
        bool on = durationMS >= 1 && nKillCount >= 1;
        SetGoal(BattleConditionChecker_CountDown.Slot, on ? CountDown(durationMS, nFailEvent) : null);
        SetGoal(
            BattleConditionChecker_KillCount.Slot,
            on ? new BattleConditionChecker_KillCount(this, nKillCount) { nSuccEvent = nFinishEvent } : null
        );
    }

    public void SetCountDownEvent(int durationMS, int nFinishEvent) =>
        SetGoal(BattleConditionChecker_CountDown.Slot, durationMS >= 1 ? CountDown(durationMS, nFinishEvent) : null);

    /// <summary>In spite of its name it counts enemies.</summary>
    public void SetKillGroupCountEvent(int nCount, int nFinishEvent, string sDisplay) =>
        SetGoal(
            BattleConditionChecker_KillCount.Slot,
            nCount >= 1 ? new BattleConditionChecker_KillCount(this, nCount) { nSuccEvent = nFinishEvent } : null
        );

    BattleConditionChecker_CountDown CountDown(int durationMS, int ev) =>
        new(this, durationMS * 0.001f) { nFailEvent = ev };

    void SetGoal(int slot, BattleConditionCheckerBase? checker)
    {
        if (mState == (int)State.end)
            return;

        if (checker != null)
            mCheckerList.AddChecker(checker);
        else
            mCheckerList.RemoveChecker(slot);
    }
}
