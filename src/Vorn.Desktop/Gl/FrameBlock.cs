using static Vorn.Desktop.GlName;

namespace Vorn.Desktop;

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
            Fog = new Vector4(FogMode(fog, pass.Camera), fog.Start, fog.End, fog.Density),
            SunDir = new Vector4(0, -1, 0, 0),
        };
        SetLights(ref values, list.Lights);

        if (buffer == 0)
            buffer = Gl.New(Gl.GenBuffers);
        Gl.BindBuffer(GL_UNIFORM_BUFFER, buffer);
        Gl.BufferData(GL_UNIFORM_BUFFER, sizeof(FrameValues), &values, GL_STREAM_DRAW);
        Gl.BindBufferBase(GL_UNIFORM_BUFFER, GpuProgram.FrameBlock, buffer);
    }

    /// <summary>The number by which Common.glsl knows the kind of fog.</summary>
    static int FogMode(in Fog fog, Camera camera)
    {
        const int none = 0;
        const int linear = 1;
        const int byDensity = 2;

        // The interface's camera shows figures too, but has no depth in which fog could lie.
        if (!fog.On || camera.Ortho)
            return none;
        return fog.Kind == FogKind.Linear ? linear : byDensity;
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
            else if (lamps < FrameValues.MostLamps)
            {
                values.LampPlace[lamps] = new Vector4(light.Node.Position, light.Range);
                values.LampColor[lamps] = color.ToVector4();
                lamps++;
            }
        }
        values.SunDir.W = lamps;
    }
}
