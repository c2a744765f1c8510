namespace Orvel;

// The logic frame moves the simulation; the visual frame follows it with all that is seen.
public partial class PlayerObj
{
    const int DeadFlyingAct = 330;
    protected const int DeadStandingAct = 334;

    /// <summary>Both halves at once, outside fights.</summary>
    public virtual void OnUpdate(float fTime)
    {
        OnUpdateLogic(fTime);
        OnUpdateVisual(fTime);
    }

    /// <summary>The order is the whole contract between the parts of a character.</summary>
    public virtual void OnUpdateLogic(float fTime)
    {
        if (BattleLog.bEnableSyncLog)
            LogFrame();
        _vLastPosLogic = GetPos();
        if (mStateMgr is not { } states)
            return;

        var fight = Battle.Cur;

        if (mInput != null)
        {
            if (fight is { mHoldBattleLogic: true } || !bIsLogicActive)
                mInput.ClearOnce();
            if (bIsLogicActive)
                mInput.DoUpdate(fTime);
        }
        mBehitRec?.Update(fTime);
        mTriggerMgr?.DoUpdate(fTime);
        if (fight != null)
        {
            CheckDeath(states);
            if (!fight.mHoldBattleLogic)
                mTargetMgr?.ValidateTarget(fTime);
        }
        mScrObj?.Update(fTime);
        if (bIsLogicActive)
        {
            if (mAI.IsAlive())
                mAI.DoUpdate(fTime);
            mAISwitcher?.DoUpdate(fTime);
        }
        mCountDown.DoUpdate(fTime);
        mActTiming?.Update(fTime);
        states.UpdateFrame(fTime);
        mActTiming?.AfterStateUpdate(GetTimeLine()?.GetActConfTimeScale() ?? 1);

        if (bIsLogicActive)
        {
            UpdateHitBox(states);
            if (mAttBoxMgr.IsAlive())
                mAttBoxMgr.DoUpdate(fTime);
        }
        mUstateMgr?.Update(fTime);
        if (fight != null)
            mBattleSkills?.Update(fTime);

        bool fixedPosition = mAttr is { bFixPosition: true };
        if (fixedPosition)
            SetPos(mOwner.vInitPos);
        if (mModel.IsAlive() && mModel.mRootMotion.IsAlive())
            mModel.mRootMotion.UpdateFrame(states.sCurAnmName, states.fCurAnmFrame);
        if (mCharCtrl.IsAlive() && !fixedPosition)
        {
            mCharCtrl.DoUpdate(mActTiming?.fTimeDeltaOutput ?? fTime);
            if (mCharCtrl.isGrounded)
                _vLastGroundPos = GetPos();
        }
        mGrab?.DoUpdate(fTime);
        mGrab2?.DoUpdate(fTime);
        if (mAttr != null)
            mAttr.ChangeFuryBy(mAttr.mBattleAttr.fFuryAddPerSec * fTime);
        if (mTechBall.IsAlive() && mTechBall.IsLive)
            mTechBall.DoUpdateLogic(fTime);

        bool free =
            mUstateMgr?.mUstateAttr is { bNoBounds: true }
            || mAttr is { bNoBounds: true }
            || PlayerDef.IsPassiveState(GetState());
        ProcCollideWithSections(!free, out _);
        if (fight != null && GetPos().Y <= ClientSettings.fSceneFallPlaneY)
            fight.NotifyPlayerFall(this, 3);
    }

    void LogFrame()
    {
        if (mStateMgr?.mCurState?.mTimeLine is { } line)
            BattleLog.LogLogic($"pl updatelo:{GetID()},{GetPos()},{GetAction()},{line.nSubActIndex},{line.fCurFrame}");
    }

    /// <summary>Who is held, lies or gets up dies when that is over.</summary>
    void CheckDeath(PlayerStateMgr states)
    {
        if (!IsHPZero || mGrab2?.IsBeingGrabbed() == true)
            return;

        int state = states.GetCurState();
        int act = state switch
        {
            (int)ePlayerState.hurtfly or (int)ePlayerState.hurtlie => DeadFlyingAct,
            (int)ePlayerState.hurtback => DeadStandingAct,
            _ => PlayerDef.IsPassiveState(state) ? 0 : DeadStandingAct,
        };
        if (act == 0)
            return;

        OnHPZero(true);
        if (!states.SetStateByTypeParam((int)ePlayerState.dead, act))
            states.SetStateByType((int)ePlayerState.hurtfly);
    }

    void UpdateHitBox(PlayerStateMgr states)
    {
        if (!mHitBox.IsAlive())
            return;

        if (states.mStateMgrBattleAttr.mHitBoxOverride is { } box)
            mHitBox.SetMinMax(box.v3Inf, box.v3Sup);
        else
            SetDefaultHitBox();
    }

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

        var pos = GetPos();
        if (fTime > 0.0001f)
            _vLastSpeedVisual = (pos - _vLastPosVisual) / fTime;
        _vLastPosVisual = pos;
        if (mTechBall.IsAlive() && mTechBall.IsLive)
            mTechBall.DoUpdateVisual(fTime);
    }

    public virtual void _UpdateFrameStateNotify(float fTime) { }

    /// <summary>The model never plays by itself: it is posed at the frame of the act.</summary>
    public virtual void _UpdateModelAnimation(float fTime)
    {
        if (!mModel.IsAlive() || mStateMgr is not { } states)
            return;

        states.GetModelAnmState(out string name, out string weaponName, out float frame);
        int state = states.GetCurState();
        mModel.AnimationMainUpdate(
            name,
            frame,
            PlayerDef.IsAttackReadyState(state) && PlayerDef.IsAttackReadyState(nLastVisualUpdateState)
        );
        if (mWeaponPerm.IsAlive() && mWeaponPerm.mModel.IsAlive())
            mWeaponPerm.mModel.AnimationMainUpdate(weaponName, frame);
        nLastVisualUpdateState = state;
        nLastVisualUpdateStateParam = states.mCurStateStartParamCached.nStateParam;
    }

    public virtual void OnLateUpdate(float fTime) => mPlayerMtrlCtrl?.Update(fTime);

    public void UpdateInfoBoard()
    {
        if (!mInfoBoard.IsAlive())
            return;

        if (!_tpHead.IsAlive() && mModel.IsAlive())
            _tpHead = mModel.GetTagPointByName("Head");
        bool visible =
            Node.IsLive
            && mModel.IsAlive()
            && !IsHPZero
            && _tpHead.IsAlive()
            && mStateMgr is not { mStateMgrBattleAttr.hidebody: true }
            && mUstateMgr?.mUstateAttr is not ({ bHideBody: true } or { bHideAll: true });
        if (mInfoBoard.Node.Active != visible)
            mInfoBoard.Node.Active = visible;
        if (!visible)
            return;

        mInfoBoard.SetPosition(_tpHead!.Node.Position + new Vector3(0, mModel!.fHeight * 0.5f, 0));
        mInfoBoard.RefreshBattleInfo();
    }
}
