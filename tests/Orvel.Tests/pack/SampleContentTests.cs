using Orvel.Packing;

namespace Orvel.Tests;

/// <summary>The sample game's content as it is. What breaks content works on the <see cref="SmallGame"/>.</summary>
public sealed class SampleContentTests : IDisposable
{
    static readonly string content = Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "../../../../../content"));

    readonly string target = Directory.CreateTempSubdirectory("orvel-packed-").FullName;

    public void Dispose()
    {
        Directory.Delete(target, true);
        StaticState.ResetAll();
    }

    /// <summary>
    /// Packs all that tools/content does, with the same checks. Only what code paints and composes stays empty.
    /// </summary>
    [Fact]
    public void The_sample_game_packs_without_a_complaint_and_the_second_packing_makes_nothing()
    {
        Assert.NotEqual(0, Pack());
        Assert.Equal(0, Pack());

        int Pack()
        {
            var problems = new Problems();
            int made = new Packer(content, target, problems) { IsDraft = true }.Run();
            Assert.Empty(problems.Lines);
            return made;
        }
    }
}
