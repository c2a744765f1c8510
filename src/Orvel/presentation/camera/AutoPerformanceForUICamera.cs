namespace Orvel;

/// <summary>Marks a camera of the interface in templates.</summary>
public sealed class AutoPerformanceForUICamera : Component;
