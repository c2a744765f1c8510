namespace Orvel;

/// <summary>Who is slowed down by a hit lag.</summary>
public enum PlayerActHitLagMode
{
    Both = 1,
    Target,
    Attacker,
}
