namespace Orvel;

/// <summary>The clip that a sub-act plays, and the clip that the weapon plays at the same time.</summary>
public sealed class PlayerSubActAnmConf
{
    public string sAnmClip = "";
    public float fAnmClipStartFrame;
    public float fAnmClipEndFrame = 99999;
    public float fAnmClipSpeed = 1;
    public bool bAnmLoop;

    /// <summary>
    /// The condition of a clip in <see cref="PlayerSubActConf.arAnmAlt"/>: "Move" holds while
    /// <see cref="PlayerStateMgrBattleAttr.moving"/> is set, "Random" by chance.
    /// </summary>
    public string sCondition = "";

    /// <summary>"Random" holds if <see cref="PlayerActTimeLine.fRandom"/> is less than this.</summary>
    public float fConditionValue;
    public string sWeaponClip = "";
}
