using Orvel.Desktop;
using Vorn;

namespace Orvel.Showcase;

/// <summary>Saves pictures of the window.</summary>
static class Shots
{
    /// <summary>Frames that are drawn before a picture is taken, since some things take a moment to appear.</summary>
    public const int Settling = 3;

    /// <summary>Saves a picture of each of these frames, then ends the game.</summary>
    public static void Plan(Game game, string file, int[] frames)
    {
        int saved = 0;
        game.Loop.FixedDelta = 1f / 60;
        game.Loop.AfterFrame = () =>
        {
            // Nobody sees the frames between the pictures.
            game.Window.Draws = frames[saved] - Clock.Frame <= Settling;
            if (Clock.Frame < frames[saved])
                return;

            Save(frames.Length == 1 ? file : Path.ChangeExtension(file, $"{frames[saved]:D4}.png"));
            saved++;
            if (saved == frames.Length)
                game.Loop.Stop();
        };
    }

    public static Texture Save(string file)
    {
        var picture = new Texture(Draw.PixelWidth, Draw.PixelHeight, new byte[Draw.PixelWidth * Draw.PixelHeight * 4]);
        Draw.Read(null, picture);
        Files.Write(file, picture.ToPng());
        Terminal.Write($"saved {Path.GetFullPath(file)}");
        return picture;
    }
}
