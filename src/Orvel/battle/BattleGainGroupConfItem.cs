namespace Orvel;

public partial class BattleGainGroupConfItem
{
}
