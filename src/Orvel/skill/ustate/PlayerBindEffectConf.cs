using System.Xml;

namespace Orvel;

/// <summary>An effect that stays at a point of the character for as long as a unit state lasts.</summary>
public sealed class PlayerBindEffectConf
{
    public string sFile = "";
    public string sBind = "";
    public bool bScaleFitRole;

    /// <summary>See Ustate.CheckViewTargetTypeOK.</summary>
    public int nHideFromOther;

    /// <summary>The point of the caster that it reaches to.</summary>
    public string sCasterBind = "";

    /// <summary>Seconds at the beginning and at the end of the state with animations of their own.</summary>
    public float fEnterTime;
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
