namespace Orvel;

public partial class PlayerMajorObj : PlayerObj
{
    public PlayerBattleHPSkillStatus? mTeamHPSkillStatus;
}
