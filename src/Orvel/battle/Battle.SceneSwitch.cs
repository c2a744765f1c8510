namespace Orvel;

// The way out of a stage: back to the lobby, or on to the next stage inside the same fight.
public partial class Battle
{
    /// <summary>It lasts longer than any scene.</summary>
    static Routine? Run(IEnumerator<Wait> body) => GameContext.mEngineFramework?.StartRoutine(body);

    public virtual void ReturnToLobby(string sParam)
    {
        mSlowMotion.Reset();
        Tell("ReturnToLobby", ScriptUtils.GetParams1(sParam));
    }

    public void DirectGoToNextBattle() => mSlowMotion.Reset();

    /// <summary>Behind a curtain. Without one to draw the fight stays where it is.</summary>
    public virtual void CutSceneAndEnterNewScene(int nSceneIdx, string sCutSceneRes) =>
        Run(crCutSceneAndEnterNewScene(nSceneIdx, sCutSceneRes));

    IEnumerator<Wait> crCutSceneAndEnterNewScene(int nSceneIdx, string sCutSceneRes)
    {
        if (UICutScene.Cur is not { } curtain)
            yield break;

        SetHoldLogicForPlayers(true, "ForceStand=0");
        curtain.CreateRes(sCutSceneRes);
        yield return Wait.For(Run(curtain.crCutSceneIn()));
        if (IsReleased)
            yield break;

        _OnCutSceneBuild(nSceneIdx);
        yield return Wait.For(Run(curtain.crCutSceneOut()));
        if (!IsReleased)
            OnCutSceneEnd(UICutScene.Cur);
    }

    public virtual void OnCutSceneEnd(UICutScene? cutscene) => BattleStart();

    /// <summary>Goals, flags, hidden NPCs, weapons and event rules go along: the scripts tidy up in "OnSceneBuild".</summary>
    void _OnCutSceneBuild(int nSceneIdx)
    {
        if (mUIBattle.IsAlive())
            mUIBattle.HideAllForms();
        ClearMidSceneObjects();
        mPlayerManager?.RemoveAllPlayer();
        mStartParam = new() { mSceneConf = SceneConfMgr.Instance.GetSceneConf(nSceneIdx) };
        GameModeInit();
        mGameScene?.BuildSceneModel(SceneConf);
        _ReinitPlayerSelf();
        BeginStage();
        BringPlayers();
    }

    /// <summary>The hero may be gone already; then only the camera comes along.</summary>
    void _ReinitPlayerSelf()
    {
        if (GetSelfPlayer() is not { } self || !self.IsAlive())
            return;

        if (mGameScene?.GetSceneZoneByName("entrance") is { } entrance)
            self.SetPos(entrance.GetPos());
        if (!self.IsHPZero)
            self.mStateMgr?.SetStateByType((int)ePlayerState.stand);
        if (Stage?.mCamCtrl is { } camera && camera.IsAlive())
            camera.TeleportToPlayer(self);
        self.StopAI();
    }

    /// <summary>Only draws the curtain. Options: Clear (1), ForceStand (1).</summary>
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

    public void CutSceneOutOnBattleStart()
    {
        if (UICutScene.Cur is not { } curtain)
            return;

        curtain.CreateRes("UIBattleCutScene1");
        Run(curtain.crCutSceneOut());
    }

    /// <summary>What lies about and flies about, and the dead.</summary>
    public void ClearMidSceneObjects()
    {
        mShootMgr?.Clear();
        for (int i = 0; i < lstDeadPlayers.Count; i++)
            lstDeadPlayers[i].Release(true);
        lstDeadPlayers.Clear();
        mPickableUsableItemObjMgr?.ReleaseAll();
        mItemDropMgr.ForceDestroyAll();
    }

    /// <summary>Another place for the same fight.</summary>
    public void ForceChangeSceneModelBySceneIdx(int nSceneIdx)
    {
        if (SceneConfMgr.Instance.GetSceneConf(nSceneIdx) is not { } row)
            return;

        mGameScene?.BuildSceneModel(row);
        _ReinitPlayerSelf();
    }

    public void DoShowEndSceneSlowMotion() =>
        mSlowMotion.SetSlowMotion(new() { lstParam = { new(3, 0.1f), new(0.5f, 0.4f), new(0.5f, 0.7f) } });
}
