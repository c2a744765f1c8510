namespace Orvel;

public partial class BattleUsableItemConfigMgr
{
}
