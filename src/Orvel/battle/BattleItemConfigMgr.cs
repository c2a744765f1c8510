namespace Orvel;

public partial class BattleItemConfigMgr
{
}
