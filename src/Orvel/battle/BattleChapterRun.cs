using Vorn.Lua;

namespace Orvel;

/// <summary>A chapter played in one go: what lasts from stage to stage, and what is saved of it.</summary>
public sealed partial class BattleChapterRun : GetAnyNotifier.Listener
{
    /// <summary>The state of the run; none until one starts.</summary>
    public Entity.BattleSave? mBattleSave;
    /// <summary>None for a stage outside any chapter.</summary>
    public SceneConfMgr.ChapterConfDetailed? mChapConf;
    public readonly PlayerBattleItemMgr mBattleItemMgr = new();
    public readonly PlayerBattleUsableItemMgr mBattleUsableItemMgr = new();
    public readonly EncounterMgr mEncounterMgr = new();
    /// <summary>The experience when the stage began, what is shown of it now, and what the battle level takes.</summary>
    public int nBattleExpAtStartScene, nBattleExpCur, nBattleExpMaxCached;
    /// <summary>How far the player had come when the run began.</summary>
    public int nOldMaxSceneIdx;
    public int nLastPassedSceneIdx;
    /// <summary>What the server has given since BeginRecordQuestRewards.</summary>
    public readonly List<GetAnyRes> lstRew = [];
    public ScriptObject? mScrObj;

    public LuaTable? mLuaClass => mScrObj?.GetTable();
    public int SceneCount => mChapConf?.Count ?? 0;
    public bool IsWaitingReward => lstRew.Count == 0;

    public void FreshStartChapter(SceneChapterBase? chap) { }
    public void ContinuePVEFromLastGameSave(Entity.BattleSave save) { }
    public void StartPVENoChapter(int idx) { }
    public void SwitchPVEInChapter(int scene_idx) { }
    public void NotifyBattleStart(Battle battle) { }
    public void NotifyBattleEnd(Battle battle) { }
    public void NotifyRelive() { }
    public void SaveGameSave(Battle battle) { }
    public void ClearData(Battle? battle) { }
    public void AddBattleExp(int exp_add) { }
    public bool CanUpgradeBattleLvl() => false;
    public void UpgradeBattleLvl() { }
    public void BeginRecordQuestRewards() { }
    public void OnRecvGetAny(GetAnyRes res) { }
    public ItemContainer GetItemGainByEvent(int nEv) => new();
    public int GetLastOpenChapterIdx(int nSceneCate) => 0;
    public Entity.BattleSave? GetLastestGameSave() => null;
    public string GetDebugInfo() => "";

    public static void WriteGameSaveToDiskAndRemote(Entity.BattleSave bsave, int nSceneCate) { }
    public static void ClearGameSaveByCate(int cate) { }
    public static Entity.BattleSave? GetGameSaveByCate(int nSceneCate) => null;
    public static Entity.BattleSave? GetLastestGameSave_Local(int nSceneCate) => null;
    public static Entity.BattleSave? GetLastestGameSave_GVar(int nSceneCate) => null;
}
