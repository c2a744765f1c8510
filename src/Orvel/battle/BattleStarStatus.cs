namespace Orvel;

public partial class BattleStarStatus
{
}
