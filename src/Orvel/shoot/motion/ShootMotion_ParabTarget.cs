/*
 * Init picks the end point once and hands it to SetArc, so the arc does not follow a target that
 * moves later.
 */
namespace Orvel;

/// <summary>Lobs the projectile at its target.</summary>
public sealed class ShootMotion_ParabTarget : ShootMotion_Arc<ShootMotion_ParabTarget, ShootMotionConf_ParabTarget>
{
    public override void Init(ShootMotionConf_ParabTarget conf, ShootObj owner)
    {
        base.Init(conf, owner);
        Vector3 start = owner.GetPos();
        Vector3 end = owner.mTarget.IsAlive
            ? owner.mTarget.GetTargetPos()
            : owner.TransformPoint(new(0, 0, conf.fNoTargetZ));
        if (Vector3.Distance(start, end) > conf.fMaxDistance)
        {
            end = start + Num.Unit(end - start) * conf.fMaxDistance;
            // Only a shortened arc gets a ground height: with a limit of 10 and a target 25 away,
            // the end lies 10 along the line before its Y is replaced.
            end.Y = conf.fTargetGroundY + GameSceneEnvironment.CalcGroundY(end.X, end.Z, end.Y);
        }
        SetArc(conf.fFrame, end, conf.fMiddleY, conf.fMiddleZ);
    }
}
