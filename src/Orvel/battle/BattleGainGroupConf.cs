namespace Orvel;

public partial class BattleGainGroupConf
{
}
