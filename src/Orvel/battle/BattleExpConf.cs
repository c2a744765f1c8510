namespace Orvel;

public partial class BattleExpConf
{
}
