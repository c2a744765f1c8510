namespace Orvel;

public partial class BattleDamageConf : Singleton<BattleDamageConf>
{
}
