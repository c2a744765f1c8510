using System.Diagnostics;

namespace Orvel.Tests;

/// <summary>The shell scripts in surroundings that differ from a developer's.</summary>
public sealed class ScriptsTests : IDisposable
{
    static readonly string root = Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "../../../../.."));

    readonly string folder = Directory.CreateTempSubdirectory("orvel-test-").FullName;

    public ScriptsTests() => Assert.SkipWhen(OperatingSystem.IsWindows(), "The system has no bash of its own.");

    public void Dispose() => Directory.Delete(folder, true);

    [Fact]
    public void The_repository_and_the_sdk_are_found_without_a_home_and_whatever_cd_prints() =>
        Assert.Equal(
            $"{root} yes",
            Bash("CDPATH=$PWD; unset HOME; . tools/sdk; echo $root $([ -d $HOME ] && echo yes)")
        );

    [Fact]
    public void An_sdk_in_the_home_is_used_by_scripts_and_by_what_they_start()
    {
        string sdk = Path.Combine(folder, ".dotnet");
        Directory.CreateDirectory(sdk);
        File.WriteAllText($"{sdk}/dotnet", $"#!/bin/sh\necho '9.0.1 [/old/sdk]'\necho '10.0.1 [{sdk}/sdk]'\n");
        Bash($"chmod +x {sdk}/dotnet");
        string path = OnlyTools("dirname", "sed", "tail");
        Assert.Equal(
            $"{sdk} {sdk}/dotnet",
            Bash($"HOME={folder} PATH={path} DOTNET_ROOT=; . tools/sdk; echo $DOTNET_ROOT $(command -v dotnet)")
        );
    }

    [Theory]
    [InlineData(":9", "0")]
    [InlineData("", "1")]
    public void Setup_stops_only_where_no_window_could_open(string display, string code)
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Other systems need no setup.");
        string path = OnlyTools("bash", "find", "grep", "head", "uname");
        Assert.Equal(
            code,
            Bash($"DISPLAY={display} WAYLAND_DISPLAY= PATH={path} tools/setup --tests 2> /dev/null; echo $?")
        );
    }

    [Theory]
    [InlineData("flock")]
    [InlineData("perl")]
    public void Of_two_that_start_at_once_one_builds_and_a_killed_one_holds_nobody_up(string locker)
    {
        Assert.SkipWhen(Bash($"command -v {locker}") == "", $"There is no {locker}.");
        string path = OnlyTools("bash", "cat", "cksum", "dirname", "find", "mkdir", "mv", "rm", "sed", "sleep", "tail");
        OnlyTools(locker);
        Bash(
            $$"""
            cp play {{folder}}; cd {{folder}}; mkdir tools src content; cp {{root}}/tools/sdk tools
            touch Directory.Build.props Directory.Packages.props
            program() { cat > $1; chmod +x $1; }
            program bin/dotnet <<< 'if [ $1 = --list-sdks ]; then echo "10.0.1 [/x/sdk]"; else echo plays; fi'
            program tools/setup <<< true
            program tools/content <<< true
            program tools/precompile <<< 'echo builds >> builds; sleep 0.5'
            """
        );
        string said = Bash(
            $$"""
            cd {{folder}}; export PATH={{path}}
            bash play > killed & until [ -s builds ]; do sleep 0.01; done; kill -9 $!; wait $! 2> /dev/null
            bash play > first & bash play > second & wait
            cat builds first second
            """
        );
        Assert.Equal((2, 2), (said.Split("builds\n").Length - 1, said.Split("plays").Length - 1));
    }

    /// <summary>A folder for PATH, as if nothing else were installed.</summary>
    string OnlyTools(params string[] names)
    {
        string tools = Path.Combine(folder, "bin");
        Directory.CreateDirectory(tools);
        foreach (string name in names)
            File.CreateSymbolicLink(Path.Combine(tools, name), Bash($"command -v {name}"));
        return tools;
    }

    static string Bash(string script)
    {
        var order = new ProcessStartInfo("bash", ["-c", script])
        {
            WorkingDirectory = root,
            RedirectStandardOutput = true,
        };
        using Process bash = Process.Start(order)!;
        return bash.StandardOutput.ReadToEnd().TrimEnd();
    }
}
