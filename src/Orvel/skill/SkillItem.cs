namespace Orvel;

public partial class SkillItem
{
    public int idx;
    public SkillDetailConf? skdetail;
    public SkillDetailConf? skdetail_base;
    public SkillAttrConf? skattr;
    public float arMute = 17f;
}
