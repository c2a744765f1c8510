namespace Orvel;

public partial class BattleChapterRun
{
    public string GetDebugInfo() => "";

    public void FreshStartChapter(SceneChapterBase? chapter) { }

    public readonly PlayerBattleItemMgr mBattleItemMgr = new();
    public readonly PlayerBattleUsableItemMgr mBattleUsableItemMgr = new();
}
