namespace Orvel;

public partial class BattleStatistic
{
}
