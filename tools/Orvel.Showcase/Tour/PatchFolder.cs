using System.IO.Compression;
using System.Security.Cryptography;
using Vorn;

namespace Orvel.Showcase;

/// <summary>The patches that the server of offline play offers during a leg.</summary>
sealed class PatchFolder
{
    readonly string root;

    public PatchFolder(ShowOptions options)
    {
        options.Patches = Path.Combine(options.Data, "patches");
        root = Path.Combine(options.Patches, "patch");
    }

    public void Add(string name, byte[] content) => Files.Write(Path.Combine(root, name), content);

    /// <summary>Adds one of the game's bundles with other texts in it.</summary>
    /// <param name="bundle">Its place below the bundles, such as "conf/table.bytes".</param>
    /// <param name="texts">The names of files in it, without their endings, and how to change their texts.</param>
    public void Change(string bundle, params (string Name, Func<string, string> Edit)[] texts)
    {
        Add(bundle, File.ReadAllBytes(Path.Combine(GameEngine.FindContent(), "Bundles/android", bundle)));
        using ZipArchive files = ZipFile.Open(Path.Combine(root, bundle), ZipArchiveMode.Update);
        foreach (var (name, edit) in texts)
        {
            using Stream file = files.Entries.Single(entry => entry.Name.Split('.')[0] == name).Open();
            string text = edit(new StreamReader(file).ReadToEnd());
            file.SetLength(0);
            using var writer = new StreamWriter(file);
            writer.Write(text);
        }
    }

    /// <summary>Writes the list by which the client finds the patches. Call it last.</summary>
    public void List()
    {
        var entries = Directory.GetFiles(root, "*", SearchOption.AllDirectories).Select(Entry);
        File.WriteAllText(Path.Combine(root, "../patch.xml"), $"<patches>{string.Concat(entries)}</patches>");
    }

    string Entry(string file)
    {
        byte[] bytes = File.ReadAllBytes(file);
        string md5 = Convert.ToHexStringLower(MD5.HashData(bytes));
        return $"<file name='{Path.GetRelativePath(root, file)}' md5='{md5}' length='{bytes.Length}'/>";
    }
}
