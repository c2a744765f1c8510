namespace Orvel;

// A frame of a battle. Every call that reaches a script may release the battle, hence the checks of IsReleased.
public partial class Battle
{
    public override void OnUpdate()
    {
        float dt = Clock.Delta;
        if (!bPauseAll)
            mSlowMotion.Update(dt);
        mModeTiming.SetEngineTimeUpdateDefault(dt);
        if (mGameScene is not { } scene || SceneConf == null)
            return;

        scene.LogicFramePreUpdate();
        if (IsReleased || !bLevelSceneBuildComplete)
            return;

        if (!bPauseAll)
            _UpdateLogic(scene, dt);
        if (IsReleased)
            return;

        scene.LogicFramePostUpdate();
        _DoUpdateVisualFrame(mModeTiming.VisualDeltaTime);
        if (IsReleased)
            return;

        _UpdateAudioListenerPos();
        scene.VisualFrameUpdate();
    }

    void _UpdateLogic(GameScene scene, float dt)
    {
        float logic = mModeTiming.LogicDeltaTime;
        mEventProc.OnUpdate(logic);
        if (IsReleased)
            return;

        // Level logic runs only in a stage without event rules.
        if (mEventProc.IsEmpty && scene.mBC is { } steps && steps.IsAlive())
            steps.DoUpdate(logic);
        if (IsReleased || bPauseAll)
            return;

        if (mHoldBattleLogic)
            _CheckAndAutoEndHoldLogicByInput();
        else if (!bStopBattleTime)
            AdvanceClocks(dt * mModeTiming.fOverallTimeScale);

        // A long frame is split into several steps, and the rest of a very long one is dropped.
        float rest = MathF.Min(logic, ClientSettings.fBattleLogicUpdateMaxInterval);
        float longestStep = ClientSettings.fBattleLogicUpdateMaxIntervalPerIterate;
        while (longestStep > 0 && rest >= longestStep && !IsReleased && !bPauseAll)
        {
            _DoUpdateLogicFrame(longestStep);
            rest -= longestStep;
        }
        if (!IsReleased && !bPauseAll)
            _DoUpdateLogicFrame(rest);
    }

    void AdvanceClocks(float seconds)
    {
        mBattleTimeEllaps += seconds;
        if (BattlePauseTimeMgr.GetCur() == null)
            mFightTimeEllaps += seconds;
    }

    /// <summary>One logic frame. The order of the steps in it affects how a fight goes.</summary>
    public void _DoUpdateLogicFrame(float step)
    {
        mForceFieldMgr?.OnFrameBegin();
        _PlayerInterCollisionTick();
        _UpdatePlayerLogicFrame(step);
        if (IsReleased)
            return;

        mShootMgr?.UpdateLogicFrame(step);
        if (IsReleased)
            return;

        _UpdateWeapons(step);
        mAttackCollision?.Update();
        if (IsReleased)
            return;

        mForceFieldMgr?.OnUpdate(step);
        mPickableUsableItemObjMgr?.DoUpdate(step);
        if (IsReleased)
            return;

        mLogicRun?.DoUpdate(step);
        UpdateCheckers(step);
    }

    void UpdateCheckers(float step)
    {
        foreach (var checker in mCheckerList.arChecker)
        {
            if (IsReleased || checker is not { bEnable: true })
                continue;

            checker.DoUpdate(step);
            int result = checker.GetResult();
            if (result != BattleConditionCheckerBase.Undecided)
                checker.EndWithResultEvent(result);
        }
    }

    void _UpdatePlayerLogicFrame(float step)
    {
        foreach (var player in (mPlayerManager?.lstPlayers).WalkWithNewcomers())
        {
            if (player.bDirty)
                steps.Run(player, step, rebuild);
            if (player.mPlayerObj.IsAlive() && player.mPlayerObj.Node.IsLive)
                StepCharacter(player.mPlayerObj, step);
            if (IsReleased)
                return;
        }
        mBattleUserSelf.DoUpdateLogic(step);
        FollowSelfIntoSection();
    }

