using System.Xml;

namespace Orvel;

/// <summary>A way whose keys a script writes when the state begins.</summary>
public sealed class ShootMotionConf_GenCurve : ShootMotionConf
{
    /// <summary>Read, but without effect: the last key ends the motion.</summary>
    public float fFrame;
    public string sFunc = "";

    public override void ParseXml(XmlElement el)
    {
        base.ParseXml(el);
        fFrame = el.Float("frame");
        sFunc = el.GetAttribute("function");
    }

    public override ShootMotion MakeModel(ShootObj owner) => ShootMotion_GenCurve.Start(this, owner);
}
