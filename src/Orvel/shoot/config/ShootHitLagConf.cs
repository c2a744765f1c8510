namespace Orvel;

/// <summary>
/// How much a projectile slows down when it hits, and for how long. With <see cref="bTargetEnable"/> or
/// <see cref="bAttackerEnable"/>, the victim or the attacker slows down, too.
/// </summary>
public sealed class ShootHitLagConf
{
    /// <summary>In seconds.</summary>
    public float fDuration;
    public float fTimeScale;
    public bool bTargetEnable;
    public bool bAttackerEnable;
}
