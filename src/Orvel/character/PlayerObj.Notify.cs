namespace Orvel;

// What the fight tells a character, and who of its parts hears of it, in which order.
public partial class PlayerObj
{
    const int ReboundCountDown = 100100;
    const int ReboundHitPro = 100100;
    const int ProtectUstate = 304;
    protected const int TriggerEventStart = 1;
    const int TriggerEventShieldBreak = 42;

    public virtual void NotifyBornOK()
    {
        GameContext.curGameMode?.OnPlayerBornOK(this);
        _vLastGroundPos = GetPos();
        ScriptCallMember("OnBornOK", ScriptUtils.GetParams0());
    }

    public virtual void NotifyHitOther(PlayerHitResult hit_result)
    {
        mTargetMgr?.SetLastHitPlayer(hit_result.plTarget);
        GetTimeLine()?.NotifyHit(hit_result);
        mBattleSkills?.OnPlayerHitOther(hit_result);
        mUstateMgr?.NotifyHit(hit_result);
        mBattleEvNotifier.NotifyHit(hit_result);
        mBattleUser?.mPlayerCombo?.ProcPlayerCombo(hit_result);
        mBattleUser?.mHitSpecFlagMgr?.NotifyHitOther(hit_result);
        mHitRec?.NotifyHitOther(hit_result);
    }

    public void BattleDamage_HitProcStage(PlayerHitResult hit_result, int nStage)
    {
        if (mTriggerMgr == null || hit_result.HitPro is { bIgnoreHitTrigger: true })
            return;

        if (nStage == 1)
            mTriggerMgr.NotifyHit_1(hit_result);
        else if (nStage == 2)
            mTriggerMgr.NotifyHit_2(hit_result);
        else if (nStage == 3)
            mTriggerMgr.NotifyHit_3(hit_result);
    }

    public void BattleDamage_BeHitProcStage(PlayerHitResult hit_result, int nStage)
    {
        if (mTriggerMgr == null || hit_result.HitPro is { bIgnoreHitTrigger: true })
            return;

        if (nStage == 1)
            mTriggerMgr.NotifyBeHit_1(hit_result);
        else if (nStage == 2)
            mTriggerMgr.NotifyBeHit_2(hit_result);
        else if (nStage == 3)
            mTriggerMgr.NotifyBeHit_3(hit_result);
    }

    public virtual void NotifyBeHit(PlayerHitResult hit_result)
    {
        mBehitRec?.BeHit(hit_result);
        GainFury(hit_result);
        mPlayerMtrlCtrl?.mMInput.NotifyBeHit(hit_result);
        if (hit_result.eBeHitType is 1 or 2 && mAI.IsAlive())
            mAI.OnBeHit(hit_result);
        mBattleSkills?.OnPlayerBeHit(hit_result);
        mUstateMgr?.NotifyBehit(hit_result);
        if (hit_result.eBeHitType == 1)
            mBattleUser?.mPlayerCombo?.Reset();
        mBattleEvNotifier.NotifyBeHit(hit_result);
    }

    /// <summary>The harder the skill hits against what it usually does, the more fury.</summary>
    void GainFury(PlayerHitResult hit)
    {
        if (mAttr == null || hit.SkillSS.skit?.skdetail is not { } skill || hit.HitPro == null)
            return;

        if (skill.dam_ref <= 0)
        {
            LogMgr.LogOnce(LogMgr.LOG_DEVELOPER, $"Skill {skill.idx} has no dam_ref: being hit by it gives no fury");
            return;
        }
        float min = ClientSettings.fBeHitAddFuryMin,
            max = ClientSettings.fBeHitAddFuryMax;
        float random = Battle.Cur?.mRandCache.Range(min, max) ?? Rng.Range(min, max);
        mAttr.ChangeFuryBy(
            hit.HitPro.mDamage.fAttackDamage
                / skill.dam_ref
                * skill.hitaddfuryp
                * mAttr.mBattleAttr.fFuryByHitMul
                * random
        );
    }

    public void NotifyHitSceneObj(SceneObj so, PlayerHitResult hit_res) { }

    public virtual void NotifyKill(PlayerObj? plTarget)
    {
        if (!plTarget.IsAlive())
            return;

        ScriptCallMember("OnKill", ScriptUtils.GetParams1(plTarget));
        mTriggerMgr?.NotifyKill(plTarget);
        mUstateMgr?.NotifyKill(plTarget);
    }

    public void NotifyUstateChanged()
    {
        mAttr?.RefreshBattleAttr();
        if (mUstateMgr?.mUstateAttr is not { } ustates)
            return;

        if (mActTiming != null)
        {
            mActTiming.fUstateTimeScaleP = ustates.fPassiveActTimeRatio + 1;
            mActTiming.fUstateTimeScaleA = ustates.fActiveActTimeRatio + 1;
        }
        _trVRoot = GetVisualRoot();
        _trVRoot.LocalScale = ustates.vModelScaleMul;
    }

