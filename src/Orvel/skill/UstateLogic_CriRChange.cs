namespace Orvel;

public partial class UstateLogic_CriRChange : UstateLogic
{
}
