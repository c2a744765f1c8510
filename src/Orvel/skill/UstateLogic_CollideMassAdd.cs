namespace Orvel;

public partial class UstateLogic_CollideMassAdd : UstateLogic
{
}
