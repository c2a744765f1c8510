using System.Xml;

namespace Orvel;

/// <summary>Looks for a single target around the character; <see cref="nMaxNum"/> has no effect.</summary>
public sealed class PlayerActTargetSelect : IActEvent
{
    public float frame;
    public int nMaxNum = 1;
    public float fRadius;

    /// <summary>"nearest", "farest" or "random".</summary>
    public string sOrder = "";

    /// <summary>Further filters, as a parameter text.</summary>
    public string sFps = "";

    public void ParseXml(XmlElement el)
    {
        frame = el.Frame();
        nMaxNum = el.Int("MaxNum", 1);
        fRadius = el.Float("Radius");
        sOrder = el.GetAttribute("Order");
        sFps = el.GetAttribute("params");
    }

    bool IActEvent.IsDue(FrameStep step) => step.HasAfterLast(frame);
}