    public void NotifyShieldBreak() => mTriggerMgr?.NotifyEvent(TriggerEventShieldBreak, 0);

    public virtual void NotifyBattleStart()
    {
        if (mTriggerMgr != null)
        {
            mTriggerMgr.ClearTriggerList();
            mTriggerMgr.NotifyEvent(TriggerEventStart, 0);
        }
        mBattleSkills?.OnBattleStart();
    }

    /// <summary>Who is thrown against a wall suffers another hit, once a second at most.</summary>
    public virtual void NotifyWallRebound(in MoveHit hit)
    {
        if (!PlayerDef.IsPassiveState(GetState()) || GetCountDown(ReboundCountDown) > 0.001f)
            return;

        SetCountDown(ReboundCountDown, 1);
        if (Battle.Cur is { } fight)
        {
            var at = hit.Point with { Y = GetBeHitPos().Y };
            fight.SpawnPubEffect("common/common_fantan", at, 0)?.LookAt(at + hit.Normal);
            fight.mEffEventBroadCast?.TriggerEffEventBroadCast("Bounce", at, hit.Normal, this);
        }
        if (mTargetMgr?.GetLastAttacker() is not { } attacker)
            return;

        BattleDamage.PlayerHitPlayer(
            attacker,
            this,
            ReboundHitPro,
            SkillStartSrcSt.CreateFromPlayerAndSkit(attacker, null),
            null,
            null
        );
    }

    /// <summary>Does its work once for each death.</summary>
    public void OnHPZero(bool bNotify)
    {
        if (bAlreadyNotifyDead)
            return;

        bAlreadyNotifyDead = true;
        _ProcOnHPZero(bNotify);
    }

    public virtual void _ProcOnHPZero(bool bNotify)
    {
        if (mAI.IsAlive())
            mAI.Release();
        mAISwitcher?.Release();
        mUstateMgr?.OnHPZero();
        if (goShadowEffect.IsAlive())
            goShadowEffect.Active = false;
        if (mInfoBoard.IsAlive())
            mInfoBoard.NotifyPlayerDie();
        DropWeapon();
        InterruptGrabs();
        if (bNotify && Battle.Cur is { } fight && fight.mState == (int)Battle.State.run)
            fight.PostProcPlayerDead(this);
        ScriptCallMember("OnHPZero", ScriptUtils.GetParams0());
    }

    void InterruptGrabs()
    {
        mGrab?.GrabInterrupt();
        mGrab2?.GrabInterrupt();
    }

    public virtual void OnDeadOver() => Battle.Cur?.NotifyPlayerDeadOver(mOwner);

    /// <summary>For scripts, which have given life and state back: the next death counts again.</summary>
    public virtual void ReliveByBattle() => bAlreadyNotifyDead = false;

    public virtual void OnPlayerStateChange(PlayerStateStartParam stold, PlayerStateStartParam stnew)
    {
        const int born = (int)ePlayerState.born;
        bool passive = PlayerDef.IsPassiveState(stnew.nState);
        if (stold.nState == born && stnew.nState != born)
            NotifyBornOK();
        if (passive)
            InterruptGrabs();
        mUstateMgr?.NotifyPlayerStateChanged(stold.nState, stnew.nState);
        mBattleSkills?.OnPlayerStateChange(stnew.nState, stnew.nStateParam);
        mTriggerMgr?.TriggerAct(stnew.nStateParam);
        if (mAI.IsAlive())
            mAI.OnPlayerStateChange(stold.nState, stnew.nState);
        mBattleUser?.mStatistics?.OnPlayerStateChange(stold.nState, stnew.nState);
        if (mActEffectMgr.IsAlive())
            mActEffectMgr.OnInterupt(passive);
        GameAudioMgr.Instance.InterruptByCaller(GetID(), false);
        mHitRec?.Clear();
        mBehitRec?.OnPlayerStateChange(stold, stnew);
    }

    public virtual void OnCtrlFocusChange(bool bFocused, PlayerObj? plOther)
    {
        bIsLogicActive = bFocused;
        if (bFocused)
            return;

        mUstateMgr?.NotifyFocusOut();
        if (mActEffectMgr.IsAlive())
            mActEffectMgr.NotifyFocusOut();
    }

    public virtual void OnBehitProtectTrigger() =>
        mUstateMgr?.AddUstate(ProtectUstate, ClientSettings.fPassiveProtect10_InvincipleTime, 1, 1, null, null);

    public virtual void OnUstateAdded(Ustate us, bool bFreshAdd)
    {
        if (Battle.UI?.mSelfUstateTextFly is { } texts)
            texts.OnUstateAdded(us, bFreshAdd);
    }
}
