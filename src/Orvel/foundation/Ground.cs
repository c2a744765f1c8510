namespace Orvel;

/// <summary>Marks ground objects in scenes.</summary>
public sealed class Ground : Component;
