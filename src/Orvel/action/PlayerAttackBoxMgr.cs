namespace Orvel;

public partial class PlayerAttackBoxMgr : Component
{
    public PlayerObj? mPlayer;
    public PlayerAttackBox[] arAttBox = [];
    public PlayerAttackBoxMgr? mParent;
    public PlayerActAttackBoxConf? mConf;
    public SkillItem? mPlayerSkill;
    public Vector3 vStartPos;
    public int nTotalHitCount;
}
