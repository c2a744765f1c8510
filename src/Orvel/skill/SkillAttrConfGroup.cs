namespace Orvel;

public partial class SkillAttrConfGroup
{
}
