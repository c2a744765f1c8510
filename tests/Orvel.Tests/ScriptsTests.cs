/*
 * Runs the repository's shell scripts through Bash and compares what they print. Tests of the
 * build scripts first call MakeCheckout, which copies the scripts beside a fake dotnet that only
 * notes its calls in "log". OnlyTools fills a bin folder that a test can use as its whole PATH, to
 * imitate a system with few programs. A test has a temporary folder of its own, which Dispose
 * deletes.
 */
using System.Diagnostics;

namespace Orvel.Tests;

/// <summary>The shell scripts in surroundings that differ from a developer's.</summary>
/// <remarks>In the bash code, $folder is the test's own folder.</remarks>
public sealed class ScriptsTests : IDisposable
{
    /// <summary>
    /// Five levels up from the output folder, such as tests/Orvel.Tests/bin/Release/net10.0.
    /// </summary>
    static readonly string root = Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "../../../../.."));

    /// <summary>
    /// The apostrophes, spaces, comma and accents in the name make a script fail here if it leaves
    /// a path unquoted or puts it into code.
    /// </summary>
    readonly string folder = Directory.CreateTempSubdirectory("l'été, d'Anne ").FullName;

    public ScriptsTests() => Assert.SkipWhen(OperatingSystem.IsWindows(), "The system has no bash of its own.");

    public void Dispose() => Directory.Delete(folder, true);

    /// <summary>
    /// With CDPATH set, cd may print the folder it enters, which would end up in a path that a
    /// script captures from a subshell. The script is sourced, so that its root and HOME can be
    /// read afterwards.
    /// </summary>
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
        // Imitates the output of "dotnet --list-sdks" with an older SDK first. Only the 10.0.1
        // line names the folder that the test expects in DOTNET_ROOT.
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
        // The C locale keeps system messages in English, so that grep finds a "No such file or
        // directory" and adds it to the output, which must be the exit code alone. WAYLAND_DISPLAY
        // is emptied so that the session of the person who runs the tests does not decide the
        // result.
        string said = Bash(
            $"""
            export HOME=$folder PATH=$folder/bin LC_ALL=C DISPLAY={display} WAYLAND_DISPLAY=
            tools/setup --tests 2> "$folder/errors"; echo $?; grep directory "$folder/errors"
            """
        );
        Assert.Equal(code, said);
    }

    [Fact]
    public void A_program_is_built_in_and_into_folders_whose_names_have_a_meaning_to_the_sdk()
    {
        // MSBuild reads "%25" as an escaped percent sign and ";" as a separator, so the script has
        // to escape both. The fake project writes its ArtifactsPath into a file in its PublishDir,
        // which checks both paths at once. In the unquoted here-document, "\$" keeps the shell
        // from expanding what MSBuild is to expand.
        string made = Bash(
            """
            mkdir "$folder/tools"; cp tools/{sdk,builds,precompile} "$folder/tools"; cd "$folder"
            cat > game.proj << end
            <Project>
              <Target Name="Restore" />
              <Target Name="Publish">
                <WriteLinesToFile File="\$(PublishDir)/game" Lines="\$(ArtifactsPath)" />
              </Target>
            </Project>
            end
            tools/precompile game.proj "$folder/100%25; out"; cat "100%25; out/game"
            """
        );
        Assert.Equal($"{folder}/build/artifacts", made);
    }

    [Theory]
    [InlineData("a%20b")]
    [InlineData("a;b")]
    public void A_folder_in_which_the_sdk_cannot_build_is_named(string name)
    {
        // "$_" is the last argument of mkdir, the new folder, and OLDPWD is the repository that cd
        // has just left. The parentheses confine an exit in the sourced script to a subshell, so
        // that "stops" can still be printed.
        string said = Bash(
            $"""mkdir -p "$folder/{name}/tools"; cd "$_"; cp "$OLDPWD/tools/sdk" .; (. ./sdk) 2>&1 || echo stops"""
        );
        Assert.Contains($"{folder}/{name}\nstops", said);
    }

    [Fact]
    public void Only_what_has_changed_is_built_and_no_build_that_was_cut_off_is_kept()
    {
        // Each line is both input and expected output: a command, then what the fake SDK logs
        // during it and the play that follows. The lines share one checkout, so their order
        // matters. In the first, a new date alone builds nothing. In the fifth, the source has
        // changed but has an old date, and "-anew" shows that the folder of intermediate results
        // was gone when the build began.
        string[] expected =
        [
            "touch src/a.cs =>",
            "echo 2 > content/a.lua; touch -t 199901010000 content/a.lua => pack",
            "echo 2 > src/a.cs; touch -t 219901010000 src/a.cs => publish build pack",
            "true =>",
            "echo 3 > src/a.cs; touch -t 199901010000 src/a.cs => publish-anew build-anew pack",
            "echo 4 > src/a.cs; touch fault; bash play; rm fault => publish publish build pack",
            "echo 5 > src/a.cs; touch edit; bash play => publish build pack publish-anew",
            "echo 5 > src/a.cs; touch edit; bash play; echo 5 > src/a.cs => publish publish build pack",
            "echo 6 > src/a.cs; touch cut; bash play & wait; rm cut => publish publish-anew build pack",
            "find . -name '*.dll' -exec cp /dev/null {} ';'; echo 7 > content/a.lua => publish-anew build-anew pack",
            "rm tools/Orvel.Pack/bin/Release/net10.0/Orvel.Pack.dll; echo 8 > content/a.lua => build pack",
            "cp -r content old; echo 9 > content/a.lua; bash play; rm -r content; mv old content => pack pack",
            "echo 9 > content/a.lua; bash tools/content; echo 8 > content/a.lua => pack pack",
            "echo 7 > src/a.cs; dotnet build; echo 6 > src/a.cs; echo 9 > content/a.lua => build build pack",
        ];
        MakeCheckout();
        // The first play builds everything, so that the lines start from a finished build. "set
        // -m" gives each job its own process group, so the "kill -9 0" of a cut-off build does not
        // reach this shell. Input comes from /dev/null, or the programs could swallow the rest of
        // the list that the loop reads.
        string said = Bash(
            $$"""
            cd "$folder"; PATH=$folder/bin:$PATH; set -m; bash play > said 2>&1
            while IFS= read -r line; do
              act=${line% =>*}; echo -n > log
              { eval "$act"; bash play; } > said 2>&1 < /dev/null
              echo "$act =>$(cat log)"
            done << 'end'
            {{string.Join('\n', expected)}}
            end
            """
        );
        Assert.Equal(expected, said.Split('\n'));
    }

    [Fact]
    public void A_user_who_cannot_replace_a_build_plays_it_and_hears_the_remedy_once_it_is_old()
    {
        MakeCheckout();
        // A temporary folder is open to its owner only, hence the chmod. If the switch to user
        // 12345 fails, the script ends without output and the test is skipped. The first play by
        // that user must print just "plays", and the one after the edit just the remedy.
        string said = Bash(
            """
            cd "$folder"; chmod 755 .; PATH=$folder/bin:$PATH; bash play > /dev/null
            other() { setpriv --reuid 12345 --regid 12345 --clear-groups "$@" 2>&1; }
            other cat play > /dev/null || exit
            other bash play; echo 2 > content/a.lua; other bash play
            """
        );
        Assert.SkipWhen(said == "", "Nobody else can play here.");
        Assert.Matches(@"^plays\n.*: sudo chown -R 12345 .*$", said);
    }

    [Theory]
    [InlineData("flock")]
    [InlineData("perl")]
    public void Two_games_that_start_at_once_build_only_once_and_a_killed_build_blocks_nobody(string locker)
    {
        Assert.SkipWhen(Bash($"command -v {locker}") == "", $"There is no {locker}.");
        MakeCheckout();
        // With only one of the two lockers in PATH, each case tests its own way of locking.
        string[] tools = ["bash", "cat", "cksum", "dirname", "find", "id", "mkdir", "mv", "rm", "sed", "sleep"];
        OnlyTools([.. tools, "sort", "tail", "tee", "touch", locker]);
        // The first loop waits until the build has begun, which a non-empty log shows, or until
        // play has ended, so that it cannot hang. The killed play writes to a file that is not
        // read, so "plays" counts the two later games only.
        string said = Bash(
            """
            cd "$folder"; export PATH=$folder/bin
            bash play > killed & until [ -s log ] || ! kill -0 $!; do sleep 0.01; done; kill -9 $!; wait $! 2> /dev/null
            bash play > first & bash play > second & bash tools/content & bash tools/content & wait
            cat log first second
            """
        );
        int Count(string word) => said.Split(word).Length - 1;
        Assert.Equal(2, Count("publish")); // the killed one, and one for both games
        Assert.Equal(2, Count("plays"));
        Assert.Equal(3, Count(" pack")); // one for both games, and one for each call of tools/content
    }

    [Fact]
    public void Interrupting_the_test_script_ends_all_of_its_projects()
    {
        // A shell cannot trap a signal that was ignored when it started, as SIGINT is for
        // background jobs of a script. Without a "yes" the test could not work.
        string heard = Bash("bash -c 'trap \"echo yes\" INT; kill -INT $$'");
        Assert.SkipWhen(heard == "", "These tests were started by a script, in the background.");
        MakeCheckout();
        // The fake projects note their names and run until they are interrupted. "set -m" makes
        // the script the leader of a process group, and the minus before its number sends the
        // signal to the whole group. 130 is 128 + 2, the status for SIGINT, and "One" alone shows
        // that the second project was not started.
        string said = Bash(
            """
            cp test "$folder"; cd "$folder"; PATH=$folder/bin:$PATH; set -m
            for name in One Two; do
              mkdir -p tests/$name/bin/Release/net10.0
              program $_/$name <<< 'trap exit INT; echo ${0##*/} >> begun; while true; do sleep 0.1; done'
            done
            bash test One Two > said & until [ -s begun ] || ! kill -0 $!; do sleep 0.01; done
            { kill -INT -- -$!; wait $!; echo $?; cat begun; } 2> /dev/null
            """
        );
        Assert.Equal("130\nOne", said);
    }

    /// <summary>
    /// Makes $folder a small checkout with a fake SDK, which notes in the file "log" what it builds and packs.
    /// </summary>
    void MakeCheckout() =>
        Bash(
            """
            mkdir "$folder"/{bin,content,src,tools}; cp play "$folder"; cp tools/{sdk,builds,precompile,content} "$folder/tools"
            cd "$folder"; touch Directory.Build.props Directory.Packages.props; echo 1 | tee src/a.cs > content/a.lua
            program tools/setup <<< true
            program bin/dotnet << 'end'
            case $1 in
              --list-sdks) echo "10.0.1 [/x/sdk]"; exit ;;
              publish) place=build/artifacts made=build/new name=Orvel.Desktop ;;
              build) place=tools/Orvel.Pack/obj made=tools/Orvel.Pack/bin/Release/net10.0 name=Orvel.Pack ;;
              */Orvel.Pack.dll) echo -n " pack" >> log; mkdir -p build/content; cat content/a.lua > build/content/packed.txt; exit ;;
              *) echo plays; exit ;;
            esac
            if [ -e $place ]; then echo -n " $1" >> log; else echo -n " $1-anew" >> log; fi
            mkdir -p $place $made
            cat src/a.cs | tee $place/$name.dll > $made/$name.dll
            if [ -e fault ]; then exit 1; fi
            if [ -e edit ]; then rm edit; echo edited > src/a.cs; fi
            if [ -e cut ]; then kill -9 0; fi
            sleep 0.1
            end
            """
        );

    /// <summary>
    /// Links these programs into $folder/bin. With that as PATH, no other program of the system is found.
    /// </summary>
    void OnlyTools(params string[] names)
    {
        string tools = Path.Combine(folder, "bin");
        // An existing folder is accepted, so this can follow MakeCheckout, whose fake dotnet then
        // stays beside the links.
        Directory.CreateDirectory(tools);
        foreach (string name in names)
            File.CreateSymbolicLink(Path.Combine(tools, name), Bash($"command -v {name}"));
    }

    /// <summary>
    /// Runs a script in the repository root and returns its standard output without trailing white
    /// space. The exit code is dropped, so a script must print whatever a test is to check. A
    /// script that runs longer than two minutes fails the test.
    /// </summary>
    string Bash(string script)
    {
        // Put before each script: "program x" writes its standard input to the file x and makes it
        // executable.
        const string Program = "program() { cat > \"$1\"; chmod +x \"$1\"; }\n";
        var order = new ProcessStartInfo("bash", ["-c", Program + script]) { WorkingDirectory = root };
        order.Environment["PWD"] = root; // else it may name a link through which the tests were started
        order.Environment["folder"] = folder;
        return OtherProgram.Run(order, TimeSpan.FromMinutes(2)).Said.TrimEnd();
    }
}
