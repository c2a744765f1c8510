/*
 * Holds the values of one screen effect, which ParseXml copies from the attributes of an XML
 * element and its optional child "Params".
 */
using System.Xml;

namespace Orvel;

/// <summary>The settings of an effect on the whole screen, read from XML.</summary>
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
        // The fallbacks 1 and 0.1 repeat the field initialisers, so change both together.
        fStrength = el.Float("Strength", 1);
        fDuration = el.Float("Duration", 0.1f);
        fFadeInDuration = el.Float("FadeIn");
        fFadeOutDuration = el.Float("FadeOut");
        sTargetBindPt = el.GetAttribute("TargetBindPt");
        cl = el.Argb("Color");
        sPostEffLayer = el.GetAttribute("Layer");
        bKeepFollow = el.On("KeepFollow");
        fPriority = el.Float("Priority");
        // Without a "Params" child this becomes null, even if an earlier parse had set it, so
        // readers must check for null.
        fps = el.Child("Params") is { } with ? FunctionParamSet.ParseXml(with) : null;
    }
}
