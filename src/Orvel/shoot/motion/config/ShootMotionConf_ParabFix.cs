using System.Xml;
using static Orvel.XmlUtils;

namespace Orvel;

/// <summary>An arc to a place at a set distance ahead.</summary>
public sealed class ShootMotionConf_ParabFix : ShootMotionConf
{
    public float fFrame;
    public float fDist;

    /// <summary>How far the middle of the arc is off the line.</summary>
    public float fMiddleY;
    public float fMiddleZ;

    /// <summary>It ends on the ground.</summary>
    public bool bGround = true;

    public override void ParseXml(XmlElement el)
    {
        base.ParseXml(el);
        fFrame = XmlGetAttr_Float(el, "frame");
        fDist = XmlGetAttr_Float(el, "dist");
        fMiddleY = XmlGetAttr_Float(el, "midy");
        fMiddleZ = XmlGetAttr_Float(el, "midz");
        bGround = NotOff(el, "ground");
    }

    public override ShootMotion MakeModel(ShootObj owner) => ShootMotion_ParabFix.Start(this, owner);
}
