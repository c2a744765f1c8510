namespace Vorn;

/// <summary>
/// What one camera draws: <see cref="Count"/> items of the <see cref="DrawList"/> from index <see cref="First"/> on, in
/// drawing order.
/// </summary>
public struct DrawPass
{
    public Camera Camera;

    /// <summary>From the world to the camera; row vectors, left-handed.</summary>
    public Matrix4x4 View;

    /// <summary>From the camera to the screen, with depths from 0 to 1.</summary>
    public Matrix4x4 Projection;

    /// <summary>Null is the screen.</summary>
    public RenderTexture? Target;
    public int First;
    public int Count;

    /// <summary>How many pixels high a metre is at this distance in front of the camera.</summary>
    public readonly float PixelsAt(float distance)
    {
        float height = Projection.M22 * (Target?.Height ?? Draw.PixelHeight) / 2;
        return Camera.Ortho ? height : height / MathF.Max(distance, Camera.Near);
    }
}
