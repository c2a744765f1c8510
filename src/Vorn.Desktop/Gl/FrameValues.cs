using System.Runtime.CompilerServices;

namespace Vorn.Desktop;

/// <summary>The values that all shaders get for a camera, laid out as in Common.glsl.</summary>
struct FrameValues
{
    public Matrix4x4 View;
    public Matrix4x4 ToScreen;
    public Vector4 Camera;
    public Vector4 Screen;
    public Vector4 FogColor;
    public Vector4 Fog;
    public Vector4 SunDir;
    public Vector4 SunColor;
    public Lamps LampPlace;
    public Lamps LampColor;

    public const int MostLamps = 4;

    [InlineArray(MostLamps)]
    public struct Lamps
    {
        Vector4 first;
    }
}
