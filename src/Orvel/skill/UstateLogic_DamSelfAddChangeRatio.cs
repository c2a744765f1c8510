namespace Orvel;

public partial class UstateLogic_DamSelfAddChangeRatio : UstateLogic
{
}
