namespace Orvel;

public partial class UstateLogic_CriRResistChange : UstateLogic
{
}
