namespace Orvel;

/// <summary>A live attack box: it finds its victims and hands them to the damage.</summary>
public sealed class PlayerAttackBox : GameColliderBox
{
    public PlayerAttackBoxMgr? mParent;
    public PlayerActAttackBoxConf? mConf;
    /// <summary>What the character used last when the box began.</summary>
    public SkillItem? mPlayerSkill;
    public Vector3 vStartPos;
    public int nTotalHitCount;
}
