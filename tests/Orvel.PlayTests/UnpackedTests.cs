using System.Diagnostics;

namespace Orvel.PlayTests;

/// <summary>The program without its content: in a repository where nobody has packed it yet, or published.</summary>
public sealed class UnpackedTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("unpacked-").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    [Theory]
    [InlineData("Orvel.slnx", "dotnet run -c Release --project tools/Orvel.Pack -- content build/content")]
    [InlineData("NOTICES.txt", "Please install it again.")]
    public void It_tells_how_to_get_the_content(string beside, string advice)
    {
        File.WriteAllText(Path.Combine(folder, beside), "");
        foreach (string part in Directory.GetFiles(Showcase.Folder))
            File.Copy(part, Path.Combine(folder, Path.GetFileName(part)));
        var order = new ProcessStartInfo("dotnet", [$"{folder}/Orvel.Showcase.dll", "--data", folder])
        {
            RedirectStandardError = true,
        };
        (int code, string said) = OtherProgram.Run(order, TimeSpan.FromMinutes(2));
        Assert.Equal(1, code);
        Assert.Contains(advice, said);
    }
}
