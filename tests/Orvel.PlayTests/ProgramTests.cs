namespace Orvel.PlayTests;

/// <summary>The program itself, started and ended as people do it.</summary>
public sealed class ProgramTests : IDisposable
{
    const string Shot = "shot.png";

    readonly string folder = Directory.CreateTempSubdirectory("program-").FullName;

    public ProgramTests() => Assert.SkipUnless(OperatingSystem.IsLinux(), "It takes a shell and /dev/full.");

    public void Dispose() => Directory.Delete(folder, true);

    [Theory]
    [InlineData("\"$@\" > /dev/full 2>&1")]
    [InlineData("\"$@\" >&-")]
    [InlineData("\"$@\" >&- 2>&-")]
    public void The_program_plays_without_an_output(string line) => Play(line, "--data", folder);

    [Fact]
    public void The_program_plays_where_no_data_folder_can_be_made_and_says_that_it_cannot_save()
    {
        string said = Play("HOME=/dev/null XDG_DATA_HOME= \"$@\"");
        Assert.Contains("/dev/null/.local/share/Orvel/settings.json cannot be written", said);
    }

    [Fact]
    public void The_program_explains_its_options_on_the_output_and_a_wrong_one_is_an_error()
    {
        Assert.Contains("--lang", Showcase.PlayInShell("\"$@\" 2> /dev/null", "--help"));
        string complaint = Showcase.PlayInShell("\"$@\" 2>&1 > /dev/null; [ $? = 2 ]", "--halp");
        Assert.Contains("not understood: --halp", complaint);
    }

    [Fact]
    public void The_program_ends_in_order_when_its_terminal_is_closed()
    {
        string begun = Path.Combine(folder, "settings.json");
        Showcase.PlayInShell(
            $"""
            env --default-signal=HUP "$@" & # else it would play on, where the tests were started with nohup
            {WaitFor(begun)}
            kill -HUP $!
            wait $!
            """,
            "--data",
            folder,
            "--window",
            "hidden"
        );
    }

    [Fact]
    public void The_game_looks_the_same_with_OpenGL_3_1_and_on_a_display_without_GLX()
    {
        byte[] usual = PictureOn("", "");
        Assert.Equal(usual, PictureOn("", "MESA_GL_VERSION_OVERRIDE=3.1 MESA_GLSL_VERSION_OVERRIDE=140"));
        Assert.Equal(usual, PictureOn("-extension GLX", ""));
    }

    /// <summary>Pictures a small scene on a screen that is started with these options.</summary>
    byte[] PictureOn(string options, string environment)
    {
        string number = Path.Combine(folder, "display");
        File.Delete(number);
        // Without "-noreset", the screen begins anew when its last program leaves it. The game, which tries a second way
        // where there is no GLX, would meet it just then.
        Play(
            $"""
            Xvfb -displayfd 3 -nolisten tcp -noreset {options} 3> '{number}' &
            {WaitFor(number)}
            WAYLAND_DISPLAY= DISPLAY=:$(cat '{number}') {environment} "$@"
            code=$?
            kill $!
            exit $code
            """,
            "--scene",
            "looks"
        );
        return File.ReadAllBytes(Path.Combine(folder, Shot));
    }

    /// <summary>A shell command that waits until there is something in the file, for at most a minute.</summary>
    static string WaitFor(string file) => $"for n in $(seq 600); do [ -s '{file}' ] && break; sleep 0.1; done";

    string Play(string line, params string[] more)
    {
        string file = Path.Combine(folder, Shot);
        string said = Showcase.PlayInShell(line, ["--shot", file, "--size", "640x360", .. more]);
        Assert.True(File.Exists(file), said);
        return said;
    }
}
