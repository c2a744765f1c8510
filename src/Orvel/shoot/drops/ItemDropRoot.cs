namespace Orvel;

/// <summary>Marks the object below which everything lies that enemies have dropped.</summary>
public sealed class ItemDropRoot : Component;
