/*
 * Runs the packer with "--preview" and checks which pictures it leaves and what it says. One test
 * adds a sheet to the sample game and so works on a copy; the other reads the shared sources and
 * writes only its pictures to the temporary folder.
 */
namespace Orvel.PlayTests;

/// <summary>The pictures that the packer takes of what it has made.</summary>
public sealed class PreviewTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("previews-").FullName;

    string Sources => Path.Combine(folder, "content");
    string Pictures => Path.Combine(folder, "pictures");

    public void Dispose() => Directory.Delete(folder, true);

    /// <summary>The sheet is one that somebody has drawn; code makes others.</summary>
    [Fact]
    public void A_drawn_sheet_gets_no_picture_and_the_packer_says_why_there_is_none()
    {
        Copy(Showcase.Sources, Sources);
        // Reading Showcase.Content packs the sample game first if this run has not done so yet.
        Copy(Showcase.Content, Path.Combine(folder, "packed"));
        string sheet = Path.Combine(Sources, "atlas/atlasmask");
        Directory.CreateDirectory(sheet);
        File.WriteAllBytes(Path.Combine(sheet, "faces.png"), new Texture(1, 1, new byte[4]).ToPng());
        File.WriteAllText(
            Path.Combine(sheet, "Mask.atlas.json"),
            """{ "texture": "#faces", "sprites": { "fc2040": { "rect": [0, 0, 1, 1] } } }"""
        );

        Assert.Contains("only if code makes them", Preview("sheet-atlasmask"));
        Assert.DoesNotContain("only if code makes them", Preview("sheet-atlas"));
        // "sheet-atlas" is only the beginning of this name, so a part of a name is enough to
        // choose a picture.
        Assert.Contains("sheet-atlasitem.png", Directory.GetFiles(Pictures).Select(Path.GetFileName));
    }

    [Theory]
    [InlineData("clips-201-1")]
    [InlineData("screen-uibag-UIBag")]
    public void A_picture_is_taken_by_its_whole_name(string name)
    {
        Showcase.Pack("--preview", Pictures, "--only", name, Showcase.Sources, Showcase.Content);
        // The list must hold this one picture, so a whole name does not bring along others that
        // contain it.
        Assert.Equal([name + ".png"], Directory.GetFiles(Pictures).Select(Path.GetFileName));
    }

    string Preview(string only) =>
        Showcase.Pack("--preview", Pictures, "--only", only, Sources, Path.Combine(folder, "packed"));

    static void Copy(string from, string to)
    {
        foreach (string file in Directory.GetFiles(from, "*", SearchOption.AllDirectories))
        {
            string copy = Path.Combine(to, Path.GetRelativePath(from, file));
            // Only files are listed, so their folders have to be made before File.Copy can write
            // there.
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }
}
