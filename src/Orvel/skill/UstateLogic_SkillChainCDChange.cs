namespace Orvel;

public partial class UstateLogic_SkillChainCDChange : UstateLogic
{
}
