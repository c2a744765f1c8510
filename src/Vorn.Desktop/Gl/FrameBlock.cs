using static Vorn.Desktop.GlName;

namespace Vorn.Desktop;

/// <summary>Sends the <see cref="FrameValues"/> to the graphics card, once for each camera.</summary>
sealed unsafe class FrameBlock
{
    // From depths of 0 to 1, as the engine has them, to OpenGL's -1 to 1.
    static readonly Matrix4x4 depthRange = new(1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 2, 0, 0, 0, -1, 1);

    uint buffer;

    /// <summary>The flags for fog and lamps that shaders need for the camera that was set last.</summary>
    public Variant Variant { get; private set; }

    public void Set(in DrawPass pass, DrawList list, int width, int height)
    {
        // A camera without perspective gets no fog. The interface's camera also shows 3D models, but their distance
        // from the camera means nothing.
        Fog fog = pass.Camera.Ortho ? default : Draw.Fog;
        Vector3 eye = pass.Camera.Node.Position;
        var values = new FrameValues
        {
            View = pass.View,
            ToScreen = pass.View * pass.Projection * depthRange,
            Camera = new Vector4(eye, Clock.Now),
            Screen = new Vector4(width, height, 1f / width, 1f / height),
            FogColor = fog.Color.ToVector4(),
            Fog = Thickness(fog),
            SunDir = new Vector4(0, -1, 0, 0),
        };
        int lamps = SetLights(ref values, list.Lights, eye);
        Variant = FogVariant(fog) | (lamps > 0 ? Variant.Lamps : Variant.Plain);

        if (buffer == 0)
            buffer = Gl.New(Gl.GenBuffers);
        Gl.BindBuffer(GL_UNIFORM_BUFFER, buffer);
        Gl.BufferData(GL_UNIFORM_BUFFER, sizeof(FrameValues), &values, GL_STREAM_DRAW);
        Gl.BindBufferBase(GL_UNIFORM_BUFFER, GpuProgram.FrameBlock, buffer);
    }

    static Variant FogVariant(in Fog fog)
    {
        if (!fog.On)
            return Variant.Plain;

        return fog.Kind == FogKind.Linear ? Variant.LinearFog : Variant.DenseFog;
    }

    static Vector4 Thickness(in Fog fog)
    {
        if (fog.Kind == FogKind.Exponential)
            return new Vector4(fog.Density, 0, 0, 0);

        float length = MathF.Max(fog.End - fog.Start, 0.001f);
        return new Vector4(fog.End / length, 1 / length, 0, 0);
    }

    /// <summary>Sets the strongest sun and the lit lamps nearest to the eye. Returns how many lamps it sets.</summary>
    static int SetLights(ref FrameValues values, List<Light> lights, Vector3 eye)
    {
        float strongest = 0;
        int lamps = 0;
        Span<float> distances = stackalloc float[FrameValues.MostLamps];
        for (int i = 0; i < lights.Count; i++)
        {
            Light light = lights[i];
            if (light.Strength <= 0)
                continue;

            Color color = light.Color * light.Strength;
            if (light.Kind == LightKind.Sun)
            {
                if (light.Strength <= strongest)
                    continue;

                strongest = light.Strength;
                values.SunDir = new Vector4(light.Node.Forward, 0);
                values.SunColor = color.ToVector4();
                continue;
            }

            float distance = Vector3.DistanceSquared(light.Node.Position, eye);
            int at = lamps;
            while (at > 0 && distance < distances[at - 1])
                at--;
            if (at == FrameValues.MostLamps)
                continue;

            lamps = Math.Min(lamps + 1, FrameValues.MostLamps);
            for (int further = lamps - 1; further > at; further--)
            {
                distances[further] = distances[further - 1];
                values.LampPlace[further] = values.LampPlace[further - 1];
                values.LampColor[further] = values.LampColor[further - 1];
            }
            distances[at] = distance;
            values.LampPlace[at] = new Vector4(light.Node.Position, 1 / MathF.Max(light.Range, 0.001f));
            values.LampColor[at] = color.ToVector4();
        }
        values.SunDir.W = lamps;
        return lamps;
    }
}
