namespace Orvel;

public partial class ShootAttackBoxConf
{
    /// <summary>Boxes of one group hit a victim only once between them; 0 for no group.</summary>
    public int nHitGroup;
    public AttackBoxConf mBox = new();
}
