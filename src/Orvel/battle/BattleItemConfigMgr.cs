namespace Orvel;

public partial class BattleItemConfigMgr : Singleton<BattleItemConfigMgr>
{
}
