namespace Orvel;

public partial class UstateLogic_HurtFreezeRatioAdd : UstateLogic
{
}
