using System.Diagnostics;

namespace Orvel.Tests;

/// <summary>The shell scripts in surroundings that differ from a developer's.</summary>
/// <remarks>They know the test's own folder as $folder.</remarks>
public sealed class ScriptsTests : IDisposable
{
    static readonly string root = Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "../../../../.."));

    readonly string folder = Directory.CreateTempSubdirectory("l'été, d'Anne ").FullName;

    public ScriptsTests() => Assert.SkipWhen(OperatingSystem.IsWindows(), "The system has no bash of its own.");

    public void Dispose() => Directory.Delete(folder, true);

    [Fact]
    public void The_repository_and_the_sdk_are_found_without_a_home_and_whatever_cd_prints() =>
        Assert.Equal(
            $"{root} yes",
            Bash("""CDPATH=$PWD; unset HOME; . tools/sdk; echo "$root $([ -d "$HOME" ] && echo yes)" """)
        );

    [Fact]
    public void An_sdk_in_the_home_is_used_by_scripts_and_by_what_they_start()
    {
        string sdk = Path.Combine(folder, ".dotnet");
        Directory.CreateDirectory(sdk);
        File.WriteAllText($"{sdk}/dotnet", $"#!/bin/sh\necho '9.0.1 [/old/sdk]'\necho \"10.0.1 [{sdk}/sdk]\"\n");
        Bash("""chmod +x "$folder/.dotnet/dotnet" """);
        OnlyTools("dirname", "sed", "tail");
        Assert.Equal(
            $"{sdk} {sdk}/dotnet",
            Bash(
                """HOME=$folder PATH=$folder/bin DOTNET_ROOT=; . tools/sdk; echo "$DOTNET_ROOT $(command -v dotnet)" """
            )
        );
    }

    [Theory]
    [InlineData(":9", "0")]
    [InlineData("", "1")]
    public void Setup_stops_only_where_no_window_could_open(string display, string code)
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Other systems need no setup.");
        OnlyTools("bash", "find", "grep", "head", "uname");
        Directory.CreateDirectory($"{folder}/.fonts/cjk");
        string said = Bash(
            $"""
            export HOME=$folder PATH=$folder/bin LC_ALL=C DISPLAY={display} WAYLAND_DISPLAY=
            tools/setup --tests 2> "$folder/errors"; echo $?; grep directory "$folder/errors"
            """
        );
        Assert.Equal(code, said);
    }

    [Fact]
    public void A_program_is_built_below_a_folder_whose_name_means_something_to_the_sdk()
    {
        string made = Bash(
            """
            mkdir "$folder/tools"; cp tools/sdk tools/precompile "$folder/tools"; cd "$folder"
            cat > game.proj << end
            <Project>
              <Target Name="Restore" />
              <Target Name="Publish">
                <WriteLinesToFile File="\$(PublishDir)" Lines="\$(ArtifactsPath)" />
              </Target>
            </Project>
            end
            tools/precompile game.proj "$folder/out"; cat out
            """
        );
        Assert.Equal($"{folder}/build/artifacts", made);
    }

    [Fact]
    public void A_folder_in_which_the_sdk_cannot_build_is_named()
    {
        string said = Bash(
            """mkdir -p "$folder/a%20b/tools"; cd "$_"; cp "$OLDPWD/tools/sdk" .; (. ./sdk) 2>&1 || echo stops"""
        );
        Assert.Contains($"{folder}/a%20b\nstops", said);
    }

    [Theory]
    [InlineData("flock")]
    [InlineData("perl")]
    public void Of_two_that_start_at_once_one_builds_and_a_killed_one_holds_nobody_up(string locker)
    {
        Assert.SkipWhen(Bash($"command -v {locker}") == "", $"There is no {locker}.");
        OnlyTools("bash", "cat", "cksum", "dirname", "find", "mkdir", "mv", "rm", "sed", "sleep", "tail");
        OnlyTools(locker);
        Bash(
            """
            cp play "$folder"; cd "$folder"; mkdir tools src content; cp "$OLDPWD/tools/sdk" tools
            touch Directory.Build.props Directory.Packages.props
            program() { cat > $1; chmod +x $1; }
            program bin/dotnet <<< 'if [ "$1" = --list-sdks ]; then echo "10.0.1 [/x/sdk]"; else echo plays; fi'
            program tools/setup <<< true
            program tools/content <<< true
            program tools/precompile <<< 'echo builds >> builds; sleep 0.5'
            """
        );
        string said = Bash(
            """
            cd "$folder"; export PATH=$folder/bin
            bash play > killed & until [ -s builds ] || ! kill -0 $!; do sleep 0.01; done; kill -9 $!; wait $! 2> /dev/null
            bash play > first & bash play > second & wait
            cat builds first second
            """
        );
        Assert.Equal((2, 2), (said.Split("builds\n").Length - 1, said.Split("plays").Length - 1));
    }

    /// <summary>Makes $folder/bin for PATH, as if nothing else were installed.</summary>
    void OnlyTools(params string[] names)
    {
        string tools = Path.Combine(folder, "bin");
        Directory.CreateDirectory(tools);
        foreach (string name in names)
            File.CreateSymbolicLink(Path.Combine(tools, name), Bash($"command -v {name}"));
    }

    string Bash(string script)
    {
        var order = new ProcessStartInfo("bash", ["-c", script]) { WorkingDirectory = root };
        order.Environment["PWD"] = root; // else it is that of a link through which the tests were started
        order.Environment["folder"] = folder;
        return OtherProgram.Run(order, TimeSpan.FromMinutes(2)).Said.TrimEnd();
    }
}
