namespace Orvel;

public partial class PlayerSkillChain
{
}
