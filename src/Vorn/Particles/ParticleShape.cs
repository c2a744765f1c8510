namespace Vorn;

/// <summary>
/// Where particles start. They fly along the node's z axis, except from a sphere, where they fly outwards, and from a
/// cone, where they spread within its angle.
/// </summary>
public enum ParticleShape
{
    Point,
    Sphere,
    Cone,
    Box,
    Line,
}
