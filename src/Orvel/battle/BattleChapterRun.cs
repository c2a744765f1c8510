namespace Orvel;

public partial class BattleChapterRun
{
    public readonly PlayerBattleItemMgr mBattleItemMgr = new();
    public readonly PlayerBattleUsableItemMgr mBattleUsableItemMgr = new();
}
