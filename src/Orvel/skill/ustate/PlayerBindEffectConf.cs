using System.Xml;

namespace Orvel;

/// <summary>An effect that a ustate shows at a point of the character.</summary>
public sealed class PlayerBindEffectConf
{
    public string sFile = "";
    public string sBind = "";
    public bool bScaleFitRole;

    /// <summary>On whom it is shown, one of <see cref="Audience"/>.</summary>
    public int nHideFromOther;

    /// <summary>The point of the caster to which the effect stretches; empty for none.</summary>
    public string sCasterBind = "";

    /// <summary>Seconds at the beginning of the ustate in which the effect plays "Start".</summary>
    public float fEnterTime;

    /// <summary>Seconds at the end of the ustate in which the effect plays "End".</summary>
    public float fFadeOutTime;
    public bool bAutoRotateToPlayerFace;

    public void ParseXml(XmlElement el)
    {
        sFile = el.GetAttribute("Effect");
        sBind = el.GetAttribute("bind");
        bScaleFitRole = el.On("fitrole");
        nHideFromOther = el.Int("hidefromother");
        sCasterBind = el.GetAttribute("casterbind");
        fEnterTime = el.Float("entertime");
        fFadeOutTime = el.Float("fadeouttime");
        bAutoRotateToPlayerFace = el.On("rotatetoplayerface");
    }
}
