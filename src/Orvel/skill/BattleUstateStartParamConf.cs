namespace Orvel;

public partial class BattleUstateStartParamConf
{
}
