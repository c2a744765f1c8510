namespace Orvel;

// The life of a battle: what it creates at its start and for each stage, and what it releases at its end.
public partial class Battle
{
    BattleScene? Stage => mGameScene as BattleScene;

    public override void ConstructScene() => mGameScene ??= new BattleScene(mStartParam) { mOwner = this };

    /// <summary>
    /// Called for the first stage, and again whenever the battle goes on to another one. So it resets what belongs to a
    /// single stage.
    /// </summary>
    public override void GameModeInit()
    {
        base.GameModeInit();
        mStatistics = new(this);
        mShootMgr = new(this);
        mForceFieldMgr = new(this);
        mAttackCollision = new();
        mHitEffMgr?.DestroyAll();
        mHitEffMgr = new();
        mLogicRun ??= new();
        mLogicRun.Init(this);
        mPickableUsableItemObjMgr = new(this);
        steps = new();

        CurState = State.not_start;
        bStopBattleTime = false;
        bTriggerLevelPassOK = false;
        mLastKillNPC = null;
        nShootIDGen = 0;
        nNPCCount_Cached = 0;
        nBattleExpPerNPC = 0;
        nStoryStopEventParam = -1;
        nLastWayPointClosed = -1;
        RestartClocksAndSerials();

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
    }

    void RestartClocksAndSerials()
    {
        mBattleTimeEllaps = 0;
        mFightTimeEllaps = 0;
        nCurSummonNPCSerial = FirstNPCSerial;
        nCurSummonPlayerMajorSerial = FirstHeroSerial;
    }

    /// <summary>
    /// The first stage is built: creates the HUD, has the scripts spawn the heroes, and starts the battle if
    /// <see cref="bAutoStartBattle"/> is still set.
    /// </summary>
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

    /// <summary>Resets what belongs to a single stage, when the first or any later one has been built.</summary>
    void BeginStage()
    {
        nFocusSectionIndex = 0;
        mPathFinder = new(this);
        RestartClocksAndSerials();
        mStatistics?.Clear();
        mHitEffMgr?.NotifySceneChanged();
        mShootMgr?.Clear();
    }

    void BringPlayers()
    {
        Tell("OnSceneBuild");
        if (!IsReleased)
            Tell("InitBattlePlayers");
    }

    public virtual void _InitSceneEventProc()
    {
        mEventProc.Clear();
        if (mGameScene != null)
            mEventProc.DoInit(SceneIdx, mGameScene);
    }

    public virtual void _CreateUIBattle()
    {
        if (!mUIBattle.IsAlive())
            LoadUIBattle();
        if (mUIBattle.IsAlive())
            Tell("OnUIBattleCreate", ScriptUtils.GetParams1(mUIBattle));
    }

    void LoadUIBattle()
    {
        if (UIUtils.GetUIRootCanvas() is not { } canvas)
            return;
        if (UIFormRes.LoadUIObjectFromBundle("", "UIBattle", canvas) is not { } screen)
            return;

        screen.LocalPosition = default;
        mUIBattle = screen.Get<UIBattle>();
        mUIBattle?.Init(this);
    }

    /// <summary>
    /// Notifies the scripts that a character has been built, so that they can set it up. For some characters, such as
    /// heroes, they are notified twice.
    /// </summary>
    public override void OnPlayerComplete(Player player)
    {
        // Skips the characters of other modes: a preview battle can run beside the current mode, and each is notified
        // of the other's characters, too.
        if (player.mParentMode is { } mode && mode != this)
            return;

        string hook = player switch
        {
            NPCHidden => "OnNPCHiddenBuild",
            NPC => "OnNPCBuild",
            PlayerMajor => "OnPlayerMajorBuild",
            _ => "OnOtherPlayerBuild",
        };
        Tell(hook, ScriptUtils.GetParams1(player.mPlayerObj));
    }

    public override void OnPlayerBornOK(PlayerObj plo)
    {
        if (plo == GetSelfPlayer())
            Raise(ClientDef.SceneEvent.EVENT_MAINROLE_BORN_OK);
    }

    public override void Release()
    {
        base.Release();
        SetEventNotifier.RemoveListener(this);
        Tell("OnDestroy");
        mScrObj?.Release();
        mScrObj = null;
        mLogicRun?.ReleaseAll();
        LogMgr.LogTempProfilingPrint();
    }

    /// <summary>
    /// What the loading screen loads for the battle, such as the stage, the user's line-up and the effects of hits.
    /// </summary>
    public override PreloadResList GetPreloadRes()
    {
        // These read their tables at their first use, which would hold up the fight.
        var hitPros = PlayerHitProMgr.Instance();
        _ = UstateConfigMgr.Instance;
        _ = PlayerDieEffectConfMgr.Instance;
        _ = PlayerBornEffectConfMgr.Instance;

        var list = new PreloadResList();
        GameModePreload.ScenePreload(list, SceneIdx);
        if (UserSelf.Cur is { } user)
            PreloadLineup(list, LineupOf(user));
        foreach (var line in PreloadConf.Instance.GetPubPreCache() ?? [])
            PreloadConf.AppendToResPreload(list, line.nResType, line.sRes);
        foreach (string file in hitPros.AllEffectFiles())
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
        + $"st={mState}, tm={mBattleTimeEllaps},{mFightTimeEllaps},sttm={bStopBattleTime}, "
        + $"pause={bPauseAll}, hold={mHoldBattleLogic}"
        + $"pick={mPickableUsableItemObjMgr?.lstItems.Count},wp={nLastWayPointClosed},npcproc={lstNPCSpawnProcess.Count}";
}
