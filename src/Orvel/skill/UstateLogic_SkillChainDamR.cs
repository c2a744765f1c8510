namespace Orvel;

public partial class UstateLogic_SkillChainDamR : UstateLogic
{
}
