namespace Vorn;

public enum FogKind { Linear, Exponential }

public struct Fog
{
    public bool On;
    public FogKind Kind;
    public Color Color;
    public float Start, End, Density;
}

public struct LightMapPair
{
    public Texture Color;
    public Texture? Direction;
}

/// <summary>Global drawing state, copies between textures, and the size of the picture.</summary>
public static class Draw
{
    public static void Copy(Texture source, RenderTexture? output, Material? through = null) { }
    /// <summary>Null reads the screen.</summary>
    public static void Read(RenderTexture? source, Texture into) { }
    public static void SetGlobal(int id, Color v) { }
    public static void SetGlobal(int id, Vector4 v) { }
    public static void SetGlobal(int id, float v) { }
    public static Fog Fog { get; set; }
    public static List<LightMapPair> LightMaps { get; } = [];
    /// <summary>Width in units of 1/1080 of the height.</summary>
    public static int Width => 1920;
    public static int Height => 1080;
    public static int PixelWidth => 1920;
    public static int PixelHeight => 1080;
    public static event Action? Resized;
    internal static void RaiseResized() => Resized?.Invoke();
}
