namespace Orvel;

public partial class UstateLogic_NoBounds : UstateLogic
{
}
