using System.Xml;

namespace Orvel;

/// <summary>Flies after the target at a given speed.</summary>
public sealed class ShootMotionConf_Track : ShootMotionConf
{
    public float fFrame;
    public float fInitSpeed = 1;
    public float fAccelerate;

    /// <summary>
    /// The speed at which it stops speeding up or slowing down. If the file gives none, there is no limit for speeding
    /// up, and slowing down ends at 0.
    /// </summary>
    public float fFinalSpeed;

    /// <summary>Whether it aims only at the start, and then flies straight.</summary>
    public bool bTrackOnce;
    public bool bKillOnArrive = true;

    public override void ParseXml(XmlElement el)
    {
        base.ParseXml(el);
        fFrame = el.Float("frame");
        fInitSpeed = el.Float("speedinit", 1);
        fAccelerate = el.Float("accelerate");
        fFinalSpeed = el.Float("speedfinal", fAccelerate > 0 ? float.PositiveInfinity : 0);
        bTrackOnce = el.On("trackonce");
        bKillOnArrive = el.NotOff("arrivekill");
    }

    public override ShootMotion MakeModel(ShootObj owner) => ShootMotion_Track.Start(this, owner);
}
