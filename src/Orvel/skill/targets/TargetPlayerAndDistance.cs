namespace Orvel;

/// <summary>A character that a scan has found, and the square of its distance.</summary>
public readonly record struct TargetPlayerAndDistance(float distsq, PlayerObj pl);
