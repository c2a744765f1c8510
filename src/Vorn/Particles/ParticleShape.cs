namespace Vorn;

/// <summary>
/// Where particles begin. They start along the node's z axis; from a sphere outwards, from a cone within its angle.
/// </summary>
public enum ParticleShape
{
    Point,
    Sphere,
    Cone,
    Box,
    Line,
}
