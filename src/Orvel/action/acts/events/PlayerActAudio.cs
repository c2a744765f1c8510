/*
 * Holds one sound cue: ParseXml fills it, IsDue tests its frame, and Preload lists the sound by
 * name.
 */
using System.Xml;

namespace Orvel;

/// <summary>A sound that the act plays.</summary>
public sealed class PlayerActAudio : IActEvent
{
    public float fFrame;
    /// <summary>
    /// Stays empty in a PlayerActStateExitConf without an Audio child, which still passes it to
    /// AddSound.
    /// </summary>
    public string ev = "";
    public float vol = 1;
    public string tag = "";
    public int tagreset;

    public void ParseXml(XmlElement el)
    {
        fFrame = el.Frame();
        ev = el.GetAttribute("event");
        vol = el.Float("vol", 1);
        tag = el.GetAttribute("tag");
        tagreset = el.Int("tagreset");
    }

    bool IActEvent.IsDue(FrameStep step) => step.HasBeforeCur(fFrame);

    void IActEvent.Preload(PreloadResList list) => list.AddSound(ev);
}
