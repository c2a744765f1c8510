/*
 * Plays the whole tour in one run, with its pictures in a temporary folder that is removed even if
 * the run fails; Showcase.Play itself checks the exit code.
 */
namespace Orvel.PlayTests;

/// <summary>Every leg of the tour, in the real program.</summary>
public class TourTests
{
    [Fact]
    public void Every_leg_of_the_tour_can_be_played()
    {
        string folder = Directory.CreateTempSubdirectory("tour-pictures-").FullName;
        try
        {
            string said = Showcase.Play("Flag=1", "--tour", folder, "--size", "1280x720");
            Assert.Contains("The leg road is done.", said);
        }
        finally
        {
            Directory.Delete(folder, true);
        }
    }
}
