namespace Orvel;

public partial class PlayerActPetSkillConf
{
}
