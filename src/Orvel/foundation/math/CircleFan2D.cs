namespace Orvel;

/// <summary>A fan on the ground; with a half-width of 180 it is the whole circle.</summary>
public sealed class CircleFan2D(Vector3 center, float radius, float front, float range)
{
    public Vector3 vCenter = center;
    public float fRadius = radius;

    /// <summary>The direction of the fan's middle in degrees, like a character's face.</summary>
    public float fAngleFront = front;

    /// <summary>The degrees on either side of the middle.</summary>
    public float fAngleRange = range;
}
