namespace Orvel;

/// <summary>The short freeze when a projectile hits.</summary>
public sealed class ShootHitLagConf
{
    /// <summary>In seconds.</summary>
    public float fDuration;
    public float fTimeScale;
    public bool bTargetEnable;
    public bool bAttackerEnable;
}
