namespace Orvel;

/// <summary>
/// A mark for ground objects, which has no effect: what lies on the layer "Ground" is ground.
/// </summary>
public sealed class Ground : Component;
