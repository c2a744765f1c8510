using static Orvel.ClientDef;

namespace Orvel;

// How the battle notifies a character, and in which order the character notifies its parts.
public partial class PlayerObj
{
    const float ReboundPauseSeconds = 1;

    /// <summary>Notifies the mode and the script that the character has left the born state.</summary>
    public virtual void NotifyBornOK()
    {
        GameContext.curGameMode?.OnPlayerBornOK(this);
        _vLastGroundPos = GetPos();
        ScriptCallMember("OnBornOK", ScriptUtils.GetParams0());
    }

    /// <summary>Notifies the character's parts that it, or a projectile of it, has landed a hit.</summary>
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

    /// <summary>Fires the attacker's triggers for one stage of a hit.</summary>
    /// <param name="hit_result">The hit as far as it is resolved; triggers may change it.</param>
    /// <param name="nStage">One of <see cref="HitStage"/>.</param>
    public void BattleDamage_HitProcStage(PlayerHitResult hit_result, int nStage)
    {
        if (mTriggerMgr == null || hit_result.HitPro is { bIgnoreHitTrigger: true })
            return;

        if (nStage == HitStage.BeforeCalc)
            mTriggerMgr.NotifyHit_1(hit_result);
        else if (nStage == HitStage.BeforeDamage)
            mTriggerMgr.NotifyHit_2(hit_result);
        else if (nStage == HitStage.AfterDamage)
            mTriggerMgr.NotifyHit_3(hit_result);
    }

    /// <summary>Fires the victim's triggers, in the stages of <see cref="BattleDamage_HitProcStage"/>.</summary>
    public void BattleDamage_BeHitProcStage(PlayerHitResult hit_result, int nStage)
    {
        if (mTriggerMgr == null || hit_result.HitPro is { bIgnoreHitTrigger: true })
            return;

        if (nStage == HitStage.BeforeCalc)
            mTriggerMgr.NotifyBeHit_1(hit_result);
        else if (nStage == HitStage.BeforeDamage)
            mTriggerMgr.NotifyBeHit_2(hit_result);
        else if (nStage == HitStage.AfterDamage)
            mTriggerMgr.NotifyBeHit_3(hit_result);
    }

    /// <summary>Notifies the character's parts of a hit that it has taken. Does not deal the damage.</summary>
    public virtual void NotifyBeHit(PlayerHitResult hit_result)
    {
        mBehitRec?.BeHit(hit_result);
        GainFury(hit_result);
        mPlayerMtrlCtrl?.mMInput.NotifyBeHit(hit_result);
        var taken = hit_result.BeHitType;
        bool felt = taken is eBattlePlayerBeHitType.normalhit or eBattlePlayerBeHitType.bati;
        if (felt && mAI.IsAlive())
            mAI.OnBeHit(hit_result);
        mBattleSkills?.OnPlayerBeHit(hit_result);
        mUstateMgr?.NotifyBehit(hit_result);
        if (taken == eBattlePlayerBeHitType.normalhit)
            mBattleUser?.mPlayerCombo?.Reset();
        mBattleEvNotifier.NotifyBeHit(hit_result);
    }

    /// <summary>
    /// Gives the victim fury, in proportion to the hit's attack damage divided by the skill's <c>dam_ref</c>.
    /// </summary>
    void GainFury(PlayerHitResult hit)
    {
        if (mAttr == null || hit.SkillSS.skit?.skdetail is not { } skill || hit.HitPro == null)
            return;

        if (skill.dam_ref <= 0)
        {
            LogMgr.LogOnce(LogMgr.LOG_DEVELOPER, $"Skill {skill.idx} has no dam_ref: being hit by it gives no fury");
            return;
        }
        float min = ClientSettings.fBeHitAddFuryMin;
        float max = ClientSettings.fBeHitAddFuryMax;
        float random = Battle?.mRandCache.Range(min, max) ?? Rng.Range(min, max);
        float share = hit.HitPro.mDamage.fAttackDamage / skill.dam_ref;
        mAttr.ChangeFuryBy(share * skill.hitaddfuryp * mAttr.mBattleAttr.fFuryByHitMul * random);
    }

    /// <summary>
    /// Does nothing. When an attack box hits a scene object, <see cref="NotifyHitOther"/> is called, as for any other
    /// victim.
    /// </summary>
    public void NotifyHitSceneObj(SceneObj so, PlayerHitResult hit_res) { }

    /// <summary>Notifies the character's script, triggers and ustates of a kill that is credited to it.</summary>
    public virtual void NotifyKill(PlayerObj? plTarget)
    {
        if (!plTarget.IsAlive())
            return;

        ScriptCallMember("OnKill", ScriptUtils.GetParams1(plTarget));
        mTriggerMgr?.NotifyKill(plTarget);
        mUstateMgr?.NotifyKill(plTarget);
    }

    /// <summary>
    /// Applies the sums of the ustates to attributes, act speed and size. Called when they have changed.
    /// </summary>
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

    /// <summary>Fires the triggers that wait for damage to use up the shield.</summary>
    public void NotifyShieldBreak() => mTriggerMgr?.NotifyEvent((int)ItemBattleTriggerType.TRIGGER_SHIELDBREAK, 0);

    /// <summary>
    /// Clears the triggers, except those of ustates, and notifies triggers and skills that the battle has started.
    /// </summary>
    public virtual void NotifyBattleStart()
    {
        mTriggerMgr?.ClearTriggerList();
        mTriggerMgr?.NotifyEvent((int)ItemBattleTriggerType.TRIGGER_START, 0);
        mBattleSkills?.OnBattleStart();
    }

