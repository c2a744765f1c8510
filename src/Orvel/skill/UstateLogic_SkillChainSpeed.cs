namespace Orvel;

public partial class UstateLogic_SkillChainSpeed : UstateLogic
{
}
