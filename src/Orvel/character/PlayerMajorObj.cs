namespace Orvel;

/// <summary>
/// A hero in the scene. It sets up its skills and battle items, and notifies its triggers and its script of the skills
/// that it uses.
/// </summary>
public sealed class PlayerMajorObj : PlayerObj, PlayerBattleSkillMgr.Listener
{
    const int UsableItemSlots = 6;
    const int FirstUsableItemChain = (int)ePlayerSkillChain.usableitem1;

    public PlayerBattleHPSkillStatus mTeamHPSkillStatus = new();

    /// <summary>Counts kills in quick succession; null for a summoned hero.</summary>
    public PlayerComboKillCalc? mComboKill;

    /// <summary>The "ActBase" row of the hero's role class, whatever weapon it holds; null if there is none.</summary>
    ActBaseC? RoleRow => RoleBaseConfig.Instance().FindRoleBaseByClass(mOwner.RoleCls);

    public override void InitComponents()
    {
        base.InitComponents();
        if (lSummonerID != 0)
            return;

        mComboKill = new();
        mComboKill.Init(this);
    }

    public override void OnPlayerBuildComplete()
    {
        SetVar("Major", true);
        base.OnPlayerBuildComplete();
        nSectionCheckType = (int)eSceneSectionBoundCheckType.all_sections;
        fAttackRadius_Cached = RoleRow?.fAutoAttackRadius ?? DefaultAttackRadius;
        mBattleSkills?.AddListener(this);
        if (mModel.IsAlive() && mModel.mRootMotion.IsAlive())
            mModel.mRootMotion.bCalcWithLerp = true;
    }

    public override void _BuildPlayerSkillList()
    {
        var battle = Battle;
        if (battle != null)
        {
            mBattleSkills ??= new(this);
            mBattleSkills.BuildNonItemSkillChain();
        }
        _BuildSkillsFromUsabelItem();
        battle?.OnPostBuildingPlayerSkill(this, mBattleSkills);
    }

    public void _BuildSkillsFromUsabelItem()
    {
        if (mBattleSkills == null)
            return;

        var items = Battle != null ? Battle.BattleUsableItemMgr?.GetAllItems() : null;
        for (int i = 0; i < UsableItemSlots; i++)
        {
            var item = i < items?.Count ? items[i] : null;
            var chain = mBattleSkills.BuildUsableItemSkillChains(item, FirstUsableItemChain + i);
            if (chain is { IsEmpty: false })
                chain.SetMute(0, ClientSettings.fPickableUsableItemSkillMuteAtStart);
        }
    }

    /// <summary>Renews the chains and buttons of the usable items.</summary>
    public void RefreshUsableItemSkillChain()
    {
        _BuildSkillsFromUsabelItem();
        if (IsSelf() && Battle.UI?.mUISkill is { } panel && panel.IsAlive())
            panel.TotalRefreshUsableItemSkills();
    }

    /// <summary>
    /// Clears the triggers, except those of ustates. If the player steers this hero, a script then adds triggers again.
    /// </summary>
    public void RefreshTriggers(bool bNotifyStart)
    {
        if (mTriggerMgr == null)
            return;

        mTriggerMgr.ClearTriggerList();
        if (IsSelf())
            ScriptMgr.Instance.ScriptStaticCall(
                "ItemBattleTriggerInit.InitTriggerList",
                ScriptUtils.GetParams3(mTriggerMgr, this, Battle)
            );
        if (bNotifyStart)
            mTriggerMgr.NotifyEvent((int)ClientDef.ItemBattleTriggerType.TRIGGER_START, 0);
    }

    public override void _CreateInfoBoard()
    {
        if (Battle.UI?.mInfoBoardRoot is { } root && root.IsAlive())
            mInfoBoard = root.CreateInfoBoardForPlayer(this);
    }

    public override void OnCtrlFocusChange(bool bFocused, PlayerObj? plOther)
    {
        base.OnCtrlFocusChange(bFocused, plOther);
        if (mInput is PlayerInput_Self touch)
        {
            touch.bEnableUIInput = bFocused;
            if (!bFocused)
                touch.mHoldInpOnce = default; // else he would act on it when the player steers him again
        }
        if (mTechBall.IsAlive())
        {
            mTechBall.SetActive(bFocused);
            if (bFocused)
            {
                mTechBall.SetPos(GetPos());
                mTechBall.PlayTeleportEffect();
            }
        }
        if (!bFocused)
            return;

        if (plOther.IsAlive())
            plOther.mTriggerMgr?.NotifyFocusOut(this);
        mTriggerMgr?.NotifyFocusIn(plOther);
    }

    public override void OnUpdateLogic(float fTime)
    {
        base.OnUpdateLogic(fTime);
        mComboKill?.DoUpdate(fTime);
    }

    public override void NotifyBornOK()
    {
        base.NotifyBornOK();
        mBattleUser?.NotifyBornOK();
    }

    /// <summary>
    /// Clears the triggers, except those of ustates. Does not call the base method, which would fire the triggers of
    /// the start too early: battle items and <see cref="RefreshTriggers"/> have to add their triggers first.
    /// </summary>
    public override void NotifyBattleStart()
    {
        mTriggerMgr?.ClearTriggerList();
        mBattleSkills?.OnBattleStart();
        if (Battle != null)
            Battle.BattleItemMgr?.SetOwnerAndApplyBufs(this, 0);
        RefreshTriggers(true);
        mUstateMgr?.mUstateAttr.SetShieldToMax();
    }

    /// <summary>Also credits the kill to this hero's summoner.</summary>
    public override void NotifyKill(PlayerObj? plTarget)
    {
        base.NotifyKill(plTarget);
        mComboKill?.NotifyKillOther(plTarget, null);
        if (mOwner.mParentMode?.GetPlayerByID(lSummonerID) is { } summoner && summoner != this)
            summoner.NotifyKill(plTarget);
    }

    public override void _ProcOnHPZero(bool bNotify)
    {
        base._ProcOnHPZero(bNotify);
        if (bNotify)
            mTriggerMgr?.NotifySelfDie();
    }

    public override string GetBehitAudioEvent() => RoleRow?.behitaudio ?? "";

    public override string GetName() => mBattleUser?.mUserCached?.GetName() ?? "";

    public void OnSkillStart(PlayerSkillChain sc, SkillItem psk)
    {
        if (mBattleUser != null && sc is { mChainType: (int)ePlayerSkillChain.ultra, mCurStage: 0 })
            mBattleUser.mStatistics.nUltraCount++;
        if (mTriggerMgr != null)
        {
            mTriggerMgr.NotifySkillStart(psk);
            if (sc.mCurStage == 0)
                mTriggerMgr.NotifySkillChainStart(sc);
        }
        if (mScrObj != null)
            ScriptCallMember($"OnSkillStart_{psk.idx}", ScriptUtils.GetParams1(sc));
    }

    public void OnSkillCDBegin(PlayerSkillChain sch) => mTriggerMgr?.NotifySkillChainComplete(sch);

    public void OnSkillTimeOutReset(PlayerSkillChain sch, SkillItem psk) { }

    public void OnSkillTimeOutLasting(PlayerSkillChain sch, SkillItem psk) { }

    public void OnSkillCDOver(PlayerSkillChain sch) { }
}
