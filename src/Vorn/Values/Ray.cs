/*
 * Pairs a start with a direction; At counts distance in lengths of Dir.
 */
namespace Vorn;

/// <summary>A half line.</summary>
public struct Ray(Vector3 from, Vector3 dir)
{
    public Vector3 From = from;
    public Vector3 Dir = dir;

    public readonly Vector3 At(float distance) => From + Dir * distance;
}
