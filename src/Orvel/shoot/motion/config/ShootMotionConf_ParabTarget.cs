using System.Xml;
using static Orvel.XmlUtils;

namespace Orvel;

/// <summary>An arc to where the target is at the start.</summary>
public sealed class ShootMotionConf_ParabTarget : ShootMotionConf
{
    public float fFrame;

    /// <summary>Read, but without effect.</summary>
    public float fDistanceAddFrame;
    public float fMaxDistance = 9999999;

    /// <summary>How far the middle of the arc is off the line.</summary>
    public float fMiddleY;
    public float fMiddleZ;

    /// <summary>Above the ground, where a target out of reach shortens the arc.</summary>
    public float fTargetGroundY;

    /// <summary>So far ahead when there is no target.</summary>
    public float fNoTargetZ;

    public override void ParseXml(XmlElement el)
    {
        base.ParseXml(el);
        fFrame = XmlGetAttr_Float(el, "frame");
        fDistanceAddFrame = XmlGetAttr_Float(el, "distaddframe");
        fMaxDistance = XmlGetAttr_Float(el, "maxdistance", 9999999);
        fMiddleY = XmlGetAttr_Float(el, "midy");
        fMiddleZ = XmlGetAttr_Float(el, "midz");
        fTargetGroundY = XmlGetAttr_Float(el, "targetgroundy");
        fNoTargetZ = XmlGetAttr_Float(el, "notargetz");
    }

    public override ShootMotion MakeModel(ShootObj owner) => ShootMotion_ParabTarget.Start(this, owner);
}
