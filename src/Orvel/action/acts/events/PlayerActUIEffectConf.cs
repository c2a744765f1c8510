/*
 * Reads a HUD effect of an act: ParseXml adds the frame to the base settings, and Preload lists
 * the inherited sFile.
 */
using System.Xml;

namespace Orvel;

/// <summary>An effect on the HUD.</summary>
public sealed class PlayerActUIEffectConf : PlayerUIEffectConf, IActEvent
{
    public float fFrame;

    public override void ParseXml(XmlElement el)
    {
        base.ParseXml(el);
        fFrame = el.Frame();
    }

    bool IActEvent.IsDue(FrameStep step) => step.HasBeforeCur(fFrame);

    void IActEvent.Preload(PreloadResList list) => list.AddEffect(sFile);
}
