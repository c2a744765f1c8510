using System.Xml;

namespace Orvel;

/// <summary>From the start to the target, bent by a curve whose keys go from 0 to 1.</summary>
public sealed class ShootMotionConf_TrackCurve : ShootMotionConf
{
    public bool bFixedTime;
    public float fFixedFrame;

    /// <summary>In metres a second; used if no time is given.</summary>
    public float fSpeed;

    /// <summary>Whether it flies to where the target was at the start, even if the target moves.</summary>
    public bool bTrackOnce;
    public readonly SplineV3t mCurve = new();

    public override void ParseXml(XmlElement el)
    {
        base.ParseXml(el);
        fFixedFrame = el.Float("frame");
        bFixedTime = fFixedFrame > 0;
        fSpeed = el.Float("speed");
        bTrackOnce = el.On("trackonce");
        ReadKeys(el, mCurve);
    }

    public override ShootMotion MakeModel(ShootObj owner) => ShootMotion_TrackCurve.Start(this, owner);
}
