namespace Orvel;

public partial class UstateLogic_CriVChange : UstateLogic
{
}
