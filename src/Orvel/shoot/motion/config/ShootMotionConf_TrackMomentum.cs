using System.Xml;
using static Orvel.XmlUtils;

namespace Orvel;

/// <summary>After the target, but it takes time to turn.</summary>
public sealed class ShootMotionConf_TrackMomentum : ShootMotionConf
{
    public float fFrame;
    public float fInitSpeed = 1;
    public float fAccelerate = 1;
    public float fArriveDist = 0.2f;

    /// <summary>How many seconds ahead it looks where its speed takes it.</summary>
    public float fAimVolBias = 3;

    /// <summary>It starts toward the target, not the way it looks.</summary>
    public bool bStartAim;

    public override void ParseXml(XmlElement el)
    {
        base.ParseXml(el);
        fFrame = XmlGetAttr_Float(el, "frame");
        fInitSpeed = XmlGetAttr_Float(el, "speedinit", 1);
        fAccelerate = XmlGetAttr_Float(el, "accelerate", 1);
        fArriveDist = XmlGetAttr_Float(el, "arrivedist", 0.2f);
        fAimVolBias = XmlGetAttr_Float(el, "aimvolbias", 3);
        bStartAim = On(el, "startaim");
    }

    public override ShootMotion MakeModel(ShootObj owner) => ShootMotion_TrackMomentum.Start(this, owner);
}
