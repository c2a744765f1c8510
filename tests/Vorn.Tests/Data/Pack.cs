/*
 * Zips named texts or bytes in the given order and opens the result as a bundle called test.bytes,
 * the name that log lines begin with.
 */
using System.IO.Compression;
using System.Text;

namespace Vorn.Tests;

/// <summary>Bundles made in memory.</summary>
static class Pack
{
    internal static byte[] Zip(params (string Name, string Text)[] files) =>
        Zip(Array.ConvertAll(files, f => (f.Name, Encoding.UTF8.GetBytes(f.Text))));

    internal static byte[] Zip(params (string Name, byte[] Bytes)[] files)
    {
        var memory = new MemoryStream();
        using (var zip = new ZipArchive(memory, ZipArchiveMode.Create))
            foreach (var (name, bytes) in files)
                using (var entry = zip.CreateEntry(name).Open())
                    entry.Write(bytes);
        // The archive writes its directory when it is disposed, so the bytes are complete only
        // after the using block.
        return memory.ToArray();
    }

    internal static Bundle Open(params (string Name, string Text)[] files) => Bundle.Open(Zip(files), "test.bytes")!;
}
