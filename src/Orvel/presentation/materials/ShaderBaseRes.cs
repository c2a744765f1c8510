namespace Orvel;

/// <summary>Holds everything of a shader bundle for the whole run.</summary>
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
