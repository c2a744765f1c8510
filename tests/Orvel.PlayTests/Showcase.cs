using System.Diagnostics;

namespace Orvel.PlayTests;

/// <summary>The program that plays the tour and the small scenes, built as this project was.</summary>
static class Showcase
{
    /// <summary>What the packer says of the sample game, which the program plays.</summary>
    static readonly Lazy<string> packed = new(Pack);

    public static string Folder => FolderOf("Orvel.Showcase");

    /// <summary>Returns what it has said.</summary>
    public static string Play(params string[] arguments)
    {
        _ = packed.Value;
        return Run("Orvel.Showcase", arguments);
    }

    /// <summary>The same with its output redirected in the shell's words.</summary>
    public static void PlayRedirected(string redirection, params string[] arguments)
    {
        _ = packed.Value;
        string program = $"{Folder}Orvel.Showcase.dll";
        Run(new ProcessStartInfo("sh", ["-c", $"exec dotnet \"$@\" {redirection}", "sh", program, .. arguments]));
    }

    static string Pack()
    {
        string root = Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "../../../../.."));
        return Run("Orvel.Pack", Path.Combine(root, "content"), Path.Combine(root, "build/content"));
    }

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
