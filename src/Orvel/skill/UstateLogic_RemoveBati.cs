namespace Orvel;

public partial class UstateLogic_RemoveBati : UstateLogic
{
}
