namespace Orvel;

public partial class UstateLogic_ProtectPointFlyChange : UstateLogic
{
}
