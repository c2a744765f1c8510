namespace Orvel;

/// <summary>The clip that a part of an act plays, and the clip of the weapon beside it.</summary>
public sealed class PlayerSubActAnmConf
{
    public string sAnmClip = "";
    public float fAnmClipStartFrame;
    public float fAnmClipEndFrame = 99999;
    public float fAnmClipSpeed = 1;
    public bool bAnmLoop;

    /// <summary>"Move" or "Random", for alternatives.</summary>
    public string sCondition = "";
    public float fConditionValue;
    public string sWeaponClip = "";
}
