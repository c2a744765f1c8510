namespace Orvel;

/// <summary>A fan on the ground; with a half-width of 180 it is the whole circle.</summary>
public sealed class CircleFan2D(Vector3 center, float radius, float front, float range)
{
    public Vector3 vCenter = center;
    public float fRadius = radius;

    /// <summary>The face of the middle, and the degrees on either side of it.</summary>
    public float fAngleFront = front;
    public float fAngleRange = range;
}
