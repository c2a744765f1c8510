namespace Vorn;

/// <summary>Queries the solids of the scene at their present positions; triggers are ignored.</summary>
public static class Physics
{
    static SolidWorld? World => Engine.Current?.Solids;

    /// <summary>The nearest hit. Meshes are met on their visible side only.</summary>
    public static bool Ray(Vector3 from, Vector3 dir, float length, int mask, out RayHit hit)
    {
        hit = default;
        return World?.Ray(from, dir, length, mask, out hit) ?? false;
    }

    /// <summary>
    /// One hit for each solid, the nearest first; the farthest are omitted if the array is too short. Returns their
    /// number.
    /// </summary>
    public static int RayAll(Vector3 from, Vector3 dir, float length, int mask, RayHit[] hits) =>
        World?.RayAll(from, dir, length, mask, hits) ?? 0;

    /// <summary>The first thing that a moving sphere meets; what it touches at its start is ignored.</summary>
    public static bool Sphere(Vector3 from, float radius, Vector3 dir, float length, int mask, out RayHit hit)
    {
        hit = default;
        return World?.Sphere(from, radius, dir, length, mask, out hit) ?? false;
    }

    public static bool Overlaps(Vector3 at, float radius, int mask) => World?.Overlaps(at, radius, mask) ?? false;
}
