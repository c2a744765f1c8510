namespace Orvel;

public partial struct UstateAddBattleTrigger
{
}
