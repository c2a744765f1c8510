using System.Xml;

namespace Orvel;

/// <summary>A throw under gravity, which the ground does not stop.</summary>
public sealed class ShootMotionConf_ParabFree : ShootMotionConf
{
    public float fFrame;

    /// <summary>In the projectile's axes, in metres a second.</summary>
    public Vector3 vSpeed;

    /// <summary>By how much each axis may differ, either way.</summary>
    public Vector3 vSpeedRand;
    public float fGrav = -10;

    /// <summary>The fraction of its speed that the projectile loses per second.</summary>
    public float fSpeedDamp;

    public override void ParseXml(XmlElement el)
    {
        base.ParseXml(el);
        fFrame = el.Float("frame");
        vSpeed = el.Vec3("speed");
        vSpeedRand = el.Vec3("speedrand");
        fGrav = el.Float("gravity", -10);
        fSpeedDamp = el.Float("damp");
    }

    public override ShootMotion MakeModel(ShootObj owner) => ShootMotion_ParabFree.Start(this, owner);
}
