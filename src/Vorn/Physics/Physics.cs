namespace Vorn;

public struct RayHit
{
    public Vector3 Point, Normal;
    public float Distance;
    public Solid Solid;
}

/// <summary>Questions to the solids of the scene, as they stand now; triggers are ignored.</summary>
public static class Physics
{
    public static bool Ray(Vector3 from, Vector3 dir, float length, int mask, out RayHit hit) { hit = default; return false; }
    public static int RayAll(Vector3 from, Vector3 dir, float length, int mask, RayHit[] hits) => 0;
    public static bool Sphere(Vector3 from, float radius, Vector3 dir, float length, int mask, out RayHit hit) { hit = default; return false; }
    public static bool Overlaps(Vector3 at, float radius, int mask) => false;
}
