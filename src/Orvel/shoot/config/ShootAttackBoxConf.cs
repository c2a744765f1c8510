namespace Orvel;

/// <summary>A box in which a projectile hits, and the frames in which it does.</summary>
public sealed class ShootAttackBoxConf
{
    static int s_nUniqueIDGen = 1;

    public eShootDirType eDir = eShootDirType.speed_face;
    public float fStartFrame;
    public float fEndFrame;

    /// <summary>A different number for each attack box, by which <see cref="ShootHitHistory"/> knows it.</summary>
    public readonly int nUniqueID = s_nUniqueIDGen++;

    /// <summary>
    /// Boxes of one group hit a victim only once until the state of the projectile's owner changes. Attack boxes of the
    /// owner's acts can belong to the same group. 0 for no group.
    /// </summary>
    public int nHitGroup;
    public readonly AttackBoxConf mBox = new();
}
