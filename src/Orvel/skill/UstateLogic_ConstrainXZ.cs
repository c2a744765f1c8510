namespace Orvel;

public partial class UstateLogic_ConstrainXZ : UstateLogic
{
}
