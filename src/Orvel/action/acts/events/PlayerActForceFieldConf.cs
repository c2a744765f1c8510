/*
 * Combines a frame span with force field settings, both taken from the same element.
 */
using System.Xml;

namespace Orvel;

/// <summary>A force field around the character.</summary>
public sealed class PlayerActForceFieldConf : IActEvent
{
    public float fStartFrame;
    public float fEndFrame;
    public ForceFieldConf ffconf;

    public void ParseXml(XmlElement el)
    {
        (fStartFrame, fEndFrame) = el.Span();
        // The static parser returns the value, so ffconf holds only its default until this runs.
        ffconf = ForceFieldConf.ParseXml(el);
    }

    bool IActEvent.IsDue(FrameStep step) => step.CurInOrOver(fStartFrame, fEndFrame);
}
