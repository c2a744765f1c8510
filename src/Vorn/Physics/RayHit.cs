namespace Vorn;

/// <summary>Where a ray or a sphere met a solid. The normal is that of the surface.</summary>
public struct RayHit
{
    public Vector3 Point;
    public Vector3 Normal;

    /// <summary>The way of the ray, or of the sphere's centre.</summary>
    public float Distance;
    public Solid Solid;
}
