namespace Orvel;

public partial class BattleItemConfig
{
}
