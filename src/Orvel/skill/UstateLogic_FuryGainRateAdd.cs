namespace Orvel;

public partial class UstateLogic_FuryGainRateAdd : UstateLogic
{
}
