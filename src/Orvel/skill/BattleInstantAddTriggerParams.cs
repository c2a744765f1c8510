namespace Orvel;

public partial class BattleInstantAddTriggerParams
{
}
