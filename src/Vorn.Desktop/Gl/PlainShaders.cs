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

    /// <summary>The corners of a canvas say which of its pictures they show.</summary>
    const string FlatVertex = """
        uniform vec4 _Color;
        out vec4 vColor;
        out vec2 vUv;
        flat out int vPicture;
        void main()
        {
            gl_Position = toScreen((placement() * vec4(aPosition, 1.0)).xyz);
            vColor = aColor * _Color;
            vUv = mainUv();
            vPicture = int(aLightUv.x + 0.5);
        }
        """;

    const string Pictures = """
        uniform sampler2D _Picture1, _Picture2, _Picture3, _Picture4, _Picture5, _Picture6, _Picture7;
        in vec4 vColor;
        in vec2 vUv;
        flat in int vPicture;
        void main()
        {
            vec2 x = dFdx(vUv), y = dFdy(vUv);      // not defined inside the branches
            vec4 c;
            if (vPicture == 0) c = textureGrad(_MainTex, vUv, x, y);
            else if (vPicture == 1) c = textureGrad(_Picture1, vUv, x, y);
            else if (vPicture == 2) c = textureGrad(_Picture2, vUv, x, y);
            else if (vPicture == 3) c = textureGrad(_Picture3, vUv, x, y);
            else if (vPicture == 4) c = textureGrad(_Picture4, vUv, x, y);
            else if (vPicture == 5) c = textureGrad(_Picture5, vUv, x, y);
            else if (vPicture == 6) c = textureGrad(_Picture6, vUv, x, y);
            else c = textureGrad(_Picture7, vUv, x, y);
            oColor = c * vColor;
        }
        """;

    const string Cover = "out vec2 vUv; void main() { gl_Position = coverAll(vUv); }";

    const string Same = """
        in vec2 vUv;
        void main() { oColor = texture(_MainTex, vUv); }
        """;

    public static Shader Solid() => Make("plain", Vertex, Solids, new ShaderPass());

    public static Shader Flat() => Make("plain flat", FlatVertex, Pictures, Over(BlendKind.Alpha));

    public static Shader Copy() => Make("plain copy", Cover, Same, Over(BlendKind.None));

    static ShaderPass Over(BlendKind blend) =>
        new()
        {
            Blend = blend,
            Cull = CullKind.None,
            DepthTest = false,
            DepthWrite = false,
        };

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
