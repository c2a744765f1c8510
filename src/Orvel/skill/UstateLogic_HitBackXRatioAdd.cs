namespace Orvel;

public partial class UstateLogic_HitBackXRatioAdd : UstateLogic
{
}
