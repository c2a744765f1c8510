using System.Xml;
using static Orvel.XmlUtils;

namespace Orvel;

/// <summary>After the target at a given speed.</summary>
public sealed class ShootMotionConf_Track : ShootMotionConf
{
    public float fFrame;
    public float fInitSpeed = 1;
    public float fAccelerate;

    /// <summary>The speed stops changing there.</summary>
    public float fFinalSpeed;

    /// <summary>It aims at the start and then flies straight.</summary>
    public bool bTrackOnce;
    public bool bKillOnArrive = true;

    public override void ParseXml(XmlElement el)
    {
        base.ParseXml(el);
        fFrame = XmlGetAttr_Float(el, "frame");
        fInitSpeed = XmlGetAttr_Float(el, "speedinit", 1);
        fAccelerate = XmlGetAttr_Float(el, "accelerate");
        fFinalSpeed = XmlGetAttr_Float(el, "speedfinal");
        bTrackOnce = On(el, "trackonce");
        bKillOnArrive = NotOff(el, "arrivekill");
    }

    public override ShootMotion MakeModel(ShootObj owner) => ShootMotion_Track.Start(this, owner);
}
