namespace Orvel;

public partial class PlayerSkillCDShakeCtrl
{
    public float fTimeSinceLastAttack = 99f;
    public PlayerObj? mOwner;
}
