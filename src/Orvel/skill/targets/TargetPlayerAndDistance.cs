namespace Orvel;

/// <summary>Somebody whom a scan has found, and how far away, squared.</summary>
public readonly record struct TargetPlayerAndDistance(float distsq, PlayerObj pl);
