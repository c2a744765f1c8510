/*
 * Describes one effect and the frame that starts it. An act reads it as an event of its own, while
 * PlayerActStateExitConf embeds one and calls its ParseXml directly.
 */
using System.Xml;

namespace Orvel;

/// <summary>An effect on the character.</summary>
public sealed class PlayerActEffectConf : IActEvent
{
    public float fFrame;
    /// <summary>
    /// Stays empty in a PlayerActStateExitConf without an Effect child, which still passes it to
    /// AddEffect.
    /// </summary>
    public string sEffectPrefab = "";
    public string sBindName = "";
    public Vector3 vOffset;
    public float fScale = 1;
    public float fTimeScale = 1;
    public int nHitStop;
    public int nBindPos = -1;
    public int nHideFromOther;

    /// <summary>Life span in seconds; 0 keeps the effect's own.</summary>
    public float fOverrideDuration;

    public void ParseXml(XmlElement el)
    {
        fFrame = el.Frame();
        sEffectPrefab = el.GetAttribute("Effect");
        sBindName = el.GetAttribute("bind");
        vOffset = el.Vec3("Offset");
        fScale = el.Float("Scale", 1);
        fTimeScale = el.Float("TimeScale", 1);
        nHitStop = el.Int("HitStop");
        // A missing attribute gives -1, so that 0 remains distinct as a written value.
        nBindPos = el.Int("BindPos", -1);
        nHideFromOther = el.Int("HideFromOther");
        fOverrideDuration = el.Float("OverrideDuration");
    }

    bool IActEvent.IsDue(FrameStep step) => step.HasBeforeCur(fFrame);

    void IActEvent.Preload(PreloadResList list) => list.AddEffect(sEffectPrefab);
}
