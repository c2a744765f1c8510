namespace Orvel;

/// <summary>A box in which a projectile hits, and the frames in which it does.</summary>
public sealed class ShootAttackBoxConf
{
    static int s_nUniqueIDGen = 1;

    public eShootDirType eDir = eShootDirType.speed_face;
    public float fStartFrame;
    public float fEndFrame;

    /// <summary>Unlike any other's in this run of the program: live boxes and hits are known by it.</summary>
    public readonly int nUniqueID = s_nUniqueIDGen++;

    /// <summary>Boxes of one group hit a victim only once between them; 0 for no group.</summary>
    public int nHitGroup;
    public readonly AttackBoxConf mBox = new();
}
