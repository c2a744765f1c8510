/*
 * Holds one material effect of an act: ParseXml fills the fields, IsDue tests fFrame alone, and
 * Preload passes on the prefab name.
 */
using System.Xml;

namespace Orvel;

/// <summary>An effect on the character's materials.</summary>
public sealed class PlayerModelEffectConf : IActEvent
{
    public float fFrame;
    public string sEffectPrefab = "";
    public int nHitStop;
    public int nHideFromOther;
    public float fOverrideDuration;

    public void ParseXml(XmlElement el)
    {
        fFrame = el.Frame();
        // A missing attribute gives an empty string, which Preload passes on as it is.
        sEffectPrefab = el.GetAttribute("Effect");
        nHitStop = el.Int("HitStop");
        nHideFromOther = el.Int("HideFromOther");
        fOverrideDuration = el.Float("OverrideDuration");
    }

    bool IActEvent.IsDue(FrameStep step) => step.HasBeforeCur(fFrame);

    void IActEvent.Preload(PreloadResList list) => list.AddEffect(sEffectPrefab);
}
