/*
 * Builds the built-in shaders from GLSL texts: each factory hands a vertex text, a fragment text
 * and a render state to Make, which joins them into a shader of one pass. The texts use placement,
 * toScreen, mainUv, coverAll and oColor without declaring them, so these must be supplied when
 * they are compiled.
 */
namespace Vorn.Desktop;

/// <summary>The few shaders that the window has of its own, so that content without shaders is still seen.</summary>
static class PlainShaders
{
    const string Vertex = """
        uniform vec4 _Color;
        out vec4 vColor;
        out vec2 vUv;
        out vec3 vNormal;
        void main()
        {
            mat4 place = placement();
            gl_Position = toScreen((place * vec4(aPosition, 1.0)).xyz);
            vColor = aColor * _Color;
            vUv = mainUv();
            vNormal = mat3(place) * aNormal;
        }
        """;

    /// <summary>
    /// The light runs from 0.4 on a face turned away (0.7 - 0.3) to 1.0 on one facing it. Alpha is
    /// fixed at 1.
    /// </summary>
    const string Solids = """
        in vec4 vColor;
        in vec2 vUv;
        in vec3 vNormal;
        void main()
        {
            float light = 0.7 + 0.3 * dot(normalize(vNormal), normalize(vec3(0.4, 0.8, -0.4)));
            oColor = vec4(texture(_MainTex, vUv).rgb * vColor.rgb * light, 1.0);
        }
        """;

    const string FlatVertex = """
        uniform vec4 _Color;
        out vec4 vColor;
        out vec2 vUv;
        void main()
        {
            gl_Position = toScreen((placement() * vec4(aPosition, 1.0)).xyz);
            vColor = aColor * _Color;
            vUv = mainUv();
        }
        """;

    const string Pictures = """
        in vec4 vColor;
        in vec2 vUv;
        void main() { oColor = texture(_MainTex, vUv) * vColor; }
        """;

    /// <summary>
    /// Reads no vertex attributes, which lets ImagePass draw three vertices from an empty vertex
    /// array.
    /// </summary>
    const string Cover = "out vec2 vUv; void main() { gl_Position = coverAll(vUv); }";

    const string Same = """
        in vec2 vUv;
        void main() { oColor = texture(_MainTex, vUv); }
        """;

    public static Shader Solid() => Make("plain", Vertex, Solids, new ShaderPass());

    public static Shader Flat() => Make("plain flat", FlatVertex, Pictures, Over(BlendKind.Alpha));

    public static Shader Copy() => Make("plain copy", Cover, Same, Over(BlendKind.None));

    /// <summary>
    /// With depth neither tested nor written, later triangles cover earlier ones.
    /// </summary>
    static ShaderPass Over(BlendKind blend) =>
        new()
        {
            Blend = blend,
            Cull = CullKind.None,
            DepthTest = false,
            DepthWrite = false,
        };

    /// <summary>
    /// Writes into the pass it is given, so each shader needs a new one.
    /// </summary>
    static Shader Make(string name, string vertex, string fragment, ShaderPass pass)
    {
        pass.Vertex = vertex;
        pass.Fragment = fragment;
        pass.VertexName = name;
        pass.FragmentName = name;
        var shader = new Shader(name).Declare("_Color", Color.White).Declare("_MainTex", Texture.White);
        shader.Passes.Add(pass);
        return shader;
    }
}
