namespace Vorn;

/// <summary>Where a ray or a sphere met a solid. The normal is that of the surface.</summary>
public struct RayHit
{
    public Vector3 Point;
    public Vector3 Normal;

    /// <summary>How far the ray, or the sphere's centre, has come.</summary>
    public float Distance;
    public Solid Solid;
}
