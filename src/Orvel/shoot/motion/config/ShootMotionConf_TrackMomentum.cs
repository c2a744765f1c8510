using System.Xml;

namespace Orvel;

/// <summary>Flies after the target, but takes time to turn.</summary>
public sealed class ShootMotionConf_TrackMomentum : ShootMotionConf
{
    public float fFrame;
    public float fInitSpeed = 1;
    public float fAccelerate = 1;
    public float fArriveDist = 0.2f;

    /// <summary>How many seconds ahead it predicts its own position when it turns to the target.</summary>
    public float fAimVolBias = 3;

    /// <summary>Whether it starts toward the target instead of straight ahead.</summary>
    public bool bStartAim;

    public override void ParseXml(XmlElement el)
    {
        base.ParseXml(el);
        fFrame = el.Float("frame");
        fInitSpeed = el.Float("speedinit", 1);
        fAccelerate = el.Float("accelerate", 1);
        fArriveDist = el.Float("arrivedist", 0.2f);
        fAimVolBias = el.Float("aimvolbias", 3);
        bStartAim = el.On("startaim");
    }

    public override ShootMotion MakeModel(ShootObj owner) => ShootMotion_TrackMomentum.Start(this, owner);
}
