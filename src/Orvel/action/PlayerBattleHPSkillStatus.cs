namespace Orvel;

public partial class PlayerBattleHPSkillStatus
{
    public int hp;
    public int sp;
    public float summon_cd;
    public int summon_times_remain;
}
