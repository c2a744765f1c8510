namespace Orvel;

/// <summary>
/// Which victims a hit reaches besides those that stand. <see cref="bHitFlyLow"/> is read, but without effect.
/// </summary>
public sealed class PlayerHitProTarget
{
    public bool bHitLie;
    public bool bHitFlyLow;
}
