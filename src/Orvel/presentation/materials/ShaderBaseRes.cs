namespace Orvel;

/// <summary>Keeps the contents of the shader bundle for as long as the program runs.</summary>
public static class ShaderBaseRes
{
    public static EngineObject[] arShaders { get; private set; } = [];

    static ShaderBaseRes() => StaticState.Register(() => arShaders = []);

    public static void LoadShaderBundle(Bundle ab)
    {
        var all = new List<EngineObject>();
        ab.LoadAll(all);
        arShaders = [.. all];
    }
}
