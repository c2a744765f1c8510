namespace Orvel;

/// <summary>How a character that lands in a part of an act bounces off the ground.</summary>
public sealed class PlayerSubActBounceConf
{
    /// <summary>Slower falls do not bounce.</summary>
    public float fSpeedYShreshold;
    public float fBounceY;
    public float fBounceYInheritR;
    public float fBounceYInheritMax;
    public float fBounceXInheritR;
    public PlayerSubActBounceEffectConf[] arEff = [];
}
