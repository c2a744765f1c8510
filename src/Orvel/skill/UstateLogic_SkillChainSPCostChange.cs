namespace Orvel;

public partial class UstateLogic_SkillChainSPCostChange : UstateLogic
{
}
