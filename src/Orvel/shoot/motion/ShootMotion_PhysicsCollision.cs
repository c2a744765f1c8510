namespace Orvel;

/// <summary>Throws the projectile and lets it bounce.</summary>
public sealed class ShootMotion_PhysicsCollision
    : ShootMotionOf<ShootMotion_PhysicsCollision, ShootMotionConf_PhysicsCollision>
{
    /// <summary>
    /// The distance that the projectile keeps from a surface, so that its next sphere cast does not begin inside it.
    /// </summary>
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
        bool meets = Physics.Sphere(at - way * Gap, radius, way, length + Gap, GroundLayers, out var hit);
        Vector3 surface = hit.Point;
        if (!meets)
        {
            // The sphere cast ignores a surface that the sphere already touches at its start. The ray keeps the
            // projectile's centre from passing through that surface.
            meets = Physics.Ray(at, way, length + radius, GroundLayers, out hit);
            surface = at - hit.Normal * Vector3.Dot(at - hit.Point, hit.Normal);
        }
        if (!meets)
        {
            vDeltaMove = move;
            return true;
        }
        vDeltaMove = surface - at + hit.Normal * (radius + Gap);
        _Bounce(hit.Normal, Vector3.Dot(vDeltaMove - move, hit.Normal));
        if (vSpeed.LengthSquared() < mConf.fBounceToStopSpeedThreshold * mConf.fBounceToStopSpeedThreshold)
        {
            vSpeed = default;
            bIsGround = true;
        }
        return true;
    }

    /// <summary>
    /// Reflects the speed at a surface. <paramref name="lift"/> says how much farther from the surface the step ends
    /// than it would without the collision. The energy of that height is taken from the speed, or the projectile would
    /// bounce for ever.
    /// </summary>
    void _Bounce(Vector3 normal, float lift)
    {
        float into = Vector3.Dot(vSpeed, normal);
        float rest = into * into + 2 * mConf.fGravity * normal.Y * lift;
        vSpeed = (vSpeed + normal * (MathF.Sqrt(MathF.Max(0, rest)) - into)) * mConf.fBounceStr;
    }

    void _TickSpeed(float dt)
    {
        vSpeed.Y += mConf.fGravity * dt;
        vSpeed /= 1 + mConf.fSpeedDampFly * dt;
    }
}
