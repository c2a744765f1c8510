namespace Orvel;

/// <summary>Throws the projectile and lets it bounce.</summary>
public sealed class ShootMotion_PhysicsCollision
    : ShootMotionOf<ShootMotion_PhysicsCollision, ShootMotionConf_PhysicsCollision>
{
    /// <summary>Between the surface and the projectile, so that the next cast does not begin inside.</summary>
    const float Gap = 0.05f;
    const float LeastMoveSquared = 0.000001f;

    Vector3 vSpeed;
    int GroundLayers;
    bool bIsGround;

    public override void Init(ShootMotionConf_PhysicsCollision conf, ShootObj owner)
    {
        base.Init(conf, owner);
        GroundLayers = Layers.Mask("Ground");
        bIsGround = false;
        vSpeed = owner.TransformDir(conf.vSpeedInit);
    }

    public override bool GetDeltaMove(float fFrameStart, float fFrameEnd, out Vector3 vDeltaMove)
    {
        vDeltaMove = default;
        if (fFrameEnd >= mConf.fFrame || bIsGround)
            return false;

        float dt = Seconds(fFrameStart, fFrameEnd);
        var before = vSpeed;
        _TickSpeed(dt);
        var move = (vSpeed + before) / 2 * dt;
        if (move.LengthSquared() < LeastMoveSquared)
            return true;

        float length = move.Length();
        float radius = mOwner.mCurStateConf?.fCollideRadius ?? 0;
        Vector3 at = mOwner.GetPos();
        Vector3 way = move / length;
        if (!Physics.Sphere(at - way * Gap, radius, way, length + Gap, GroundLayers, out var hit))
        {
            vDeltaMove = move;
            return true;
        }
        vDeltaMove = hit.Point - at + hit.Normal * (radius + Gap);
        vSpeed = Num.Reflect(vSpeed, hit.Normal) * mConf.fBounceStr;
        if (vSpeed.LengthSquared() < mConf.fBounceToStopSpeedThreshold * mConf.fBounceToStopSpeedThreshold)
        {
            vSpeed = default;
            bIsGround = true;
        }
        return true;
    }

    void _TickSpeed(float dt)
    {
        vSpeed.Y += mConf.fGravity * dt;
        vSpeed /= 1 + mConf.fSpeedDampFly * dt;
    }
}
