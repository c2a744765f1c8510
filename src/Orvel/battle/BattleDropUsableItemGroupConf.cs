namespace Orvel;

public partial class BattleDropUsableItemGroupConf
{
}
