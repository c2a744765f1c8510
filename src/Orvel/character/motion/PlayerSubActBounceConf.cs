namespace Orvel;

/// <summary>
/// How a character bounces off the ground when its landing starts the sub-act. Speeds are in metres a second.
/// </summary>
public sealed class PlayerSubActBounceConf
{
    /// <summary>The lowest falling speed at which the character bounces.</summary>
    public float fSpeedYShreshold;

    /// <summary>The upward speed of a bounce, to which <see cref="fBounceYInheritR"/> adds.</summary>
    public float fBounceY;

    /// <summary>The fraction of the falling speed that is added to <see cref="fBounceY"/>.</summary>
    public float fBounceYInheritR;

    /// <summary>The highest upward speed of a bounce.</summary>
    public float fBounceYInheritMax;

    /// <summary>The fraction of the horizontal speed that the character keeps.</summary>
    public float fBounceXInheritR;
    public PlayerSubActBounceEffectConf[] arEff = [];
}
