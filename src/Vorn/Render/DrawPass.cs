namespace Vorn;

/// <summary>One camera's share of the frame: the items from First on, in drawing order.</summary>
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
}
