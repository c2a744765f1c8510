using System.IO.Compression;
using System.Text;

namespace Orvel.Tests;

/// <summary>Small built-in content and bundles, written inline.</summary>
public abstract class ContentState : CleanState
{
    /// <summary>Writes a file into the content folder. Write all files before the first one is loaded.</summary>
    protected static void Content(string path, string text) =>
        Files.Write(Path.Combine(Files.Content, path), Encoding.UTF8.GetBytes(text));

    /// <summary>A bundle that came with the program, by the name the client uses ("ui/uilogin.bytes").</summary>
    protected static void BuiltInBundle(string name, params (string File, string Text)[] assets) =>
        Files.Write(Path.Combine(Files.Content, "Bundles/android", name.Replace(".bytes", "")), Pack(name, assets));

    protected static void DownloadedBundle(string name, params (string File, string Text)[] assets) =>
        Files.Write(Path.Combine(VornPlatformUtils.GetPersistPath(), name), Pack(name, assets));

    static byte[] Pack(string name, (string File, string Text)[] assets)
    {
        using var file = new MemoryStream();
        using (var zip = new ZipArchive(file, ZipArchiveMode.Create, leaveOpen: true))
            foreach (var (asset, text) in assets)
                using (var entry = zip.CreateEntry(asset).Open())
                    entry.Write(Encoding.UTF8.GetBytes(text));
        // The bundles of texts and scripts are enciphered.
        return name.StartsWith("conf/", StringComparison.Ordinal)
            ? EncryptUtil.Instance.EncryptStringToBytes_Aes(file.ToArray())!
            : file.ToArray();
    }

    /// <summary>A template with these components.</summary>
    protected static string Tree(string name, params string[] components) =>
        $$"""{"name":"{{name}}","components":[{{string.Join(',', components.Select(type => $$"""{"type":"{{type}}"}"""))}}]}""";

    protected void Steps(int frames, float delta = 0.02f)
    {
        for (int i = 0; i < frames; i++)
            engine.Step(delta);
    }

    /// <summary>Runs the source, and returns its first result.</summary>
    protected static object? Lua(string source)
    {
        ScriptMgr.Instance.ScriptDoString(source, out object? result);
        return result;
    }
}
