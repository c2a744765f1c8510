namespace Orvel;

public partial class PlayerHeroSkillAssignUtils
{
}
