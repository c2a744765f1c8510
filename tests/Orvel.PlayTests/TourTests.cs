namespace Orvel.PlayTests;

/// <summary>The whole road in the real program: login, lobby, three stages, a defeat, and back after the server was away.</summary>
public class TourTests
{
    [Fact]
    public void The_main_road_can_be_played_from_the_login_to_the_lobby_and_again()
    {
        string folder = Directory.CreateTempSubdirectory("tour-pictures-").FullName;
        try
        {
            SmallSceneTests.Play("--tour", folder, "--size", "1280x720");
            Assert.True(File.Exists(Path.Combine(folder, "22-again.png")));
        }
        finally
        {
            Directory.Delete(folder, true);
        }
    }
}
