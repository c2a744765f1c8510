namespace Orvel;

public partial class UstateLogic_BehitEffectOverride : UstateLogic
{
}
