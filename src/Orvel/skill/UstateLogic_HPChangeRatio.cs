namespace Orvel;

public partial class UstateLogic_HPChangeRatio : UstateLogic
{
}
