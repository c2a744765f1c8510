using System.Xml;
using static Orvel.XmlUtils;

namespace Orvel;

/// <summary>A throw that bounces on the ground until it rests.</summary>
public sealed class ShootMotionConf_PhysicsCollision : ShootMotionConf
{
    /// <summary>In the projectile's axes.</summary>
    public Vector3 vSpeedInit;
    public float fFrame;

    /// <summary>A second.</summary>
    public float fSpeedDampFly = 1;

    /// <summary>Read, but without effect.</summary>
    public float fSpeedDragGround = 1;
    public float fGravity = -10;

    /// <summary>How much of the speed a bounce leaves.</summary>
    public float fBounceStr = 0.6f;

    /// <summary>Slower than this it rests.</summary>
    public float fBounceToStopSpeedThreshold = 1;

    public override void ParseXml(XmlElement el)
    {
        base.ParseXml(el);
        vSpeedInit = GameUtils.String2Vector3(el.GetAttribute("speed"));
        fFrame = XmlGetAttr_Float(el, "frame", fFrame);
        fSpeedDampFly = XmlGetAttr_Float(el, "speeddampfly", fSpeedDampFly);
        fSpeedDragGround = XmlGetAttr_Float(el, "speeddragground", fSpeedDragGround);
        fGravity = XmlGetAttr_Float(el, "gravity", fGravity);
        fBounceStr = XmlGetAttr_Float(el, "bouncestr", fBounceStr);
        fBounceToStopSpeedThreshold = XmlGetAttr_Float(el, "groundstopspeed", fBounceToStopSpeedThreshold);
    }

    public override ShootMotion MakeModel(ShootObj owner) => ShootMotion_PhysicsCollision.Start(this, owner);
}