    void StepCharacter(PlayerObj character, float step)
    {
        bool isStepped = steps.Run(character, step, static (character, step) => character.OnUpdateLogic(step));
        if (isStepped)
            return;

        if (character.IsHPZero)
            steps.Run(character, step, static (character, _) => Bury(character));
        else
            steps.Run(character, step, static (character, _) => character.LoseAct());
    }

    /// <summary>
    /// Handles the death of a character that has no HP left, but is no longer stepped because its steps kept failing.
    /// Without this, it would neither die nor disappear, and a stage may wait for both. A hero's body stays, as he may
    /// be revived.
    /// </summary>
    static void Bury(PlayerObj character)
    {
        character.OnHPZero(bNotify: true);
        if (character.IsNPC())
            character.Node.Active = false;
    }

    void FollowSelfIntoSection()
    {
        var self = GetSelfPlayer();
        int section = self.IsAlive() ? self.nLastSceneSectionIndex : -1;
        if (section < 0 || section == nFocusSectionIndex)
            return;

        nFocusSectionIndex = section;
        Raise(ClientDef.SceneEvent.EVENT_ENTER_SECTION, section);
        if (Stage?.mCamCtrl is { } camera && camera.IsAlive())
            camera.OnSectionChange();
    }

    /// <summary>
    /// Builds a character. If it replaces an old one, as when its role or clothes have changed, it gets the old one's
    /// team and slot in the <see cref="BattleUser"/>.
    /// </summary>
    void Rebuild(Player player, float _)
    {
        var before = player.mPlayerObj;
        int team = before?.nTeam ?? 0;
        player.Build();
        player.bDirty = false;
        if (before is null || player.mPlayerObj is not { } now || now == before || !now.IsAlive())
            return;

        now.SetTeam(team, false);
        if (before.mBattleUser is not { } user || !user.Replace(before, now))
            return;

        if (user.mCurPlayer == before)
            SetPlayerSelf(now);
        else
            now.OnCtrlFocusChange(false, user.mCurPlayer);
    }

    void _UpdateWeapons(float step)
    {
        lstWeaponObj.RemoveAll(static weapon => !weapon.IsAlive());
        for (int i = 0; i < lstWeaponObj.Count; i++)
            if (lstWeaponObj[i].IsAlive())
                steps.Run(lstWeaponObj[i], step, static (weapon, step) => weapon.DoUpdate(step));
    }

    public void _DoUpdateVisualFrame(float dt)
    {
        if (mPlayerManager is not { } roster)
            return;

        if (!bPauseAll)
        {
            mHitEffMgr?.Update(dt, 1);
            _ReleaseGonePlayers(roster);
            // Unscaled time for both: the effects apply the time scale themselves, and the carriers ignore the time.
            if (mPubEffContainer.IsAlive())
                mPubEffContainer.DoUpdate(Clock.Delta);
            mSceneCarrierMgr?.ProcPlayerCarry(Clock.Delta);
        }
        foreach (var character in Characters)
            if (character.Node.IsLive)
                steps.Run(character, dt, static (character, dt) => character.OnUpdateVisual(dt));
        mShootMgr?.UpdateVisualFrame(dt);
        mGameScene?.mPostEffMgr?.DoUpdate(dt);

        var director = mGameScene?.mMainCamDirector;
        var camera = director.IsAlive() ? director.GetMainCamera() : null;
        if (camera.IsAlive())
            fCurSceneRotationY = camera.Node.Euler.Y;
    }

    /// <summary>
    /// Moves characters whose node is inactive or destroyed from the roster to <see cref="lstDeadPlayers"/>.
    /// </summary>
    void _ReleaseGonePlayers(PlayerManager roster)
    {
        foreach (var player in roster.lstPlayers.WalkBack())
        {
            if (player.mPlayerGO.IsAlive() && player.mPlayerGO.Active)
                continue;

            player.Release(false);
            roster.RemovePlayer(player);
            lstDeadPlayers.Add(player);
        }
    }

    public override void OnLateUpdate()
    {
        base.OnLateUpdate();
        if (IsReleased)
            return;

        Stage?.DoLateUpdate();
        foreach (var character in Characters)
            steps.Run(character, 0, static (character, _) => character.UpdateInfoBoard());
        mItemDropMgr.DoUpdate(Clock.Delta);
        BattleDebug.DrawGizmos();
    }
}
