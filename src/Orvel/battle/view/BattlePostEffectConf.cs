using System.Xml;

namespace Orvel;

/// <summary>An effect of the whole picture, as configurations name it.</summary>
public sealed class BattlePostEffectConf
{
    public string sName = "";
    public float fStrength = 1;
    public float fDuration = 0.1f;
    public float fFadeInDuration;
    public float fFadeOutDuration;
    public string sTargetBindPt = "";
    public Color cl = Color.White;
    public string sPostEffLayer = "";
    public bool bKeepFollow;
    public float fPriority;
    public FunctionParamSet? fps;

    public void ParseXml(XmlElement el)
    {
        sName = el.GetAttribute("Mode");
        fStrength = XmlUtils.XmlGetAttr_Float(el, "Strength", 1);
        fDuration = XmlUtils.XmlGetAttr_Float(el, "Duration", 0.1f);
        fFadeInDuration = XmlUtils.XmlGetAttr_Float(el, "FadeIn");
        fFadeOutDuration = XmlUtils.XmlGetAttr_Float(el, "FadeOut");
        sTargetBindPt = el.GetAttribute("TargetBindPt");
        cl = GameUtils.StringHex2Color(el.GetAttribute("Color"));
        sPostEffLayer = el.GetAttribute("Layer");
        bKeepFollow = el.GetAttribute("KeepFollow") == "1";
        fPriority = XmlUtils.XmlGetAttr_Float(el, "Priority");
        fps = XmlUtils.XmlGetOneImmChild(el, "Params") is { } with ? FunctionParamSet.ParseXml(with) : null;
    }
}
