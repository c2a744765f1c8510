namespace Orvel;

public partial class UstateLogic_SkillChainCriRChange : UstateLogic
{
}
