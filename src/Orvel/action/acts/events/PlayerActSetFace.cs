using System.Xml;

namespace Orvel;

/// <summary>Turns the character to a face, or by an angle.</summary>
public sealed class PlayerActSetFace : IActEvent
{
    public float frame;
    public float fFace;
    public bool bDeltaTurn;

    public void ParseXml(XmlElement el)
    {
        frame = el.Frame();
        fFace = el.Float("face");
        bDeltaTurn = el.On("delta");
    }

    bool IActEvent.IsDue(FrameStep step) => step.HasAfterLast(frame);
}
