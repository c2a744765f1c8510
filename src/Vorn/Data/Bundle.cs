using System.IO.Compression;
using System.IO.Hashing;

namespace Vorn;

/// <summary>A pack of assets: a ZIP file whose entry order is the asset order.</summary>
public sealed class Bundle : EngineObject
{
    readonly ZipArchive zip;
    readonly AssetStore store = new(StringComparer.Ordinal);

    Bundle(ZipArchive zip, string name)
    {
        this.zip = zip;
        Name = name;
        foreach (var entry in zip.Entries)
        {
            if (entry.FullName.EndsWith('/'))
                continue;

            var kind = AssetKinds.Of(entry.FullName, out string asset);
            store.Add(asset, new AssetEntry(asset, $"{name}: {entry.FullName}", kind, () => Read(entry), Load));
        }
    }

    /// <summary>Null, and a line in the log, when the bytes are no bundle.</summary>
    public static Bundle? Open(byte[] file, string name)
    {
        try
        {
            return new Bundle(new ZipArchive(new MemoryStream(file, writable: false)), name);
        }
        catch (Exception e) when (e is InvalidDataException or IOException or ArgumentException)
        {
            Report.Error($"{name} is no bundle: {e.Message}");
            return null;
        }
    }

    public string Name { get; }

    public T? Load<T>(string asset)
        where T : EngineObject => (T?)Load(asset, typeof(T));

    public EngineObject? Load(string asset, Type kind) => Destroyed ? null : store.Load(asset, kind);

    public LoadHandle LoadLater(string asset, Type kind)
    {
        if (!Destroyed)
            return store.LoadLater(asset, kind);

        var nothing = new LoadHandle();
        nothing.Finish(null);
        return nothing;
    }

    /// <summary>Adds all assets of this type to the list, in stored order.</summary>
    public void LoadAll<T>(List<T> into)
        where T : EngineObject
    {
        if (!Destroyed)
            store.LoadAll(into);
    }

    /// <summary>Assets that were loaded from the bundle stay usable.</summary>
    public void Close() => Engine.DestroyNow(this);

    // Close leaves the archive open for loads that are under way. It holds nothing but memory.
    byte[] Read(ZipArchiveEntry entry)
    {
        lock (zip)
        {
            using var stream = entry.Open();
            byte[] bytes = new byte[entry.Length];
            stream.ReadExactly(bytes);
            if (Crc32.HashToUInt32(bytes) != entry.Crc32)
                throw new InvalidDataException("the file is damaged");

            return bytes;
        }
    }
}
