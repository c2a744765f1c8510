/*
 * Pairs a frame with shake settings; ParseXml reads both from the same element, so their
 * attributes sit side by side.
 */
using System.Xml;

namespace Orvel;

/// <summary>A shake of the camera.</summary>
public sealed class PlayerActCamShake : IActEvent
{
    public float fFrame;
    public BattleCameraShakeConfig conf = new();

    public void ParseXml(XmlElement el)
    {
        fFrame = el.Frame();
        conf.ParseXml(el);
    }

    bool IActEvent.IsDue(FrameStep step) => step.HasAtEitherEnd(fFrame);
}
