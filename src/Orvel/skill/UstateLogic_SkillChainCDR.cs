namespace Orvel;

public partial class UstateLogic_SkillChainCDR : UstateLogic
{
}
