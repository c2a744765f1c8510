namespace Orvel;

/// <summary>A ustate that a projectile gives to the characters around it.</summary>
public sealed class ShootEmitAurora : AuroraParam;
