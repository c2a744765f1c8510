namespace Orvel;

public partial class UstateLogic_MoveSpeedChangeRatio : UstateLogic
{
}
