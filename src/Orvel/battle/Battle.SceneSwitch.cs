namespace Orvel;

// The way out of a stage: back to the lobby, or on to the next stage inside the same battle.
public partial class Battle
{
    /// <summary>The curtain that is drawn between two stages of a chapter.</summary>
    public const string DefaultCurtain = "UIBattleCutScene1";

    SceneZone? Entrance => mGameScene?.GetSceneZoneByName("entrance");

    /// <summary>Runs a routine on the engine framework, which outlasts every stage.</summary>
    static Routine? Run(IEnumerator<Wait> body) => GameContext.mEngineFramework?.StartRoutine(body);

    public virtual void ReturnToLobby(string sParam)
    {
        EndSlowMotion();
        Tell("ReturnToLobby", ScriptUtils.GetParams1(sParam));
    }

    /// <summary>Ends the slow motion, and does nothing else.</summary>
    public void DirectGoToNextBattle() => EndSlowMotion();

    void EndSlowMotion()
    {
        mSlowMotion.Reset();
        SetPace(); // the speed stays 0 while the battle is paused
    }

    /// <summary>
    /// Goes on to another stage within this battle, behind a curtain, and starts the battle again there. If the curtain
    /// of the last change is still opening, the battle leaves as soon as it is open.
    /// </summary>
    public virtual void CutSceneAndEnterNewScene(int nSceneIdx, string sCutSceneRes)
    {
        if (CheckSwitchTo(nSceneIdx))
            Run(crCutSceneAndEnterNewScene(nSceneIdx, sCutSceneRes));
    }

    /// <summary>Whether the battle can go on to that stage. If not, the reason is logged.</summary>
    internal static bool CheckSwitchTo(int nSceneIdx)
    {
        string? obstacle = null;
        if (SceneConfMgr.Instance.GetSceneConf(nSceneIdx) == null)
            obstacle = $"There is no stage {nSceneIdx}";
        else if (Cur != null && UICutScene.Cur == null)
            obstacle = $"There is no curtain to change to stage {nSceneIdx} behind";
        else if (Cur is { isLeaving: true })
            obstacle = $"Stage {nSceneIdx} was asked for during another change of stage";

        if (obstacle != null)
            LogMgr.LogError(LogMgr.LOG_FUNCTION, $"{obstacle}: the battle does not go there");
        return obstacle == null;
    }

    IEnumerator<Wait> crCutSceneAndEnterNewScene(int nSceneIdx, string sCutSceneRes)
    {
        isLeaving = true;
        while (IsBehindCurtain && !IsReleased)
            yield return Wait.Frame;
        if (IsReleased || UICutScene.Cur is not { } curtain)
        {
            isLeaving = false;
            yield break;
        }

        heldBy.Hold(curtain, 0);
        curtain.CreateRes(sCutSceneRes);
        yield return Wait.For(Run(curtain.crCutSceneIn()));
        if (IsReleased)
            yield break;

        try
        {
            LoadSoundsOf(nSceneIdx);
            _OnCutSceneBuild(nSceneIdx);
        }
        catch (Exception e)
        {
            // Back to the lobby, because here the curtain would stay closed.
            Client.Cur?.GiveUpLoading(this, e.ToString());
            yield break;
        }
        yield return Wait.For(Run(curtain.crCutSceneOut()));
        EndHolds(curtain);
        if (!IsReleased)
            OnCutSceneEnd(UICutScene.Cur);
    }

    /// <summary>
    /// Loads the sounds in advance: there is no loading screen here, and reading a sound during the fight would hold it
    /// up.
    /// </summary>
    static void LoadSoundsOf(int nSceneIdx)
    {
        var list = new PreloadResList();
        GameModePreload.ScenePreload(list, nSceneIdx);
        GameModePreload.PreloadSummoned(list);
        GameModePreload.LoadSounds(list);
    }

    public virtual void OnCutSceneEnd(UICutScene? cutscene) => StartRun();

    /// <summary>
    /// Builds the next stage. Much of the battle stays, such as the combo, checkers, flags, hidden NPCs, weapons on the
    /// ground and event rules: clearing it is up to the scripts.
    /// </summary>
    void _OnCutSceneBuild(int nSceneIdx)
    {
        if (mUIBattle.IsAlive())
            mUIBattle.HideAllForms();
        ClearMidSceneObjects();
        mPlayerManager?.RemoveAllPlayer();
        mBattleUserSelf.Clear();
        ForgetStage();
        mStartParam = new() { mSceneConf = SceneConfMgr.Instance.GetSceneConf(nSceneIdx) };
        GameModeInit();
        mGameScene?.BuildSceneModel(SceneConf);
        GameAudioSettings.Instance.ApplyAudioSetting();
        isLeaving = false;
        BeginStage();
        BringPlayers();
        EndHoldsOfScripts(); // what the old stage has left behind
    }

