using System.Buffers.Binary;

namespace Orvel;

/// <summary>Loads textures by name: built-in ones first, then files in the client's own format.</summary>
public sealed class TextureMgr : Singleton<TextureMgr>
{
    const int Header = 12;

    // The pixel formats that a file may name.
    const int Rgb = 3;
    const int Rgba = 4;
    const int Argb = 5;

    /// <summary>A folder in which textures are looked for.</summary>
    public sealed class LoadStage
    {
        public bool bLoadFromBundle;
        public string sPath = "";
    }

    public readonly List<LoadStage> lstStage = [];

    // Textures live as long as something shows them; a name without texture is remembered too.
    readonly Dictionary<string, WeakReference<Texture>?> shared = [];

    public TextureMgr()
    {
        AddLoadState("Object/Texture/", false);
        AddLoadState("texture/", true);
    }

    public void AddLoadState(string path, bool bLoadFromBundle)
    {
        lstStage.Add(new() { sPath = path, bLoadFromBundle = bLoadFromBundle });
        shared.Clear();
    }

    public void ClearLoadStages()
    {
        lstStage.Clear();
        shared.Clear();
    }

    /// <summary>A texture from a file is a new one at every call and belongs to the caller.</summary>
    public Texture? LoadTex(string? sRes)
    {
        if (string.IsNullOrEmpty(sRes))
            return null;

        foreach (var stage in lstStage)
            if (LoadFrom(stage, sRes) is { } found)
                return found;
        return null;
    }

    Texture? LoadFrom(LoadStage stage, string name) =>
        stage.bLoadFromBundle ? LoadTexFromBundle(stage.sPath, name) : ContentFiles.Load<Texture>(stage.sPath + name);

    /// <summary>The one texture that all users of this name share. Null if there is none.</summary>
    public Texture? GetShared(string? sRes)
    {
        if (string.IsNullOrEmpty(sRes))
            return null;

        if (shared.TryGetValue(sRes, out var known))
        {
            if (known == null)
                return null;
            if (known.TryGetTarget(out var texture) && texture.IsAlive())
                return texture;
        }
        var loaded = LoadTex(sRes);
        shared[sRes] = loaded == null ? null : new(loaded);
        return loaded;
    }

    public Texture? LoadTexFromBundle(string sBundleDir, string sRes)
    {
        string file = sBundleDir + sRes.ToLowerInvariant();
        if (!file.EndsWith(".bytes", StringComparison.Ordinal))
            file += ".bytes";
        if (BundleUtils.LoadFileContent(file) is not { Length: >= Header } content)
            return null;

        var texture = Read(content);
        if (texture == null)
            LogMgr.LogError(LogMgr.LOG_FUNCTION, $"{file}: no picture that can be read");
        else
            texture.Name = sRes;
        return texture;
    }

    /// <summary>
    /// Reads a file: three numbers (pixel format, width, height), then the pixels, the lowest row first. Null if the
    /// file is damaged, as a downloaded one may be.
    /// </summary>
    static Texture? Read(byte[] content)
    {
        int Number(int at) => BinaryPrimitives.ReadInt32LittleEndian(content.AsSpan(at));
        int width = Number(4);
        int height = Number(8);
        if (width is < 1 or > Texture.MaxSize || height is < 1 or > Texture.MaxSize)
            return null;

        // Where red, green, blue and alpha stand in a pixel; without alpha it is opaque.
        byte[]? order = Number(0) switch
        {
            Rgb => [0, 1, 2],
            Rgba => [0, 1, 2, 3],
            Argb => [1, 2, 3, 0],
            _ => null,
        };
        if (order == null || content.Length - Header < (long)width * height * order.Length)
            return null;

        byte[] pixels = new byte[width * height * 4];
        for (int from = Header, to = 0; to < pixels.Length; from += order.Length, to += 4)
        {
            pixels[to + 3] = 255;
            for (int channel = 0; channel < order.Length; channel++)
                pixels[to + channel] = content[from + order[channel]];
        }
        return new(width, height, pixels);
    }
}
