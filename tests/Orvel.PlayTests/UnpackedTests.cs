using System.Diagnostics;

namespace Orvel.PlayTests;

/// <summary>The program where nobody has packed the content yet.</summary>
public sealed class UnpackedTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("unpacked-").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    [Fact]
    public void It_tells_how_to_pack_the_content()
    {
        foreach (string part in Directory.GetFiles(Showcase.Folder))
            File.Copy(part, Path.Combine(folder, Path.GetFileName(part)));
        var order = new ProcessStartInfo("dotnet", [$"{folder}/Orvel.Showcase.dll", "--data", folder])
        {
            RedirectStandardError = true,
        };
        (int code, string said) = OtherProgram.Run(order, TimeSpan.FromMinutes(2));
        Assert.Equal(1, code);
        Assert.Contains("dotnet run -c Release --project tools/Orvel.Pack -- content build/content", said);
    }
}
