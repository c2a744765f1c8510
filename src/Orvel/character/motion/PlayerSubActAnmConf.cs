namespace Orvel;

/// <summary>The clip that a sub-act plays, and the clip of the weapon beside it.</summary>
public sealed class PlayerSubActAnmConf
{
    public string sAnmClip = "";
    public float fAnmClipStartFrame;
    public float fAnmClipEndFrame = 99999;
    public float fAnmClipSpeed = 1;
    public bool bAnmLoop;

    /// <summary>When this clip is chosen from <see cref="PlayerSubActConf.arAnmAlt"/>: "Move" or "Random".</summary>
    public string sCondition = "";

    /// <summary>The chance of "Random", from 0 to 1.</summary>
    public float fConditionValue;
    public string sWeaponClip = "";
}
