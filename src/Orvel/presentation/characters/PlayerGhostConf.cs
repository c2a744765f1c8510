/*
 * Reads one afterimage event of an act: the frame at which it falls due, and a
 * PlayerGhostStartParam with its look. ParseXml replaces both fields, and IsDue tests that frame
 * against the step it is given.
 */
using System.Xml;

namespace Orvel;

/// <summary>An afterimage that an act leaves: its frame, and how it looks.</summary>
public sealed class PlayerGhostConf : IActEvent
{
    public float fFrame;
    public PlayerGhostStartParam gsp = new();

    public void ParseXml(XmlElement el)
    {
        fFrame = el.Frame();
        // Style and HidePart are matched without regard to case; anything unknown or missing gives
        // S_ALPHA_COLOR_TEX and HP_NONE. Missing scales count as 1, so the copy keeps its size.
        gsp = new()
        {
            eStyle = (int)(
                el.GetAttribute("Style").Equals("alphacolor", StringComparison.OrdinalIgnoreCase)
                    ? PlayerGhost.STYLE.S_ALPHA_COLOR
                    : PlayerGhost.STYLE.S_ALPHA_COLOR_TEX
            ),
            eHide = (int)(
                el.GetAttribute("HidePart").ToLowerInvariant() switch
                {
                    "body" => PlayerGhost.HIDEPART.HP_BODY,
                    "weapon" => PlayerGhost.HIDEPART.HP_WEAPON,
                    _ => PlayerGhost.HIDEPART.HP_NONE,
                }
            ),
            cStart = el.Argb("ColorStart"),
            cEnd = el.Argb("ColorEnd"),
            fLifeTime = el.Float("LifeTime"),
            fScaleStart = el.Float("ScaleStart", 1),
            fScaleEnd = el.Float("ScaleEnd", 1),
            sAnm = el.GetAttribute("AnmOverride"),
            fAnmFrame = el.Float("AnmFrameOverride"),
            vOffset = el.Vec3("Offset"),
        };
    }

    bool IActEvent.IsDue(FrameStep step) => step.HasAfterLast(fFrame);
}
