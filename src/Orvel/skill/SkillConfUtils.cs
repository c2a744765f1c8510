namespace Orvel;

public partial class SkillConfUtils
{

    public partial struct SkillAttrValue
    {
        public int t;
        public float v;
    }
}
