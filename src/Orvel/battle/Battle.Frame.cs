namespace Orvel;

// The step of a fight. Every call that reaches a script may end the fight: then the rest of the step belongs to nobody.
public partial class Battle
{
    const float SameFloorHeight = 1;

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

        // A stage has either event rules or level logic.
        if (mEventProc.IsEmpty && scene.mBC is { } steps && steps.IsAlive())
            steps.DoUpdate(logic);
        if (IsReleased)
            return;

        if (mHoldBattleLogic)
            _CheckAndAutoEndHoldLogicByInput();
        else if (!bStopBattleTime)
        {
            float advance = dt * mModeTiming.fOverallTimeScale;
            mBattleTimeEllaps += advance;
            if (BattlePauseTimeMgr.GetCur() == null)
                mFightTimeEllaps += advance;
        }

        // A long frame comes in several steps, and a very long one is cut: nobody is to run through a wall.
        float rest = MathF.Min(logic, ClientSettings.fBattleLogicUpdateMaxInterval),
            step = ClientSettings.fBattleLogicUpdateMaxIntervalPerIterate;
        for (; rest >= step && !IsReleased; rest -= step)
            _DoUpdateLogicFrame(step);
        if (!IsReleased)
            _DoUpdateLogicFrame(rest);
    }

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
        for (int i = 0; i < mCheckerList.arChecker.Length && !IsReleased; i++)
        {
            if (mCheckerList.arChecker[i] is not { bEnable: true } checker)
                continue;

            checker.DoUpdate(step);
            if (checker.GetResult() is not 0 and var result)
                checker.EndWithResultEvent(result);
        }
    }

    /// <summary>Those who overlap push each other apart, always by the same length: the heavier one yields less.</summary>
    void _PlayerInterCollisionTick()
    {
        if (mPlayerManager?.lstPlayers is not { } all)
            return;

        for (int i = 0; i < all.Count; i++)
        {
            if (!TakesPart(all[i].mPlayerObj, out var a))
                continue;

            for (int j = i + 1; j < all.Count; j++)
                if (TakesPart(all[j].mPlayerObj, out var b))
                    PushApart(a, b);
        }
    }

    static bool TakesPart(PlayerObj? pl, out PlayerObj taking)
    {
        taking = pl!;
        return pl.IsAlive()
            && pl.IsValid()
            && pl.mUstateMgr?.mUstateAttr is not { bNoInterPlayerCollision: true }
            && pl.mStateMgr is { } states
            && !states.IsOffGround()
            && !states.IsLieState();
    }

    static void PushApart(PlayerObj a, PlayerObj b)
    {
        var way = b.GetPos() - a.GetPos();
        if (MathF.Abs(way.Y) > SameFloorHeight)
            return;

        way.Y = 0;
        float reach = (b.GetRadius() + a.GetRadius()) * ClientSettings.fInterCollisionPlayerScale;
        if (reach * reach - way.LengthSquared() <= 0)
            return;

        float length = way.Length();
        if (length <= 0)
        {
            way = new(0.1f, 0, 0);
            length = 0.1f;
        }
        float weightA = a.GetCollideMass(),
            weightB = b.GetCollideMass();
        var push = way * (ClientSettings.fInterCollisionStr / (weightA + weightB) / length);
        if (a.mAttr is not { bFixPosition: true })
            a.AddMove(push * -weightB);
        if (b.mAttr is not { bFixPosition: true })
            b.AddMove(push * weightA);
    }

    void _UpdatePlayerLogicFrame(float step)
    {
        for (int i = 0; i < mPlayerManager?.Count; i++)
        {
            var player = mPlayerManager.At(i);
            if (player.bDirty)
                Rebuild(player);
            if (player.mPlayerGO.IsAlive() && player.mPlayerGO.IsLive && player.mPlayerObj.IsAlive())
                player.mPlayerObj.OnUpdateLogic(step);
            if (IsReleased)
                return;
        }
        mBattleUserSelf.DoUpdateLogic(step);

        if (
            GetSelfPlayer() is not { nLastSceneSectionIndex: >= 0 and var section } self
            || !self.IsAlive()
            || section == nFocusSectionIndex
        )
            return;

        nFocusSectionIndex = section;
        InvokeSceneEvent((int)ClientDef.SceneEvent.EVENT_ENTER_SECTION, section);
        if (Stage?.mCamCtrl is { } camera && camera.IsAlive())
            camera.OnSectionChange();
    }

    /// <summary>Another role or other clothes make a new character, which takes the place of the old one.</summary>
    void Rebuild(Player player)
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
        for (int i = lstWeaponObj.Count - 1; i >= 0; i--)
            if (!lstWeaponObj[i].IsAlive())
                lstWeaponObj.RemoveAt(i);
        for (int i = 0; i < lstWeaponObj.Count; i++)
            if (lstWeaponObj[i].IsAlive())
                lstWeaponObj[i].DoUpdate(step);
    }

    public void _DoUpdateVisualFrame(float dt)
    {
        if (mPlayerManager is not { } roster)
            return;

        if (!bPauseAll)
        {
            mHitEffMgr?.Update(dt, 1);
            _ReleaseGonePlayers(roster);
            // Those two scale the time themselves, or go by that of the stage.
            if (mPubEffContainer.IsAlive())
                mPubEffContainer.DoUpdate(Clock.Delta);
            mSceneCarrierMgr?.ProcPlayerCarry(Clock.Delta);
        }
        for (int i = 0; i < roster.Count; i++)
        {
            var player = roster.At(i);
            if (player.mPlayerGO.IsAlive() && player.mPlayerGO.IsLive && player.mPlayerObj.IsAlive())
                player.mPlayerObj.OnUpdateVisual(dt);
        }
        mShootMgr?.UpdateVisualFrame(dt);
        mGameScene?.mPostEffMgr?.DoUpdate(dt);
        if (
            mGameScene?.mMainCamDirector is { } director
            && director.IsAlive()
            && director.GetMainCamera() is { } camera
            && camera.IsAlive()
        )
            fCurSceneRotationY = camera.Node.Euler.Y;
    }

    /// <summary>Whoever has been switched off or destroyed is out; what is left of them goes when the stage is cleared.</summary>
    void _ReleaseGonePlayers(PlayerManager roster)
    {
        for (int i = roster.Count - 1; i >= 0; i--)
        {
            if (
                i >= roster.Count
                || roster.At(i) is not { } player
                || (player.mPlayerGO.IsAlive() && player.mPlayerGO.Active)
            )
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
        for (int i = 0; i < mPlayerManager?.Count; i++)
            if (mPlayerManager.At(i).mPlayerObj is { } pl && pl.IsAlive())
                pl.UpdateInfoBoard();
        mItemDropMgr.DoUpdate(Clock.Delta);
        BattleDebug.DrawGizmos();
    }
}
