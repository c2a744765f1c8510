namespace Orvel;

public partial class BattlePlayerStatistics
{
}
