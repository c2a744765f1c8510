namespace Orvel;

public partial class UstateLogic_MoveSpeedChange : UstateLogic
{
}