    /// <summary>
    /// Called when the character is in the air and hits a wall. If the character is hurt, it takes another hit from its
    /// last attacker, once a second at most.
    /// </summary>
    public virtual void NotifyWallRebound(in MoveHit hit)
    {
        if (!IsHurt || GetCountDown(HitProIds.WallRebound) > 0.001f)
            return;

        SetCountDown(HitProIds.WallRebound, ReboundPauseSeconds);
        if (Battle is { } battle)
        {
            var at = hit.Point with { Y = GetBeHitPos().Y };
            battle.SpawnPubEffect("common/common_fantan", at, 0)?.LookAt(at + hit.Normal);
            battle.mEffEventBroadCast?.TriggerEffEventBroadCast("Bounce", at, hit.Normal, this);
        }
        if (mTargetMgr?.GetLastAttacker() is not { } attacker)
            return;

        var source = SkillStartSrcSt.CreateFromPlayerAndSkit(attacker, null);
        BattleDamage.PlayerHitPlayer(attacker, this, HitProIds.WallRebound, source, null, null);
    }

    /// <summary>Handles the character's death. Further calls do nothing until <see cref="ReliveByBattle"/>.</summary>
    /// <param name="bNotify">Whether to notify the battle, which counts the death.</param>
    public void OnHPZero(bool bNotify)
    {
        if (bAlreadyNotifyDead)
            return;

        bAlreadyNotifyDead = true;
        _ProcOnHPZero(bNotify);
    }

    /// <summary>
    /// Does the work of <see cref="OnHPZero"/>: ends the AI, grabs and those ustates that end at death, and drops a
    /// picked-up weapon.
    /// </summary>
    public virtual void _ProcOnHPZero(bool bNotify)
    {
        if (mAI.IsAlive())
            mAI.Release();
        mAISwitcher?.Release();
        mLentAI.Release(null);
        mUstateMgr?.OnHPZero();
        if (goShadowEffect.IsAlive())
            goShadowEffect.Active = false;
        if (mInfoBoard.IsAlive())
            mInfoBoard.NotifyPlayerDie();
        DropWeapon();
        InterruptGrabs();
        if (bNotify && Battle is { mState: (int)Battle.State.run } battle)
            battle.PostProcPlayerDead(this);
        ScriptCallMember("OnHPZero", ScriptUtils.GetParams0());
    }

    void InterruptGrabs()
    {
        mGrab?.GrabInterrupt();
        mGrab2?.GrabInterrupt();
    }

    /// <summary>Notifies the battle that the dying act is over, and the body lies on the ground.</summary>
    public virtual void OnDeadOver() => Battle?.NotifyPlayerDeadOver(mOwner);

    /// <summary>
    /// Allows the character to die again. The script that revives it has to restore all else, such as HP, state and AI.
    /// </summary>
    public virtual void ReliveByBattle() => bAlreadyNotifyDead = false;

    /// <summary>Called when the state machine has entered a state, or begun the same one again.</summary>
    public virtual void OnPlayerStateChange(PlayerStateStartParam stold, PlayerStateStartParam stnew)
    {
        const int born = (int)ePlayerState.born;
        EndActFreeMove();
        if (stold.nState == born && stnew.nState != born)
            NotifyBornOK();

        bool hurt = PlayerDef.IsPassiveState(stnew.nState);
        if (hurt)
            InterruptGrabs();
        mUstateMgr?.NotifyPlayerStateChanged(stold.nState, stnew.nState);
        mBattleSkills?.OnPlayerStateChange(stnew.nState, stnew.nStateParam);
        mTriggerMgr?.TriggerAct(stnew.nStateParam);
        if (mAI.IsAlive())
            mAI.OnPlayerStateChange(stold.nState, stnew.nState);
        mBattleUser?.mStatistics?.OnPlayerStateChange(stold.nState, stnew.nState);
        if (mActEffectMgr.IsAlive())
            mActEffectMgr.OnInterupt(hurt);
        GameAudioMgr.Instance.InterruptByCaller(GetID(), false);
        mHitRec?.Clear();
        mBehitRec?.OnPlayerStateChange(stold, stnew);
    }

    /// <summary>Adapts the hero when the player begins to steer it, or no longer does.</summary>
    /// <param name="bFocused">Whether the player steers this hero from now on.</param>
    /// <param name="plOther">The hero that had the focus before, or that gets it now; null when there is none.</param>
    public virtual void OnCtrlFocusChange(bool bFocused, PlayerObj? plOther)
    {
        bIsLogicActive = bFocused;
        if (bFocused)
            return;

        mUstateMgr?.NotifyFocusOut();
        if (mActEffectMgr.IsAlive())
            mActEffectMgr.NotifyFocusOut();
    }

    /// <summary>
    /// Makes the character invincible for a moment. Called at the highest protection level of <see cref="mBehitRec"/>.
    /// </summary>
    public virtual void OnBehitProtectTrigger() =>
        mUstateMgr?.AddUstate(UstateIds.Protected, ClientSettings.fPassiveProtect10_InvincipleTime, 1, 1, null, null);

    /// <summary>Lets the HUD show a ustate's text when the player steers this character.</summary>
    /// <param name="us">The ustate that was given.</param>
    /// <param name="bFreshAdd">False when the character had it already.</param>
    public virtual void OnUstateAdded(Ustate us, bool bFreshAdd)
    {
        if (this == HudParts.Hero)
            Battle.UI?.mSelfUstateTextFly?.OnUstateAdded(us, bFreshAdd);
    }
}
