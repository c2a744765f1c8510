namespace Orvel;

// How a run begins, goes on from a save, and moves to its next stage.
public sealed partial class BattleChapterRun
{
    /// <summary>
    /// Begins a run at the chapter's first stage. Clears two saves: the one of the latest run, and the one of the
    /// chapter's category.
    /// </summary>
    public void FreshStartChapter(SceneChapterBase? chap)
    {
        if (chap == null || RowOf(chap.startscene) is not { } row)
            return;

        ClearGameSaveByCate(0);
        ClearGameSaveByCate(chap.cate);
        ClearData(null);
        mBattleSave = new()
        {
            Chapter = chap.serial,
            Scenecate = chap.cate,
            NBattleLvl = 1,
            Lastscene = chap.startscene,
            Sp = { ClientSettings.fMaxSP },
        };
        mChapConf = SceneConfMgr.Instance.GetChapterDetail(chap.cate, chap.serial);
        nBattleExpCur = nBattleExpAtStartScene = 0;
        nBattleExpMaxCached = BattleExpConf.Instance.GetExpMaxByLvl(1);
        if (SceneUtils.QueryStoryChapterStatus(chap.cate, chap.serial).qstArchievement is { } progress)
            nOldMaxSceneIdx = progress.GetServerProgress();
        nLastPassedSceneIdx = 0;
        StopRecording();
        StartStage(row);
        RenewScript("FreshStartChapter");
    }

    public void ContinuePVEFromLastGameSave(Entity.BattleSave? save)
    {
        if (save == null)
            return;

        mBattleSave = save;
        if (RowOf(save.Lastscene) is not { } row)
            return;

        mChapConf = SceneConfMgr.Instance.GetChapterDetail(row.Cate, save.Chapter);
        nBattleExpMaxCached = BattleExpConf.Instance.GetExpMaxByLvl(save.NBattleLvl);
        nBattleExpAtStartScene = nBattleExpCur = save.NBattleExp;
        if (mChapConf == null)
        {
            LogMgr.LogError(
                LogMgr.LOG_FUNCTION,
                $"The saved run is of chapter {row.Cate}-{save.Chapter}, which does not exist"
            );
            return;
        }
        nLastPassedSceneIdx = save.Lastscene == mChapConf.chconf.startscene ? 0 : save.Lastscene - 1;
        StopRecording();
        Restore(save);
        StartStage(row);
        RenewScript("ContinuePVEFromLastGameSave");
    }

    /// <summary>
    /// Takes over the gains and encounters of a save. Items that are no longer in their table are skipped.
    /// </summary>
    void Restore(Entity.BattleSave save)
    {
        ClearData(null);
        foreach (var held in save.Battleitem)
        {
            if (BattleItemConfigMgr.Instance.FindByIdx(held.Idx) is not { } conf)
                continue;

            var more = new FunctionParamSet();
            more.Set("GainTimes", held.Gaintimes);
            more.Set("SceneSerial", held.Startsceneserial);
            mBattleItemMgr.AddBattleItem(conf, held.Stack, more);
        }
        foreach (var held in save.Battleustate)
        {
            var more = new FunctionParamSet();
            more.Set("SceneSerial", held.Startsceneserial);
            mBattleItemMgr.AddPersistUstate(held.Idx, held.Str, held.Stack, more);
        }
        foreach (int encounter in save.Listencounter)
            mEncounterMgr.RecordTriggerHistory(encounter);
        foreach (var held in save.Battleusableitem)
            if (BattleUsableItemConfigMgr.Instance.FindByIdx(held.Idx) is { } conf)
                mBattleUsableItemMgr.AddItem(conf, held.Num);
    }

    /// <summary>
    /// Begins a single stage, with nothing gained so far. Unlike <see cref="FreshStartChapter"/>, it leaves the saves
    /// as they are.
    /// </summary>
    public void StartPVENoChapter(int idx)
    {
        var chapter = SceneConfMgr.Instance.GetChapterByPVE(idx);
        mBattleSave = new()
        {
            Chapter = chapter?.serial ?? 0,
            Scenecate = chapter?.cate ?? 0,
            NBattleLvl = 1,
            Lastscene = idx,
            Sp = { ClientSettings.fMaxSP },
        };
        mChapConf = chapter == null ? null : SceneConfMgr.Instance.GetChapterDetail(chapter.cate, chapter.serial);
        nBattleExpCur = 0;
        nLastPassedSceneIdx = 0;
        nBattleExpMaxCached = BattleExpConf.Instance.GetExpMaxByLvl(1);
        StopRecording();
        ClearData(null);
        if (RowOf(idx) is { } row)
            StartStage(row);
    }

    static SceneBaseRow? RowOf(int idx)
    {
        var row = SceneConfMgr.Instance.GetSceneConf(idx);
        if (row == null)
            LogMgr.LogError(LogMgr.LOG_FUNCTION, $"There is no stage {idx}: no fight starts");
        return row;
    }

    static void StartStage(SceneBaseRow row)
    {
        var battle = new Battle_PVE(new() { mSceneConf = row });
        GameContext.curGameMode = battle;
        battle.GameModeInit();
    }

    void RenewScript(string first)
    {
        mScrObj?.Release();
        mScrObj = new("BattleChapterRunLua");
        Tell(first, ScriptUtils.GetParams0());
    }

    /// <summary>
    /// Has the battle go on to that stage, and notes the stage in the save. If the battle cannot go there, nothing
    /// changes.
    /// </summary>
    public void SwitchPVEInChapter(int scene_idx)
    {
        if (!Battle.CheckSwitchTo(scene_idx))
            return;

        if (mBattleSave != null)
            mBattleSave.Lastscene = scene_idx;
        Battle.Cur?.CutSceneAndEnterNewScene(scene_idx, Battle.DefaultCurtain);
        Tell("SwitchPVEInChapter", ScriptUtils.GetParams1(scene_idx));
    }

    /// <summary>Forgets all gains and encounters. The save stays.</summary>
    public void ClearData(Battle? battle)
    {
        mBattleItemMgr.RemoveAll();
        mBattleUsableItemMgr.RemoveAll();
        mEncounterMgr.Clear();
    }
}
