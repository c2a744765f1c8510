using System.Xml;

namespace Orvel;

/// <summary>An arc to a point at a set distance ahead.</summary>
public sealed class ShootMotionConf_ParabFix : ShootMotionConf
{
    public float fFrame;
    public float fDist;

    /// <summary>How far the middle of the arc is above the straight line.</summary>
    public float fMiddleY;

    /// <summary>How far the middle of the arc is moved ahead.</summary>
    public float fMiddleZ;

    /// <summary>Whether the arc ends on the ground.</summary>
    public bool bGround = true;

    public override void ParseXml(XmlElement el)
    {
        base.ParseXml(el);
        fFrame = el.Float("frame");
        fDist = el.Float("dist");
        fMiddleY = el.Float("midy");
        fMiddleZ = el.Float("midz");
        bGround = el.NotOff("ground");
    }

    public override ShootMotion MakeModel(ShootObj owner) => ShootMotion_ParabFix.Start(this, owner);
}
