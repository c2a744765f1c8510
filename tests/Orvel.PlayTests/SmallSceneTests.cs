/*
 * Asks the program for the names of its scenes, then runs it once for each and checks its output
 * and the picture it saved.
 */
namespace Orvel.PlayTests;

/// <summary>The program itself opens each small scene, as "./play --scene NAME" does.</summary>
public class SmallSceneTests
{
    [Fact]
    public void Every_small_scene_opens_without_a_complaint_and_shows_something()
    {
        string[] names = Showcase
            .Play("--scene", "list")
            .Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        Assert.NotEmpty(names);
        string file = Path.Combine(Path.GetTempPath(), $"scene-{Environment.ProcessId}.png");
        foreach (string name in names)
        {
            string said = Showcase.Play("--scene", name, "--shot", file, "--frames", "20", "--size", "640x360");
            // Showcase.Play has already failed on a bad exit code; this finds complaints in runs
            // that ended well.
            Assert.False(said.Contains("error:") || said.Contains("warning:"), $"{name}: {said}");
            Texture picture = Texture.Read(File.ReadAllBytes(file), name)!;
            // The four bytes of a pixel make one number, so the set counts different colours, and
            // an empty or flat picture fails.
            var colors = new HashSet<int>();
            for (int i = 0; i < picture.Width * picture.Height; i++)
                colors.Add(BitConverter.ToInt32(picture.Pixels!, i * 4));
            Assert.True(colors.Count > 200, $"{name} shows {colors.Count} colours");
            File.Delete(file);
        }
    }
}
