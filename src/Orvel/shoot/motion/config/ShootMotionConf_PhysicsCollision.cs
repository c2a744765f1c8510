using System.Xml;

namespace Orvel;

/// <summary>A throw that bounces on the ground until it rests.</summary>
public sealed class ShootMotionConf_PhysicsCollision : ShootMotionConf
{
    /// <summary>In the projectile's axes.</summary>
    public Vector3 vSpeedInit;
    public float fFrame;

    /// <summary>How strongly the air brakes it, per second.</summary>
    public float fSpeedDampFly = 1;

    /// <summary>Read, but without effect.</summary>
    public float fSpeedDragGround = 1;
    public float fGravity = -10;

    /// <summary>How much of the speed a bounce leaves.</summary>
    public float fBounceStr = 0.6f;

    /// <summary>A projectile that is slower than this after a bounce comes to rest.</summary>
    public float fBounceToStopSpeedThreshold = 1;

    public override void ParseXml(XmlElement el)
    {
        base.ParseXml(el);
        vSpeedInit = el.Vec3("speed");
        fFrame = el.Float("frame", fFrame);
        fSpeedDampFly = el.Float("speeddampfly", fSpeedDampFly);
        fSpeedDragGround = el.Float("speeddragground", fSpeedDragGround);
        fGravity = el.Float("gravity", fGravity);
        fBounceStr = el.Float("bouncestr", fBounceStr);
        fBounceToStopSpeedThreshold = el.Float("groundstopspeed", fBounceToStopSpeedThreshold);
    }

    public override ShootMotion MakeModel(ShootObj owner) => ShootMotion_PhysicsCollision.Start(this, owner);
}
