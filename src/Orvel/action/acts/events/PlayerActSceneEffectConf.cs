/*
 * Describes an effect by prefab, bind name and offset, with the frame that starts it; Preload
 * lists the prefab.
 */
using System.Xml;

namespace Orvel;

/// <summary>An effect that stays in the scene where the character was.</summary>
public class PlayerActSceneEffectConf : IActEvent
{
    public float fFrame;
    public string sEffectPrefab = "";
    public string sBindName = "";
    public Vector3 vOffset;
    public bool bFitScale;
    public float fScale = 1;
    public bool bTriggerFreeFly;
    public float fOverrideDuration;

    /// <summary>
    /// An override has to call this one, or the shared fields keep their defaults.
    /// </summary>
    public virtual void ParseXml(XmlElement el)
    {
        fFrame = el.Frame();
        sEffectPrefab = el.GetAttribute("Effect");
        sBindName = el.GetAttribute("bind");
        vOffset = el.Vec3("Offset");
        bFitScale = el.On("fitrole");
        fScale = el.Float("Scale", 1);
        bTriggerFreeFly = el.On("TriggerFreeFly");
        fOverrideDuration = el.Float("OverrideDuration");
    }

    /// <summary>
    /// A subclass inherits this rule unless it names IActEvent again and implements IsDue itself,
    /// as PlayerActBehitOverride does.
    /// </summary>
    bool IActEvent.IsDue(FrameStep step) => step.HasBeforeCur(fFrame);

    void IActEvent.Preload(PreloadResList list) => list.AddEffect(sEffectPrefab);
}
