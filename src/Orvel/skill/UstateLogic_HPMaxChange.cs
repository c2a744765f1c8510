namespace Orvel;

public partial class UstateLogic_HPMaxChange : UstateLogic
{
}
