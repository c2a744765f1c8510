namespace Orvel;

public partial class UstateLogic_ModelScale : UstateLogic
{
}
