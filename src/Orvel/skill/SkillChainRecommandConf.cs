namespace Orvel;

public partial class SkillChainRecommandConf
{
}
