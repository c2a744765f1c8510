namespace Orvel;

public partial class UstateLogic_DamAddChangeRatio : UstateLogic
{
}
