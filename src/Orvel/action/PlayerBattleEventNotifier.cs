namespace Orvel;

public partial class PlayerBattleEventNotifier
{
}
