namespace Orvel;

// The logic frame moves the simulation; the visual frame then updates what the player sees.
public partial class PlayerObj
{
    /// <summary>In seconds. Shorter visual frames do not update the measured speed.</summary>
    const float ShortestMeasuredFrame = 0.0001f;

    /// <summary>
    /// Runs a logic frame and a visual frame of this many seconds. A battle calls the two separately.
    /// </summary>
    public virtual void OnUpdate(float fTime)
    {
        OnUpdateLogic(fTime);
        OnUpdateVisual(fTime);
    }

    /// <summary>
    /// One step of the simulation, in seconds. The parts rely on its order: input, death, decisions, the act, boxes,
    /// ustates and skills, then motion.
    /// </summary>
    public virtual void OnUpdateLogic(float fTime)
    {
        if (BattleLog.bEnableSyncLog)
            LogFrame();
        _vLastPosLogic = GetPos();
        if (mStateMgr is not { } states)
            return;

        var battle = Battle;
        UpdateInput(battle, fTime);
        mBehitRec?.Update(fTime);
        mTriggerMgr?.DoUpdate(fTime);
        if (battle != null)
        {
            CheckDeath(states);
            if (!battle.mHoldBattleLogic)
                mTargetMgr?.ValidateTarget(fTime);
        }
        mScrObj?.Update(fTime);
        if (bIsLogicActive)
            UpdateAI(fTime);
        mCountDown.DoUpdate(fTime);
        UpdateAct(states, fTime);
        if (bIsLogicActive)
            UpdateBoxes(states, fTime);
        mUstateMgr?.Update(fTime);
        if (battle != null)
            mBattleSkills?.Update(fTime);

        UpdateMotion(states, fTime);
        mGrab?.DoUpdate(fTime);
        mGrab2?.DoUpdate(fTime);
        mAttr?.ChangeFuryBy(mAttr.mBattleAttr.fFuryAddPerSec * fTime);
        if (mTechBall.IsAlive() && mTechBall.Node.IsLive)
            mTechBall.DoUpdateLogic(fTime);

        ProcCollideWithSections(bPush: !MayLeaveSections, out _);
        if (GetPos().Y <= ClientSettings.fSceneFallPlaneY)
            battle?.NotifyPlayerFall(this, (int)eSceneFallProc.kill);
    }

    /// <summary>
    /// Whether the character may leave the walkable sections. A hurt one may: hits can knock it out of them.
    /// </summary>
    bool MayLeaveSections => IsHurt || mAttr is { bNoBounds: true } || mUstateMgr?.mUstateAttr is { bNoBounds: true };

    void LogFrame()
    {
        if (GetTimeLine() is { } line)
            BattleLog.LogLogic($"pl updatelo:{GetID()},{GetPos()},{GetAction()},{line.nSubActIndex},{line.fCurFrame}");
    }

    void UpdateInput(Battle? battle, float fTime)
    {
        if (battle is { mHoldBattleLogic: true } || !bIsLogicActive)
            mInput?.ClearOnce();
        if (bIsLogicActive)
            mInput?.DoUpdate(fTime);
    }

    /// <summary>
    /// Starts the death of a character without HP. Its death waits while another character holds or carries it, and in
    /// the states <see cref="ePlayerState.groundlie"/> and <see cref="ePlayerState.standup"/>.
    /// </summary>
    void CheckDeath(PlayerStateMgr states)
    {
        if (!IsHPZero || IsGrabbed)
            return;

        var state = (ePlayerState)states.GetCurState();
        bool letGo = state == ePlayerState.hurtgrab && mGrab?.IsBeingGrabbed() != true;
        bool knockedDown = letGo || state is ePlayerState.hurtfly or ePlayerState.hurtlie;
        bool onItsFeet = state == ePlayerState.hurtback || !IsHurt;
        if (!knockedDown && !onItsFeet)
            return;

        OnHPZero(bNotify: true);
        if (!states.SetStateByTypeParam((int)ePlayerState.dead, knockedDown ? ActIds.Die : ActIds.DieStanding))
            states.SetStateByType((int)ePlayerState.hurtfly);
    }

    /// <summary>
    /// Ends the act of a character that is no longer stepped because its steps kept failing. The act would never end by
    /// itself. If it made the character invincible, for instance, the character could never be killed.
    /// </summary>
    internal void LoseAct()
    {
        if (mStateMgr is not { } states)
            return;

        states.mStateMgrBattleAttr.invincipal = false;
        mUstateMgr?.Remove(UstateIds.Protected); // the protection after many hits would not end by itself either
        SetDefaultHitBox();
        if (mAttBoxMgr.IsAlive())
            mAttBoxMgr.SetCurAttackBox([], 0);
        if (!IsGrabbed && GetState() != (int)ePlayerState.stand)
            states.SetStateByType((int)ePlayerState.stand);
    }

    void UpdateAI(float fTime)
    {
        if (mAI.IsAlive())
            mAI.DoUpdate(fTime);
        mAISwitcher?.DoUpdate(fTime);
    }

    void UpdateAct(PlayerStateMgr states, float fTime)
    {
        mActTiming?.Update(fTime);
        states.UpdateFrame(fTime);
        mActTiming?.AfterStateUpdate(GetTimeLine()?.GetActConfTimeScale() ?? 1);
    }

