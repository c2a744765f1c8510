namespace Orvel;

public partial class SkillConfMgr : Singleton<SkillConfMgr>
{
    public List<SkillDetailConf> mDetail = [];
    public SkillAttrConfGroup? mapAttrByIdx;
}
