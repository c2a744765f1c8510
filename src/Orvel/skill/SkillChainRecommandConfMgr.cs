namespace Orvel;

public partial class SkillChainRecommandConfMgr : Singleton<SkillChainRecommandConfMgr>
{
    public SkillChainRecommandConf? mapConf;
}
