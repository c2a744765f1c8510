namespace Orvel;

public partial class BattleChapterRun
{
    /// <summary>The state of the run; none until one starts.</summary>
    public Entity.BattleSave? mBattleSave;
    /// <summary>None for a stage outside any chapter.</summary>
    public SceneConfMgr.ChapterConfDetailed? mChapConf;

    public string GetDebugInfo() => "";

    public void FreshStartChapter(SceneChapterBase? chapter) { }

    public readonly PlayerBattleItemMgr mBattleItemMgr = new();
    public readonly PlayerBattleUsableItemMgr mBattleUsableItemMgr = new();
}
