namespace Orvel;

/// <summary>Marks a ground object, but has no effect: the layer "Ground" decides what is ground.</summary>
public sealed class Ground : Component;
