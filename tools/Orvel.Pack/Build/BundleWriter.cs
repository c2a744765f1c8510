using System.IO.Compression;
using System.Text;

namespace Orvel.Packing;

/// <summary>
/// Writes a bundle: a ZIP whose entries keep their order, and whose bytes depend on nothing but its contents.
/// </summary>
sealed class BundleWriter
{
    /// <summary>In bytes. Smaller files are not compressed.</summary>
    const int LeastWorthPacking = 200;

    static readonly DateTimeOffset NoTime = new(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);

    readonly List<(string Name, byte[] Bytes)> entries = [];

    /// <summary>Adds a file at the end. An earlier one of the same name is removed.</summary>
    public BundleWriter Add(string name, byte[] bytes)
    {
        entries.RemoveAll(entry => entry.Name == name);
        entries.Add((name, bytes));
        return this;
    }

    public BundleWriter Add(string name, string text) => Add(name, Encoding.UTF8.GetBytes(text));

    public byte[] ToBytes()
    {
        var file = new MemoryStream();
        using (var zip = new ZipArchive(file, ZipArchiveMode.Create, true))
            foreach (var (name, bytes) in entries)
            {
                // Small files, and those that are compressed already, are not worth the time.
                bool packed = name.EndsWith(".png") || name.EndsWith(".ogg") || bytes.Length < LeastWorthPacking;
                var entry = zip.CreateEntry(name, packed ? CompressionLevel.NoCompression : CompressionLevel.Fastest);
                entry.LastWriteTime = NoTime;
                using var stream = entry.Open();
                stream.Write(bytes);
            }
        return file.ToArray();
    }
}
