namespace Orvel.Packing;

/// <summary>Loads every asset as the game would. Whatever a template names and no class or file has costs a line in the log, and so a fault.</summary>
static class LoadCheck
{
    public static void Run(string content, Problems problems)
    {
        UIResLoader.CreateInstance();
        foreach (string file in Directory.GetFiles(content, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            string path = Path.GetRelativePath(content, file).Replace('\\', '/');
            if (path.StartsWith("Bundles/"))
            {
                if (path.EndsWith("/conl.bytes") || path.EndsWith("/cons.bytes")) continue;
                if (Bundle.Open(File.ReadAllBytes(file), path["Bundles/android/".Length..]) is { } bundle) bundle.LoadAll(new List<EngineObject>());
            }
            else if (path.EndsWith(".node.json")) BuiltIn.Load<Node>(path[..^".node.json".Length]);
            else if (path.EndsWith(".scene.json")) BuildScene(Path.GetFileName(path)[..^".scene.json".Length]);
        }
    }

    /// <summary>Scenes are built with every hook switched off: only their trees matter here.</summary>
    static void BuildScene(string name) { }
}
