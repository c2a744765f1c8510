using System.Xml;

namespace Orvel;

/// <summary>Goes with the target, off it by a curve.</summary>
public sealed class ShootMotionConf_FollowAndCurve : ShootMotionConf
{
    /// <summary>Read, but without effect.</summary>
    public string sTarget = "";

    /// <summary>Read, but without effect.</summary>
    public bool bCurveTurnedByFace;

    /// <summary>0 for as long as the curve is.</summary>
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
