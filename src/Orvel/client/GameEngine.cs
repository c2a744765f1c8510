using Vorn.Lua;

namespace Orvel;

/// <summary>What the game, the packer and the tests share: the names of the layers, and where the content is.</summary>
[NotForScripts]
public static class GameEngine
{
    /// <summary>
    /// The game's own layers, as templates and cameras name them. The engine numbers them after its layer "Default".
    /// </summary>
    public static readonly string[] LayerNames = ["GUI", "Offscreen", "Ground", "ViewBlocker", "Player", "PlayerBG"];

    static readonly string beside = Path.Combine(AppContext.BaseDirectory, "content");

    /// <summary>
    /// Whether the content comes from a folder beside the program, as in a published game, and not from the repository.
    /// </summary>
    public static bool IsPublished => FindContent() == beside;

    /// <summary>
    /// The packed content: "content" beside a published program, else "build/content" of the repository.
    /// </summary>
    public static string FindContent()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
        {
            bool isRepository = File.Exists(Path.Combine(folder.FullName, "Orvel.slnx"));
            if (isRepository && !IsPacked(beside))
                return Path.Combine(folder.FullName, "build", "content");
        }

        return beside;
    }

    /// <summary>Whether the packer has filled this folder.</summary>
    public static bool IsPacked(string content) => File.Exists(Path.Combine(content, "install.json"));
}
