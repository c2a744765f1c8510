namespace Orvel;

/// <summary>Lobs the projectile to a point at a set distance ahead.</summary>
public sealed class ShootMotion_ParabFix : ShootMotion_Arc<ShootMotion_ParabFix, ShootMotionConf_ParabFix>
{
    public override void Init(ShootMotionConf_ParabFix conf, ShootObj owner)
    {
        base.Init(conf, owner);
        var end = owner.TransformPoint(new(0, 0, conf.fDist));
        if (conf.bGround)
            GameSceneEnvironment.SnapToGround(ref end);
        SetArc(conf.fFrame, end, conf.fMiddleY, conf.fMiddleZ);
    }

    /// <summary>The rest of the arc is mirrored at the wall.</summary>
    public override void OnWallBounce(Vector3 bpos, int nBounce)
    {
        if (nBounce is 1 or 2)
        {
            vFormuA.X = -vFormuA.X;
            vFormuB.X = -vFormuB.X;
            vFormuC.X = 2 * bpos.X - vFormuC.X;
        }
        else if (nBounce is 3 or 4)
        {
            vFormuA.Z = -vFormuA.Z;
            vFormuB.Z = -vFormuB.Z;
            vFormuC.Z = 2 * bpos.Z - vFormuC.Z;
        }
    }
}
