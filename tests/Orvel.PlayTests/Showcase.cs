using System.Diagnostics;

namespace Orvel.PlayTests;

/// <summary>The program that plays the tour and the small scenes, built as this project was.</summary>
static class Showcase
{
    static readonly string root = Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "../../../../.."));

    /// <summary>The packer's output. Its first use packs the sample game, which the program plays.</summary>
    static readonly Lazy<string> packed = new(() => Run("Orvel.Pack", Sources, Target));

    /// <summary>The sources of the sample game.</summary>
    public static string Sources => Path.Combine(root, "content");

    static string Target => Path.Combine(root, "build/content");

    /// <summary>The packed sample game.</summary>
    public static string Content
    {
        get
        {
            _ = packed.Value;
            return Target;
        }
    }

    public static string Folder => FolderOf("Orvel.Showcase");

    /// <summary>Runs the program to its end, and returns its output.</summary>
    public static string Play(params string[] arguments)
    {
        _ = packed.Value;
        return Run("Orvel.Showcase", arguments);
    }

    /// <summary>
    /// Runs a line of the shell, in which "$@" stands for the program with its arguments, and returns the output.
    /// </summary>
    public static string PlayInShell(string line, params string[] arguments)
    {
        _ = packed.Value;
        return Run(
            new ProcessStartInfo("sh", ["-c", line, "sh", "dotnet", $"{Folder}Orvel.Showcase.dll", .. arguments])
        );
    }

    /// <summary>Runs the packer to its end, and returns its output.</summary>
    public static string Pack(params string[] arguments) => Run("Orvel.Pack", arguments);

    static string Run(string tool, params string[] arguments) =>
        Run(new ProcessStartInfo("dotnet", [$"{FolderOf(tool)}{tool}.dll", .. arguments]));

    static string Run(ProcessStartInfo order)
    {
        order.RedirectStandardError = true;
        (int code, string said) = OtherProgram.Run(order, TimeSpan.FromHours(1));
        Assert.True(code == 0, said);
        return said;
    }

    static string FolderOf(string tool) =>
        AppContext.BaseDirectory.Replace(Path.Combine("tests", "Orvel.PlayTests"), Path.Combine("tools", tool));
}
