namespace Orvel;

public partial class UstateLogic_SkillChainCriVChange : UstateLogic
{
}
