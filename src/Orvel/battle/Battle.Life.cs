namespace Orvel;

// From the first frame of a fight to its last: what it makes, and what it leaves behind.
public partial class Battle
{
    BattleScene? Stage => mGameScene as BattleScene;

    public override void ConstructScene() => mGameScene ??= new BattleScene(mStartParam) { mOwner = this };

    /// <summary>Runs again for each stage that the same fight goes on to, so everything here starts anew.</summary>
    public override void GameModeInit()
    {
        base.GameModeInit();
        mStatistics = new(this);
        mBattleTimeEllaps = mFightTimeEllaps = 0;
        mShootMgr = new(this);
        mForceFieldMgr = new(this);
        mAttackCollision = new();
        mHitEffMgr?.DestroyAll();
        mHitEffMgr = new();
        (mLogicRun ??= new()).Init(this);
        mPickableUsableItemObjMgr = new(this);

        bStopBattleTime = bTriggerLevelPassOK = false;
        mLastKillNPC = null;
        nShootIDGen = nNPCCount_Cached = 0;
        nStoryStopEventParam = nLastWayPointClosed = -1;
        RestartSerials();
        mState = (int)State.not_start;

        if (SceneConf is { } row)
        {
            mSceneAttr = SceneConfMgr.Instance.GetSceneAttr(row.Cate);
            mSceneCateAttrClient = SceneConfMgr.Instance.GetSceneCateClient(row.Cate);
        }
        mChapterConf = SceneConfMgr.Instance.GetChapterByPVE(SceneIdx);

        mScrObj?.Release();
        mScrObj = new("BattleLua", ScriptUtils.GetParams1(this));
        LogMgr.LogTempProfilingClear();
        SetEventNotifier.AddListener(this);
        if (Engine.Current is { } engine)
            engine.Platform.KeepAwake = true;
    }

    void RestartSerials() => (nCurSummonNPCSerial, nCurSummonPlayerMajorSerial) = (FirstNPCSerial, FirstHeroSerial);

    public override void OnSceneComplete()
    {
        _InitSceneEventProc();
        _CreateUIBattle();
        base.OnSceneComplete();
        BeginStage();
        if (IsReleased)
            return;

        mItemDropMgr.Init();
        mItemDropMgr.ForceDestroyAll();
        BringPlayers();
        if (bAutoStartBattle && !IsReleased)
            BattleStart();
    }

    /// <summary>The same for a first stage and for one that the fight goes on to.</summary>
    void BeginStage()
    {
        nFocusSectionIndex = 0;
        mPathFinder = new(this);
        mBattleTimeEllaps = mFightTimeEllaps = 0;
        RestartSerials();
        mStatistics?.Clear();
        mHitEffMgr?.NotifySceneChanged();
        mShootMgr?.Clear();
    }

    void BringPlayers()
    {
        Tell("OnSceneBuild", ScriptUtils.GetParams0());
        if (!IsReleased)
            Tell("InitBattlePlayers", ScriptUtils.GetParams0());
    }

    /// <summary>Calls a member of the fight's script object, if it has one.</summary>
    void Tell(string member, object?[] args) => mScrObj?.CallMember(member, args);

    public virtual void _InitSceneEventProc()
    {
        mEventProc.Clear();
        if (mGameScene != null)
            mEventProc.DoInit(SceneIdx, mGameScene);
    }

    public virtual void _CreateUIBattle()
    {
        if (
            !mUIBattle.IsAlive()
            && UIUtils.GetUIRootCanvas() is { } canvas
            && UIFormRes.LoadUIObjectFromBundle("", "UIBattle", canvas) is { } made
        )
        {
            made.LocalPosition = default;
            mUIBattle = made.Get<UIBattle>();
            mUIBattle?.Init(this);
        }
        if (mUIBattle.IsAlive())
            Tell("OnUIBattleCreate", ScriptUtils.GetParams1(mUIBattle));
    }

    public override void OnPlayerComplete(Player player) =>
        Tell(
            player switch
            {
                NPCHidden => "OnNPCHiddenBuild",
                NPC => "OnNPCBuild",
                PlayerMajor => "OnPlayerMajorBuild",
                _ => "OnOtherPlayerBuild",
            },
            ScriptUtils.GetParams1(player.mPlayerObj)
        );

    public override void OnPlayerBornOK(PlayerObj plo)
    {
        if (plo == GetSelfPlayer())
            InvokeSceneEvent((int)ClientDef.SceneEvent.EVENT_MAINROLE_BORN_OK, 0);
    }

    public override void Release()
    {
        base.Release();
        SetEventNotifier.RemoveListener(this);
        Tell("OnDestroy", ScriptUtils.GetParams0());
        mScrObj?.Release();
        mScrObj = null;
        mLogicRun?.ReleaseAll();
        LogMgr.LogTempProfilingPrint();
    }

    /// <summary>The stage, the user's first hero and all that he can call, what every fight shows, and the effects of all hits.</summary>
    public override PreloadResList GetPreloadRes()
    {
        var list = new PreloadResList();
        var hits = PlayerHitProMgr.Instance();
        _ = (UstateConfigMgr.Instance, PlayerDieEffectConfMgr.Instance, PlayerBornEffectConfMgr.Instance); // they read their tables now
        GameModePreload.ScenePreload(list, SceneIdx);
        if (UserSelf.Cur is { } user)
            PreloadLineup(
                list,
                PlayerHeroSkillAssignUtils.QueryRoleSkillAssignBySceneCate(user, SceneConf?.Cate ?? 0, 0)
            );
        foreach (var line in PreloadConf.Instance.GetPubPreCache() ?? [])
            PreloadConf.AppendToResPreload(list, line.nResType, line.sRes);
        foreach (string file in hits.AllEffectFiles())
            list.lstEffect.Add(file);
        Tell("OnGetPreloadRes", ScriptUtils.GetParams1(list));
        return list;
    }

    static void PreloadLineup(PreloadResList list, ModeHeroSkillAssignQueryResult lineup)
    {
        if (lineup.IsMainRoleEmpty())
            return;

        const string options = "IncludeSummonAnm=1;IncludeBattleAnm=1";
        GameModePreload.PreloadMainRole(list, lineup.GetMainRole(0), options);
        foreach (var role in lineup.arRoleSummon)
            GameModePreload.PreloadMainRole(list, role, options);
        foreach (var ball in lineup.arTechBall)
            if (ball != null)
                GameModePreload.PreloadItem(list, ball);
    }

    public override string GetDebugInfo() =>
        $"btt:sht={mShootMgr?.lstShoot.Count},ff={mForceFieldMgr?.lstFF.Count},col={mAttackCollision?.GetDebugInfo()}"
        + $"st={mState}, tm={mBattleTimeEllaps},{mFightTimeEllaps},sttm={bStopBattleTime}, pause={bPauseAll}, hold={mHoldBattleLogic}"
        + $"pick={mPickableUsableItemObjMgr?.lstItems.Count},wp={nLastWayPointClosed},npcproc={lstNPCSpawnProcess.Count}";
}
