namespace Orvel;

/// <summary>The short freeze when an attack box hits.</summary>
public sealed class PlayerActHitLagConf
{
    /// <summary>In act frames.</summary>
    public float fDurationFrame;
    public float fTimeScale;

    /// <summary>A frame of the clip, or -1. It is read, but the attacker holds the frame at which he hits.</summary>
    public float fForceToFrame = -1;

    /// <summary>One of PlayerActHitLagMode.</summary>
    public int nTargetEnable = (int)PlayerActHitLagMode.Both;
}
