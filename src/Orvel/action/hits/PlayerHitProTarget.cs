namespace Orvel;

/// <summary>Which victims a hit reaches besides those that stand.</summary>
public sealed class PlayerHitProTarget
{
    public bool bHitLie;
    public bool bHitFlyLow;
}
