namespace Orvel;

public partial class BattleUserStatistics
{
}
