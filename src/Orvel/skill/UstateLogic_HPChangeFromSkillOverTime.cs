namespace Orvel;

public partial class UstateLogic_HPChangeFromSkillOverTime : UstateLogic
{
}
