namespace Orvel.PlayTests;

/// <summary>The program itself, started and ended as people do it.</summary>
public sealed class ProgramTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("program-").FullName;

    public ProgramTests() => Assert.SkipUnless(OperatingSystem.IsLinux(), "It takes a shell and /dev/full.");

    public void Dispose() => Directory.Delete(folder, true);

    [Theory]
    [InlineData("\"$@\" > /dev/full 2>&1")]
    [InlineData("\"$@\" >&-")]
    [InlineData("\"$@\" >&- 2>&-")]
    public void It_plays_without_an_output(string line) => Play(line, "--data", folder);

    [Fact]
    public void It_plays_where_no_data_folder_can_be_made_and_says_that_it_cannot_save()
    {
        string said = Play("HOME=/dev/null XDG_DATA_HOME= \"$@\"");
        Assert.Contains("/dev/null/.local/share/Orvel/settings.json cannot be written", said);
    }

    [Fact]
    public void It_ends_in_order_when_its_terminal_is_closed()
    {
        string begun = Path.Combine(folder, "settings.json");
        Showcase.PlayInShell(
            $"\"$@\" & for n in $(seq 600); do [ -e '{begun}' ] && break; sleep 0.1; done; kill -HUP $!; wait $!",
            "--data",
            folder
        );
    }

    string Play(string line, params string[] more)
    {
        string file = Path.Combine(folder, "login.png");
        string said = Showcase.PlayInShell(line, ["--shot", file, "--size", "640x360", .. more]);
        Assert.True(File.Exists(file), said);
        return said;
    }
}
