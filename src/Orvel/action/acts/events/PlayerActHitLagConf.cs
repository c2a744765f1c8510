namespace Orvel;

/// <summary>The short freeze when an attack box hits.</summary>
public sealed class PlayerActHitLagConf
{
    /// <summary>In act frames.</summary>
    public float fDurationFrame;
    public float fTimeScale;

    /// <summary>The frame of the clip that the attacker holds meanwhile; -1 for none.</summary>
    public float fForceToFrame = -1;

    /// <summary>One of PlayerActHitLagMode.</summary>
    public int nTargetEnable = (int)PlayerActHitLagMode.Both;
}
