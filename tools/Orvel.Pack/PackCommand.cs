/*
 * Turns the packer's command line into one run and an exit code. Run passes the notices form on to
 * Notices; otherwise Packer fills the given target or, for a check, a temporary folder. Both the
 * packer and its checks add faults to one Problems, which Run prints only after packing and
 * previews have ended.
 */
using System.Text;

namespace Orvel.Packing;

/// <summary>Does what the command line asks for, and writes the faults to the terminal.</summary>
static class PackCommand
{
    const string Usage = """
        Orvel.Pack [options] SOURCE TARGET
        Makes the content that the game opens. What has not changed since the last time stays as it is.
          --check          only checks the sources
          --preview DIR    also writes pictures: of fighters, forms, and the clips, stages and sprites that code makes
          --only TEXT      with --preview: only pictures whose name has this text
        Orvel.Pack --notices PROGRAM PACKAGES LICENCES
        Writes the notices of its packages into the folder of a published program.
        """;

    const int Success = 0;
    const int Faults = 1;
    const int WrongUse = 2;

    /// <summary>
    /// Returns the exit code, which is 0 only if there was no fault. If one file cannot be made, the others still are.
    /// </summary>
    public static int Run(string[] args)
    {
        SpeakUtf8();
        // With any other number of arguments this does not match, and the loop below rejects
        // "--notices" as an unknown option.
        if (args is ["--notices", var program, var packages, var licences])
            return WriteNotices(program, packages, licences);

        bool check = false;
        string preview = "";
        string only = "";
        var folders = new List<string>();
        // An option with a value takes the next argument whatever it is: "--preview --check" names
        // a folder "--check". As the last argument it lacks its value and ends in Explain.
        for (int i = 0; i < args.Length; i++)
        {
            if (args[i] == "--check")
                check = true;
            else if (args[i] == "--preview" && i + 1 < args.Length)
                preview = args[++i];
            else if (args[i] == "--only" && i + 1 < args.Length)
                only = args[++i];
            else if (!args[i].StartsWith('-'))
                folders.Add(args[i]);
            else
                return Explain();
        }
        // A check takes SOURCE alone, so "--check a b" is wrong use, as is "a" without "--check".
        if (folders.Count != (check ? 1 : 2))
            return Explain();

        var problems = new Problems();
        // A new folder holds no state of an earlier run, so a check makes all files and runs the
        // checks in full.
        string target = check
            ? Directory.CreateTempSubdirectory("orvel-check-").FullName
            : Path.GetFullPath(folders[1]);
        try
        {
            var packer = new Packer(Path.GetFullPath(folders[0]), target, problems) { IsDraft = check };
            int made = packer.Run();
            if (!check && problems.Count == 0 && made > 0)
                Console.WriteLine($"Content: {made} files made anew.");
            // Has to come before the finally block, which deletes the target of a check. Without
            // "--preview", "--only" is accepted but has no effect.
            if (preview != "" && Previews.Write(target, preview, only) == 0)
                Console.WriteLine(
                    $"No picture has \"{only}\" in its name. Clips, stages and sprites have one only if code makes them."
                );
        }
        finally
        {
            if (check)
                Directory.Delete(target, true);
        }
        foreach (string line in problems.Lines)
            Console.Error.WriteLine(line);
        if (problems.Count > 0)
            Console.Error.WriteLine($"Faults in the content: {problems.Count}");
        return problems.Count > 0 ? Faults : Success;
    }

    /// <summary>Faults quote Chinese texts, which a Windows console may not show in its usual encoding.</summary>
    static void SpeakUtf8()
    {
        if (!OperatingSystem.IsWindows())
            return;

        try
        {
            Console.OutputEncoding = new UTF8Encoding(false);
        }
        catch (IOException)
        {
            // The console accepts no other encoding; it shows what it can.
        }
    }

    static int WriteNotices(string program, string packages, string licences)
    {
        var missing = new Notices(packages, licences).Write(program);
        foreach (string line in missing)
            Console.Error.WriteLine($"{Notices.FileName} lacks {line}");
        // The notices file is written even if something is missing, so only the error lines and
        // this code tell that it is incomplete.
        return missing.Count > 0 ? Faults : Success;
    }

    static int Explain()
    {
        Console.Error.WriteLine(Usage);
        return WrongUse;
    }
}
