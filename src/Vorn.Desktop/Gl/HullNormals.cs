namespace Vorn.Desktop;

/// <summary>
/// Computes the directions in which outlines grow: one for all vertices at the same position. Along the normals, which
/// differ on the two sides of a hard edge, an outline would tear open there.
/// </summary>
static class HullNormals
{
    public static Vector3[] Of(Vector3[] places, Vector3[] normals, int count)
    {
        var sums = new Dictionary<Vector3, Vector3>(count);
        for (int i = 0; i < count; i++)
        {
            sums.TryGetValue(places[i], out Vector3 sum);
            // Skips a normal that points as the sum does already, so that it matters less how many triangles a face
            // has.
            if (Vector3.Dot(Num.Unit(sum), normals[i]) < 0.999f)
                sums[places[i]] = sum + normals[i];
        }
        var hull = new Vector3[count];
        for (int i = 0; i < count; i++)
        {
            Vector3 sum = Num.Unit(sums[places[i]]);
            hull[i] = sum == default ? normals[i] : sum;
        }
        return hull;
    }
}
