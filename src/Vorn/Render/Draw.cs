namespace Vorn;

/// <summary>Global drawing state, copies between textures, and the size of the picture.</summary>
public static class Draw
{
    static DrawWorld? World => Engine.Current?.Drawing;

    /// <summary>
    /// Copies a texture to the output, or to the screen if that is null, and stretches it to fit. If a material is
    /// given, its shader draws the copy.
    /// </summary>
    public static void Copy(Texture source, RenderTexture? output, Material? through = null) =>
        Engine.Current?.Platform.Copy(source, output, through);

    /// <summary>Reads a picture back into the pixels of a texture; null reads the screen.</summary>
    public static void Read(RenderTexture? source, Texture into) => Engine.Current?.Platform.Read(source, into);

    public static void SetGlobal(int id, Color v) => World?.Globals.Set(id, v);

    public static void SetGlobal(int id, Vector4 v) => World?.Globals.Set(id, v);

    public static void SetGlobal(int id, float v) => World?.Globals.Set(id, v);

    /// <summary>Values for all shaders; those of materials and blocks win over them.</summary>
    public static PropertyBlock? Globals => World?.Globals;

    public static Fog Fog
    {
        get => World?.Fog ?? default;
        set
        {
            if (World is { } w)
                w.Fog = value;
        }
    }

    public static List<LightMapPair> LightMaps => World?.LightMaps ?? [];

    /// <summary>The width of the game's picture, in units of 1/1080 of its height.</summary>
    public static int Width => (int)MathF.Round((float)Height * PixelWidth / PixelHeight);
    public static int Height => 1080;
    public static int PixelWidth => Math.Max(Engine.Current?.Platform.Width ?? 1920, 1);
    public static int PixelHeight => Math.Max(Engine.Current?.Platform.Height ?? 1080, 1);

    /// <summary>Raised at the start of a frame if the size of the game's picture has changed.</summary>
    public static event Action? Resized
    {
        add
        {
            if (World is { } w)
                w.Resized += value;
        }
        remove
        {
            if (World is { } w)
                w.Resized -= value;
        }
    }
}
