namespace Orvel;

/// <summary>A section with four corners.</summary>
public sealed class SceneSectionZoneRect : SceneSectionZone;