    /// <summary>
    /// Resets what the old stage may have left behind, such as slow motion, gravity, effects and the camera's view.
    /// </summary>
    void ForgetStage()
    {
        mEventProc.DropInputs();
        EndSlowMotion();
        CamShakeMgr.Instance.Stop();
        ResetMotion();
        bMenuTriggerPause = true;
        bAutoEndHoldLogicOnInput = false;
        nHoldLogicEndOnInputEvent = 0;
        if (mPubEffContainer.IsAlive())
            mPubEffContainer.ForceClear();
        if (Stage?.mCamCtrl is { } camera && camera.IsAlive())
            camera.ResetView();
        if (!mUIBattle.IsAlive())
            return;

        mUIBattle.HideBossWarning();
        mUIBattle.HideSceneProg();
        mUIBattle.StopPubUIEffects();
    }

    /// <summary>
    /// Moves the hero to the entrance and the camera to him. Stops his AI, and makes him stand unless he is dead. Does
    /// nothing without a hero.
    /// </summary>
    void _ReinitPlayerSelf()
    {
        if (GetSelfPlayer() is not { } self || !self.IsAlive())
            return;

        if (Entrance is { } entrance)
            self.SetPos(entrance.GetPos());
        if (!self.IsHPZero)
            self.mStateMgr?.SetStateByType((int)ePlayerState.stand);
        if (Stage?.mCamCtrl is { } camera && camera.IsAlive())
            camera.TeleportToPlayer(self);
        self.StopAI();
    }

    /// <summary>
    /// Closes the curtain and leaves it closed. Options, with their defaults: "Clear" 1 (calls
    /// <see cref="ClearMidSceneObjects"/>), "ForceStand" 1.
    /// </summary>
    public void CutSceneStart(string sRes, object? oFps) =>
        Run(crCutSceneStart(sRes, FunctionParamSet.AutoConvertFrom(oFps)));

    IEnumerator<Wait> crCutSceneStart(string sRes, FunctionParamSet? fps)
    {
        if (UICutScene.Cur is not { } curtain)
            yield break;

        curtain.CreateRes(sRes);
        yield return Wait.For(Run(curtain.crCutSceneIn()));
        if (IsReleased)
            yield break;

        if ((fps?.SafeI("Clear", 1) ?? 1) == 1)
            ClearMidSceneObjects();
        if ((fps?.SafeI("ForceStand", 1) ?? 1) == 1)
            ForceStand();
    }

    /// <summary>Opens the curtain.</summary>
    public void CutSceneOutOnBattleStart()
    {
        if (UICutScene.Cur is not { } curtain)
            return;

        curtain.CreateRes(DefaultCurtain);
        Run(curtain.crCutSceneOut());
    }

    /// <summary>Removes projectiles, drops, items on the ground and what is left of the dead.</summary>
    public void ClearMidSceneObjects()
    {
        mShootMgr?.Clear();
        for (int i = 0; i < lstDeadPlayers.Count; i++)
            lstDeadPlayers[i].Release(true);
        lstDeadPlayers.Clear();
        mPickableUsableItemObjMgr?.ReleaseAll();
        mItemDropMgr.ForceDestroyAll();
    }

    /// <summary>
    /// Replaces the stage's model, with its zones, way points and level logic, by that of another stage, and puts the
    /// hero at the new entrance. The battle's <see cref="GameMode.SceneConf"/> stays.
    /// </summary>
    public void ForceChangeSceneModelBySceneIdx(int nSceneIdx)
    {
        if (SceneConfMgr.Instance.GetSceneConf(nSceneIdx) is not { } row)
            return;

        mGameScene?.BuildSceneModel(row);
        mPathFinder = new(this);
        _ReinitPlayerSelf();
    }

    /// <summary>
    /// Slow motion for the last blow: three seconds at a tenth of the speed, then one second in which the speed rises
    /// again.
    /// </summary>
    public void DoShowEndSceneSlowMotion() =>
        mSlowMotion.SetSlowMotion(new() { lstParam = { new(3, 0.1f), new(0.5f, 0.4f), new(0.5f, 0.7f) } });
}
