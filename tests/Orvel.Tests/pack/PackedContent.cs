/*
 * Packs the whole sample content into a temporary folder on construction, and keeps the problems
 * and the packed names for the tests until Dispose deletes the folder.
 */
using Orvel.Packing;

namespace Orvel.Tests;

/// <summary>The sample game, packed once for all tests that compare it with something.</summary>
public sealed class PackedContent : IDisposable
{
    public static readonly string Sources = Path.GetFullPath(
        Path.Combine(AppContext.BaseDirectory, "../../../../../content")
    );

    public string Folder { get; } = Directory.CreateTempSubdirectory("orvel-packed-").FullName;
    internal Problems Problems { get; } = new();
    internal Packed Names { get; }

    public PackedContent()
    {
        var packer = new Packer(Sources, Folder, Problems) { IsDraft = true };
        packer.Run();
        // The names are read only after Run.
        Names = packer.Packed!;
        StaticState.ResetAll();
    }

    public void Dispose() => Directory.Delete(Folder, true);
}
