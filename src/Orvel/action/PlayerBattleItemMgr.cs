namespace Orvel;

public partial class PlayerBattleItemMgr
{
}
