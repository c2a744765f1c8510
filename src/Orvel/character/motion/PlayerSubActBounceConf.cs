namespace Orvel;

/// <summary>
/// How a character that lands during a sub-act bounces off the ground. Speeds are in metres a second.
/// </summary>
public sealed class PlayerSubActBounceConf
{
    /// <summary>The least speed of a fall that bounces.</summary>
    public float fSpeedYShreshold;

    /// <summary>The upward speed that every bounce has.</summary>
    public float fBounceY;

    /// <summary>The share of the fall's speed that is added to <see cref="fBounceY"/>.</summary>
    public float fBounceYInheritR;

    /// <summary>The limit of the whole upward speed.</summary>
    public float fBounceYInheritMax;

    /// <summary>The share of the horizontal speed that is kept.</summary>
    public float fBounceXInheritR;
    public PlayerSubActBounceEffectConf[] arEff = [];
}
