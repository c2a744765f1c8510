namespace Orvel;

/// <summary>Whether a hit reaches lying victims. <see cref="bHitFlyLow"/> is read, but without effect.</summary>
public sealed class PlayerHitProTarget
{
    public bool bHitLie;
    public bool bHitFlyLow;
}
