namespace Orvel;

public partial class PlayerBattleUsableItemMgr
{
}
