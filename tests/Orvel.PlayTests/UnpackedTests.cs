/*
 * Runs a copy of the program from a temporary folder, so that the content beside it can be missing
 * or made up. The constructor copies the program, a test adds the files it needs, and Run returns
 * the exit code for the test to judge, because some of these runs are meant to fail.
 */
using System.Diagnostics;

namespace Orvel.PlayTests;

/// <summary>The program with other content than the sample game: none, or one with other languages.</summary>
public sealed class UnpackedTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("unpacked-").FullName;

    public UnpackedTests()
    {
        // Only the files at the top are copied; folders beside them stay behind.
        foreach (string part in Directory.GetFiles(Showcase.Folder))
            File.Copy(part, Path.Combine(folder, Path.GetFileName(part)));
    }

    public void Dispose() => Directory.Delete(folder, true);

    [Theory]
    [InlineData("Orvel.slnx", "dotnet run -c Release --project tools/Orvel.Pack -- content build/content")]
    [InlineData("NOTICES.txt", "Please install it again.")]
    public void Without_its_content_the_program_says_how_to_get_it(string beside, string advice)
    {
        // The file is empty: its name alone decides whether the advice is to pack the content or
        // to install again.
        File.WriteAllText(Path.Combine(folder, beside), "");
        (int code, string said) = Run("--data", folder, "--lang", "de");
        Assert.Equal(1, code);
        Assert.Contains(advice, said);
    }

    [Fact]
    public void The_program_takes_each_language_that_is_packed_and_names_them_when_asked_for_another()
    {
        string texts = Path.Combine(folder, "content/Bundles/android/conf");
        Directory.CreateDirectory(texts);
        File.WriteAllText(Path.Combine(folder, "content/install.json"), "{}");
        // The table without a suffix counts as zh, as the list of languages below shows.
        File.WriteAllText(Path.Combine(texts, "conl.bytes"), "");
        File.WriteAllText(Path.Combine(texts, "conl_pt-br.bytes"), "");

        // "pt-BR" finds the table "pt-br", so case does not matter.
        Assert.Equal(0, Run("--lang", "pt-BR", "--scene", "list").Code);
        (int code, string said) = Run("--lang", "en", "--scene", "list");
        Assert.Equal(2, code);
        Assert.Contains("not understood: --lang en", said);
        Assert.Contains("zh, pt-br", said);
    }

    (int Code, string Said) Run(params string[] arguments)
    {
        var order = new ProcessStartInfo("dotnet", [$"{folder}/Orvel.Showcase.dll", .. arguments])
        {
            RedirectStandardError = true,
        };
        return OtherProgram.Run(order, TimeSpan.FromMinutes(2));
    }
}
