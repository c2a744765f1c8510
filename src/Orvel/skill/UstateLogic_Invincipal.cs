namespace Orvel;

public partial class UstateLogic_Invincipal : UstateLogic
{
}
