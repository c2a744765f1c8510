namespace Orvel;

/// <summary>The short freeze when an attack box hits.</summary>
public sealed class PlayerActHitLagConf
{
    /// <summary>In act frames.</summary>
    public float fDurationFrame;
    public float fTimeScale;

    /// <summary>
    /// A frame of the clip, or -1. Read, but without effect: the lag begins at the frame at which the attacker hits.
    /// </summary>
    public float fForceToFrame = -1;

    /// <summary>One of PlayerActHitLagMode.</summary>
    public int nTargetEnable = (int)PlayerActHitLagMode.Both;
}
