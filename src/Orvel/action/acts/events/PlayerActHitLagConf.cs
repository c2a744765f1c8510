namespace Orvel;

/// <summary>The hit lag that an attack box causes.</summary>
public sealed class PlayerActHitLagConf
{
    /// <summary>In act frames.</summary>
    public float fDurationFrame;
    public float fTimeScale;

    /// <summary>A frame of the clip, or -1. Read, but without effect.</summary>
    public float fForceToFrame = -1;

    /// <summary>One of PlayerActHitLagMode.</summary>
    public int nTargetEnable = (int)PlayerActHitLagMode.Both;
}
