namespace Orvel;

public partial class UstateLogic_ProtectPointHitBackChange : UstateLogic
{
}
