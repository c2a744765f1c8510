/*
 * Puts files from outside into an otherwise empty game folder and checks which of them the plan
 * packs. Some have new names and must join the art made by code; others bear the name of such art
 * and must take its place. The jobs are made in memory, one by one, and nothing is written to a
 * target folder.
 */
using System.IO.Compression;
using System.Text;
using Orvel.Packing;

namespace Orvel.Tests;

/// <summary>Files from other programs, beside the art that code makes.</summary>
public sealed class PlanTests : IDisposable
{
    readonly SmallGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Files_from_other_programs_join_the_art_that_code_makes_or_replace_it()
    {
        using var engine = new Engine(new EngineOptions());
        ClipGroup group = Gallery.Clips[0];
        string[] clips = [.. group.Motions().Select(motion => motion.Name)];
        string song = Songs.All[0].Name;
        string poster = Posters.All[0].Name;
        string[] given =
        [
            $"player/playerclips{group.Name}/new.glb",
            $"player/playerclips{group.Name}/{clips[0]}.glb",
            "audio/fight/gong.ogg",
            $"music/{song}.wav",
            $"object/Texture/{poster}.png",
        ];
        // The content of each file is its own path, so the text found in a bundle tells which
        // source went into it.
        foreach (string file in given)
            game.Append(file, file);
        var problems = new Problems();
        ILookup<string, PackJob> jobs = new Plan(game.Folder, problems, true).Jobs().ToLookup(job => job.Target);

        using var bundle = Open($"player/playerclips{group.Name}");
        Assert.Equal(given[0], Text(bundle, "new.glb"));
        Assert.Equal(given[1], Text(bundle, $"{clips[0]}.glb"));
        // This clip was not given, so it must still come from code.
        Assert.NotNull(bundle.GetEntry($"{clips[1]}.glb"));
        using var gong = Open("audio/fight/gong");
        Assert.Equal(given[2], Text(gong, "gong.ogg"));
        using var music = Open($"music/music{song}");
        Assert.Equal(given[3], Text(music, $"{song}.wav"));
        Assert.Equal(given[4], Encoding.UTF8.GetString(Make($"Object/Texture/{poster}.png")));
        Assert.Empty(problems.Lines);

        ZipArchive Open(string bundle) => new(new MemoryStream(Make($"{Plan.Bundles}{bundle}.bytes")));

        // Single also proves that a replaced piece of art leaves no second job for the same
        // target.
        byte[] Make(string target) => Assert.Single(jobs[target]).Make();

        static string Text(ZipArchive bundle, string name)
        {
            using var reader = new StreamReader(bundle.GetEntry(name)!.Open());
            return reader.ReadToEnd();
        }
    }
}
