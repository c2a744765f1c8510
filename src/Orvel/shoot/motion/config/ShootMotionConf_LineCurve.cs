using System.Xml;

namespace Orvel;

/// <summary>A way through keys, in the axes in which the projectile started.</summary>
[Record]
public sealed class ShootMotionConf_LineCurve : ShootMotionConf
{
    public bool bIsCurve = true;
    public SplineV3t mCurve = new();

    public override void ParseXml(XmlElement el)
    {
        base.ParseXml(el);
        ReadKeys(el, mCurve);
    }

    public override ShootMotion MakeModel(ShootObj owner) =>
        bIsCurve ? ShootMotion_Curve.Start(this, owner) : ShootMotion_Lines.Start(this, owner);
}
