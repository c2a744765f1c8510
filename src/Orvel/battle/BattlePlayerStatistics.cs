namespace Orvel;

public partial class BattlePlayerStatistics(PlayerObj owner)
{
}
