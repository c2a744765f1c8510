namespace Orvel;

public partial class BattleUser
{
}
