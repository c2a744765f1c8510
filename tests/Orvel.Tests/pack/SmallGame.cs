using Orvel.Packing;

namespace Orvel.Tests;

/// <summary>
/// A copy of the small game in "game", for tests that break it. It has one of everything that the packer asks for, and
/// none of the art that code makes.
/// </summary>
sealed class SmallGame : IDisposable
{
    static readonly string sources = Path.GetFullPath(
        Path.Combine(AppContext.BaseDirectory, "../../../../../tests/Orvel.Tests/pack/game")
    );

    readonly string target = Directory.CreateTempSubdirectory("orvel-packed-").FullName;

    public SmallGame()
    {
        foreach (string from in Places.Files(sources))
        {
            string to = PathOf(Path.GetRelativePath(sources, from));
            Directory.CreateDirectory(Path.GetDirectoryName(to)!);
            File.Copy(from, to);
        }
    }

    public string Folder { get; } = Directory.CreateTempSubdirectory("orvel-game-").FullName;

    public string PathOf(string file) => Path.Combine(Folder, file);

    public void Replace(string file, string right, string wrong)
    {
        string text = File.ReadAllText(PathOf(file));
        Assert.Contains(right, text);
        File.WriteAllText(PathOf(file), text.Replace(right, wrong));
    }

    /// <summary>Adds the text to the end of the file. Makes the file if there is none.</summary>
    public void Append(string file, string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(PathOf(file))!);
        File.AppendAllText(PathOf(file), text);
    }

    /// <summary>Packs what has changed since the last time, and returns all complaints.</summary>
    public IReadOnlyList<string> Pack()
    {
        var found = new Problems();
        new Packer(Folder, target, found) { IsDraft = true, HasMadeArt = false }.Run();
        return found.Lines;
    }

    /// <summary>The path of a packed file.</summary>
    public string Packed(string file) => Path.Combine(target, file);

    public void Dispose()
    {
        Directory.Delete(Folder, true);
        Directory.Delete(target, true);
        StaticState.ResetAll();
    }
}
