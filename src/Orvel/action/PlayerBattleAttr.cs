namespace Orvel;

public partial class PlayerBattleAttr
{
}
