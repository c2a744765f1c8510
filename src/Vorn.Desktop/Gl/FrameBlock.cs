using System.Runtime.CompilerServices;
using static Vorn.Desktop.GlName;

namespace Vorn.Desktop;

/// <summary>What all shaders know of the frame, laid out as in Common.glsl.</summary>
struct FrameValues
{
    public Matrix4x4 View;
    public Matrix4x4 Projection;
    public Vector4 Camera;
    public Vector4 Screen;
    public Vector4 FogColor;
    public Vector4 Fog;
    public Vector4 SunDir;
    public Vector4 SunColor;
    public Lamps LampPlace;
    public Lamps LampColor;

    [InlineArray(4)]
    public struct Lamps
    {
        Vector4 first;
    }
}

/// <summary>Carries those values to the graphics card, once for each camera.</summary>
sealed unsafe class FrameBlock
{
    // From depths of 0 to 1, as the engine has them, to OpenGL's -1 to 1.
    static readonly Matrix4x4 depthRange = new(1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 2, 0, 0, 0, -1, 1);

    uint buffer;

    public void Set(in DrawPass pass, DrawList list, int width, int height)
    {
        Fog fog = Draw.Fog;
        Vector3 eye = pass.Camera.Node.Position;
        var values = new FrameValues
        {
            View = pass.View,
            Projection = pass.Projection * depthRange,
            Camera = new Vector4(eye, Clock.Now),
            Screen = new Vector4(width, height, 1f / width, 1f / height),
            FogColor = fog.Color.ToVector4(),
            // Haze lies between an eye and what it sees; the interface's camera, which shows figures too, has no such depth.
            Fog = new Vector4(
                !fog.On || pass.Camera.Ortho ? 0
                    : fog.Kind == FogKind.Linear ? 1
                    : 2,
                fog.Start,
                fog.End,
                fog.Density
            ),
            SunDir = new Vector4(0, -1, 0, 0),
        };
        SetLights(ref values, list.Lights);

        if (buffer == 0)
            buffer = Gl.New(Gl.GenBuffers);
        Gl.BindBuffer(GL_UNIFORM_BUFFER, buffer);
        Gl.BufferData(GL_UNIFORM_BUFFER, sizeof(FrameValues), &values, GL_STREAM_DRAW);
        Gl.BindBufferBase(GL_UNIFORM_BUFFER, GpuProgram.FrameBlock, buffer);
    }

    /// <summary>The strongest sun, and the first four lamps.</summary>
    static void SetLights(ref FrameValues values, List<Light> lights)
    {
        float strongest = 0;
        int lamps = 0;
        for (int i = 0; i < lights.Count; i++)
        {
            Light light = lights[i];
            Color color = light.Color * light.Strength;
            if (light.Kind == LightKind.Sun)
            {
                if (light.Strength <= strongest)
                    continue;

                strongest = light.Strength;
                values.SunDir = new Vector4(light.Node.Forward, 0);
                values.SunColor = color.ToVector4();
            }
            else if (lamps < 4)
            {
                values.LampPlace[lamps] = new Vector4(light.Node.Position, light.Range);
                values.LampColor[lamps++] = color.ToVector4();
            }
        }
        values.SunDir.W = lamps;
    }
}
