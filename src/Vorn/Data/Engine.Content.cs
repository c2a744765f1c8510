/*
 * Lists the content folder on the first use of Content and keeps the store, while a file's bytes
 * are read only when its entry asks for them.
 */
namespace Vorn;

public sealed partial class Engine
{
    AssetStore? content;

    /// <summary>The files below the content folder.</summary>
    internal AssetStore Content => content ??= ListContent();

    static AssetStore ListContent()
    {
        var store = new AssetStore(StringComparer.OrdinalIgnoreCase);
        string root = Files.Content;
        if (!Directory.Exists(root))
            return store;

        string[] files = Directory.GetFiles(root, "*", SearchOption.AllDirectories);
        // GetFiles promises no order, so the sort fixes the order in which entries are added.
        Array.Sort(files, StringComparer.Ordinal);
        foreach (string file in files)
        {
            string path = Path.GetRelativePath(root, file).Replace('\\', '/');
            // "a/b.glb" gives "a/"; a file at the root gives "", since LastIndexOf returns -1.
            string folder = path[..(path.LastIndexOf('/') + 1)];
            var kind = AssetKinds.Of(path, out string name);
            store.Add(
                folder + name,
                new AssetEntry(
                    name,
                    path,
                    kind,
                    () => File.ReadAllBytes(file),
                    (other, of) => store.Load(folder + other, of)
                )
            );
        }
        return store;
    }
}
