using System.Xml;

namespace Orvel;

/// <summary>An effect that stays in the scene where the character was.</summary>
public class PlayerActSceneEffectConf
{
    public float fFrame;
    public string sEffectPrefab = "";
    public string sBindName = "";
    public Vector3 vOffset;
    public bool bFitScale;
    public float fScale = 1;
    public bool bTriggerFreeFly;
    public float fOverrideDuration;

    public void ParseXml(XmlElement el)
    {
        fFrame = PlayerActConfMgr.Frame(el);
        sEffectPrefab = el.GetAttribute("Effect");
        sBindName = el.GetAttribute("bind");
        vOffset = GameUtils.String2Vector3(el.GetAttribute("Offset"));
        bFitScale = el.GetAttribute("fitrole") == "1";
        fScale = XmlUtils.XmlGetAttr_Float(el, "Scale", 1);
        bTriggerFreeFly = el.GetAttribute("TriggerFreeFly") == "1";
        fOverrideDuration = XmlUtils.XmlGetAttr_Float(el, "OverrideDuration");
    }
}
