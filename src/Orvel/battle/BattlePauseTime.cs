namespace Orvel;

public partial class BattlePauseTime
{
}
