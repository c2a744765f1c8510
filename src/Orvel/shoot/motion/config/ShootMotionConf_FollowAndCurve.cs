using System.Xml;

namespace Orvel;

/// <summary>Stays at the target, at an offset that a curve gives.</summary>
public sealed class ShootMotionConf_FollowAndCurve : ShootMotionConf
{
    /// <summary>Read, but without effect.</summary>
    public string sTarget = "";

    /// <summary>Read, but without effect.</summary>
    public bool bCurveTurnedByFace;

    /// <summary>The frame at which the motion ends; 0 for the end of the curve.</summary>
    public float fFrame;
    public readonly SplineV3t mCurve = new();

    public override void ParseXml(XmlElement el)
    {
        base.ParseXml(el);
        sTarget = el.GetAttribute("target");
        bCurveTurnedByFace = el.On("turnbyface");
        fFrame = el.Float("frame");
        ReadKeys(el, mCurve);
    }

    public override ShootMotion MakeModel(ShootObj owner) => ShootMotion_FollowAndCurve.Start(this, owner);
}
