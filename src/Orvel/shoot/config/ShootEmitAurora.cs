namespace Orvel;

/// <summary>A ustate for all around a projectile.</summary>
public sealed class ShootEmitAurora : AuroraParam;
