namespace Orvel;

public partial class UstateLogic_HPMaxRatioChange : UstateLogic
{
}
