namespace Orvel;

/// <summary>Marks the node below which all drops of enemies are placed.</summary>
public sealed class ItemDropRoot : Component;
