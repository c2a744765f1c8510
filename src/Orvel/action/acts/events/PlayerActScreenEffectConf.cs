/*
 * Describes a picture-wide effect with its start frame and play speed; IsDue tests the frame, and
 * Preload lists the prefab.
 */
using System.Xml;

namespace Orvel;

/// <summary>An effect over the whole picture.</summary>
public sealed class PlayerActScreenEffectConf : IActEvent
{
    public float fFrame;
    public string sEffectPrefab = "";
    public int nHideFromOther;
    public float fPlaySpeed = 1;
    public float fOverrideDuration;

    public void ParseXml(XmlElement el)
    {
        fFrame = el.Frame();
        sEffectPrefab = el.GetAttribute("Effect");
        nHideFromOther = el.Int("HideFromOther");
        // A missing PlaySpeed gives 1, whereas a missing OverrideDuration falls back to the
        // default of Float.
        fPlaySpeed = el.Float("PlaySpeed", 1);
        fOverrideDuration = el.Float("OverrideDuration");
    }

    bool IActEvent.IsDue(FrameStep step) => step.HasBeforeCur(fFrame);

    void IActEvent.Preload(PreloadResList list) => list.AddEffect(sEffectPrefab);
}
