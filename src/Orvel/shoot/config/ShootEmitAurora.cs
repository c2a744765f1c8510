namespace Orvel;

/// <summary>A unit state for all around a projectile.</summary>
public sealed class ShootEmitAurora : AuroraParam;