    void UpdateBoxes(PlayerStateMgr states, float fTime)
    {
        if (states.mStateMgrBattleAttr.mHitBoxOverride is not { } box)
            SetDefaultHitBox();
        else if (mHitBox.IsAlive())
            mHitBox.SetMinMax(box.v3Inf, box.v3Sup);

        if (mAttBoxMgr.IsAlive())
            mAttBoxMgr.DoUpdate(fTime);
    }

    void UpdateMotion(PlayerStateMgr states, float fTime)
    {
        bool fixedPosition = mAttr is { bFixPosition: true };
        if (fixedPosition)
        {
            SetPos(mOwner.vInitPos);
            mCharCtrl?.Reset(); // otherwise a launched character would never land
        }
        if (mModel.IsAlive() && mModel.mRootMotion.IsAlive())
            mModel.mRootMotion.UpdateFrame(states.sCurAnmName, states.fCurAnmFrame);
        if (fixedPosition || !mCharCtrl.IsAlive())
            return;

        float height = GetPos().Y;
        mCharCtrl.DoUpdate(mActTiming?.fTimeDeltaOutput ?? fTime);
        drop += height - GetPos().Y;
        if (mCharCtrl.isGrounded)
            _vLastGroundPos = GetPos();
    }

    /// <summary>One drawn frame, in seconds: effects, pose and shadow follow what the logic frames did.</summary>
    public virtual void OnUpdateVisual(float fTime)
    {
        var act = mStateMgr?.mStateMgrBattleAttr;
        var ustates = mUstateMgr?.mUstateAttr;
        if (mActEffectMgr.IsAlive())
        {
            mActEffectMgr.OnUpdate(fTime);
            mActEffectMgr.Node.Active = act is not { hideeffect: true };
        }
        if (_trVRoot.IsAlive() && _trVRoot != Node)
            _trVRoot.Active = ustates is not { bHideAll: true };
        _UpdateModelAnimation(fTime);
        if (mShadow.IsAlive())
            mShadow.Node.Active = act is not { noshadow: true } && ustates is not { bHideBody: true };
        if (mDieEff.IsAlive())
            mDieEff.DoUpdate(fTime);
        if (act is { dynbone_simulation: true })
            mDynGroup.DoUpdate(fTime);
        _UpdateFrameStateNotify(fTime);
        MeasureSpeed(fTime);
        if (mTechBall.IsAlive() && mTechBall.Node.IsLive)
            mTechBall.DoUpdateVisual(fTime);
    }

    void MeasureSpeed(float fTime)
    {
        var pos = GetPos();
        if (fTime > ShortestMeasuredFrame)
            _vLastSpeedVisual = (pos - _vLastPosVisual) / fTime;
        _vLastPosVisual = pos;
        LastDrop = drop;
        drop = 0;
    }

    /// <summary>A hook in the visual frame, after the model is posed.</summary>
    public virtual void _UpdateFrameStateNotify(float fTime) { }

    /// <summary>Poses the model and the character's own weapon at the frame of the act.</summary>
    public virtual void _UpdateModelAnimation(float fTime)
    {
        if (!mModel.IsAlive() || mStateMgr is not { } states)
            return;

        states.GetModelAnmState(out string clip, out string weaponClip, out float frame);
        int state = states.GetCurState();
        bool crossFade = PlayerDef.IsAttackReadyState(state) && PlayerDef.IsAttackReadyState(nLastVisualUpdateState);
        mModel.AnimationMainUpdate(clip, frame, crossFade);
        if (mWeaponPerm.IsAlive() && mWeaponPerm.mModel.IsAlive())
            mWeaponPerm.mModel.AnimationMainUpdate(weaponClip, frame);
        nLastVisualUpdateState = state;
        nLastVisualUpdateStateParam = states.mCurStateStartParamCached.nStateParam;
    }

    /// <summary>Updates the material effects, after the visual frame.</summary>
    public virtual void OnLateUpdate(float fTime) => mPlayerMtrlCtrl?.Update(fTime);

    /// <summary>
    /// Keeps <see cref="mInfoBoard"/> over the head, and hides it while the character is dead or hidden.
    /// </summary>
    public void UpdateInfoBoard()
    {
        if (!mInfoBoard.IsAlive())
            return;

        if (!_tpHead.IsAlive() && mModel.IsAlive())
            _tpHead = mModel.GetTagPointByName("Head");
        if (!Node.IsLive || !mModel.IsAlive() || !_tpHead.IsAlive() || IsHPZero || IsBodyHidden)
        {
            mInfoBoard.Node.Active = false;
            return;
        }
        mInfoBoard.Node.Active = true;
        mInfoBoard.SetPosition(_tpHead.Node.Position + new Vector3(0, mModel.fHeight * 0.5f, 0));
        mInfoBoard.RefreshBattleInfo();
    }

    bool IsBodyHidden =>
        mStateMgr is { mStateMgrBattleAttr.hidebody: true }
        || mUstateMgr?.mUstateAttr is { bHideBody: true } or { bHideAll: true };
}
