namespace Orvel;

/// <summary>How much a projectile slows down when it hits, and for how long.</summary>
public sealed class ShootHitLagConf
{
    /// <summary>In seconds.</summary>
    public float fDuration;
    public float fTimeScale;
    public bool bTargetEnable;
    public bool bAttackerEnable;
}
