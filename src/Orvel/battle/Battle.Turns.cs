namespace Orvel;

// The turns of a battle: how it starts, and how it ends.
public partial class Battle
{
    /// <summary>Lets the player steer this hero. The user's other heroes get no input and no AI.</summary>
    public virtual void SetPlayerSelf(PlayerObj? plo)
    {
        var previous = mBattleUserSelf.mCurPlayer;
        mBattleUserSelf.SetCurPlayer(plo);
        for (int i = 0; mBattleUserSelf.At(i) is { } hero; i++)
        {
            if (hero == plo)
                hero.OnCtrlFocusChange(true, previous);
            else
                hero.OnCtrlFocusChange(false, plo);
        }
        Raise(ClientDef.SceneEvent.EVENT_MAINROLE_SWITCH);
    }

    /// <summary>
    /// Starts the battle. Ends the pause and the hold of scripts and stage data, but not those of others.
    /// </summary>
    public virtual void BattleStart()
    {
        EndHoldsOfScripts();
        StartRun();
    }

    /// <summary>
    /// Starts the battle at the end of a story, unless it has started already. Ends the pause and the hold that scripts
    /// and stage data had set before the story; a menu that has opened since keeps the battle paused. Does nothing
    /// while the battle changes its stage: it starts when the curtain has opened.
    /// </summary>
    internal void StartAfter(Story? story)
    {
        if (IsReleased || CurState != State.not_start || IsChangingStage)
            return;

        if (story != null)
        {
            pausedBy.Release(null, story.PauseBefore);
            heldBy.Release(null, story.HoldBefore);
        }
        StartRun();
    }

    /// <summary>Starts the battle, and leaves pauses and holds as they are.</summary>
    internal void StartRun()
    {
        CurState = State.run;
        fallenFriend = null;
        SetPace();
        if (mUIBattle.IsAlive())
            mUIBattle.OnBattleStartOK();
        mBattleUserSelf.NotifyBattleStart();
        if (GetSelfPlayer() is { } self && self.IsAlive())
            self.NotifyBattleStart();
        bStopBattleTime = false;
        mRandCache.Rewind();
        if (mGameScene != null)
            Raise(ClientDef.SceneEvent.EVENT_SCENE_START);
        Tell("OnBattleStart");
        _CalcMaxNPC();
    }

    /// <summary>
    /// Sums up <see cref="CountedNPCs"/>, and divides the stage's battle experience among these NPCs.
    /// </summary>
    public void _CalcMaxNPC()
    {
        nNPCCount_Cached = 0;
        if (mGameScene?.mBC is not { } logic || !logic.IsAlive())
            return;

        foreach (var trigger in logic.lstTrigger)
        {
            if (!trigger.mInstru.IsAlive() || !trigger.mInstru.IsLive)
                continue;

            foreach (var instruction in trigger.mInstru.lstInstruction)
                nNPCCount_Cached += CountedNPCs(instruction);
        }
        if (nNPCCount_Cached > 0)
            nBattleExpPerNPC = (SceneConf?.ExpTotal ?? 0) / nNPCCount_Cached;
    }

    /// <summary>
    /// How many NPCs the instruction adds to <see cref="nNPCCount_Cached"/>. 0 if it is not "spawn_npc_summon", lacks
    /// the parameter with the options, or has the option "NoCount=1".
    /// </summary>
    static int CountedNPCs(BLLInstruction instruction)
    {
        const int serialsParam = 0;
        const int optionsParam = 7;
        if (instruction.eType != eBLLInstructionType.spawn_npc_summon || instruction.arParams.Length <= optionsParam)
            return 0;
        if (new FunctionParamSet(instruction.Param(optionsParam)).GetS("NoCount") == "1")
            return 0;

        return instruction.Param(serialsParam).Split(',').Length;
    }

    /// <summary>Stops all characters that walk or attack, except summons.</summary>
    void ForceStand()
    {
        foreach (var character in Characters)
        {
            int state = character.GetState();
            bool isBusy = (ePlayerState)state == ePlayerState.move || PlayerDef.IsAttackState(state);
            if (isBusy && !character.IsSummoned())
                character.mStateMgr?.SetStateByType((int)ePlayerState.stand);
        }
    }

    /// <summary>
    /// Wins the stage, and reports that to the server and the scripts. Does nothing if the stage is already won, or
    /// while the battle changes to another stage.
    /// </summary>
    public virtual void TriggerLevelPass()
    {
        if (bTriggerLevelPassOK || IsChangingStage)
            return;

        bTriggerLevelPassOK = true;
        mCheckerList.Clear();
        GameSend.SendEvent(EVENT_SCENE_AUTO, SceneIdx);
        bStopBattleTime = true;
        CurState = State.end;
        Tell("OnBattleWin");
    }

    /// <summary>
    /// Loses the stage, and sets the flag "Star" to 0. Nobody is notified: scripts check <see cref="mState"/>. If the
    /// stage is already won, or while the battle changes to another one, only the flag is set.
    /// </summary>
    public void SetLevelFail()
    {
        mFps.Set("Star", 0);
        if (bTriggerLevelPassOK || IsChangingStage)
            return;

        CurState = State.end;
        bStopBattleTime = true;
    }

    /// <summary>
    /// Sets a goal: this many more kills within a time limit. Success raises <paramref name="nFinishEvent"/>, and
    /// failure <paramref name="nFailEvent"/>. A duration or count below 1 removes the goal; <paramref name="sDisplay"/>
    /// has no effect.
    /// </summary>
    public void SetCountDownKillEvent(int durationMS, int nKillCount, int nFinishEvent, int nFailEvent, string sDisplay)
    {
        bool isSet = durationMS >= 1 && nKillCount >= 1;
        SetCountDownEvent(isSet ? durationMS : 0, nFailEvent);
        SetKillGroupCountEvent(isSet ? nKillCount : 0, nFinishEvent, sDisplay);
        if (!isSet || HasEnded)
            return;

        var time = mCheckerList.GetChecker(BattleConditionChecker_CountDown.Slot)!;
        var kills = mCheckerList.GetChecker(BattleConditionChecker_KillCount.Slot)!;
        time.Counterpart = kills;
        kills.Counterpart = time;
    }

    /// <summary>Sets a time limit whose end raises that scene event. A duration below 1 removes it.</summary>
    public void SetCountDownEvent(int durationMS, int nFinishEvent)
    {
        if (HasEnded)
            return;

        mCheckerList.RemoveChecker(BattleConditionChecker_CountDown.Slot);
        if (durationMS >= 1)
            mCheckerList.AddChecker(
                new BattleConditionChecker_CountDown(this, durationMS * 0.001f) { nFailEvent = nFinishEvent }
            );
    }

    /// <summary>
    /// Sets a goal of this many more kills. Despite its name, it counts single enemies instead of groups. A count below
    /// 1 removes the goal.
    /// </summary>
    public void SetKillGroupCountEvent(int nCount, int nFinishEvent, string sDisplay)
    {
        if (HasEnded)
            return;

        mCheckerList.RemoveChecker(BattleConditionChecker_KillCount.Slot);
        if (nCount >= 1)
            mCheckerList.AddChecker(new BattleConditionChecker_KillCount(this, nCount) { nSuccEvent = nFinishEvent });
    }
}
