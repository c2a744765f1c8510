namespace Orvel;

public partial class UstateLogic_CriVResistChange : UstateLogic
{
}
