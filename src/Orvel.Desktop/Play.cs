/*
 * Runs one session from the parsed options and turns its outcome into an exit code: 2 for an
 * unknown scene, 1 for a tour with a fault, otherwise 0. Run builds the window, the engine on it
 * and, if the game itself is played without a gate, the offline server; they are disposed of in
 * reverse order. Pictures and tours act through the loop's AfterFrame, and loop.Run blocks until
 * the loop ends.
 */
using Vorn;
using Vorn.Desktop;

namespace Orvel.Desktop;

/// <summary>Puts the parts together: window, engine, first scene.</summary>
static class Play
{
    /// <summary>Frames that are drawn before a picture is taken, so that all of it has come together.</summary>
    const int Settling = 3;

    public static int Run(PlayOptions options)
    {
        if (options.Scene == "list")
        {
            foreach (string name in SmallScenes.All.Keys) Console.WriteLine(name);
            return 0;
        }
        if (options.Scene != "" && !SmallScenes.All.ContainsKey(options.Scene))
        {
            Console.Error.WriteLine($"no scene {options.Scene}; there are {string.Join(", ", SmallScenes.All.Keys)}");
            return 2;
        }

        bool shot = options.Shot != "" || options.Tour != "", game = options.Scene == "";
        using var window = new DesktopPlatform(new WindowOptions
        {
            Title = "窑火 Kilnfire", Width = options.Width, Height = options.Height, Samples = shot ? 4 : -1, Sound = !shot,
        });
        using var engine = new Engine(new EngineOptions
        {
            AppName = "Orvel", Platform = window, FirstScene = game ? "Start" : options.Scene,
            Data = options.Tour == "" ? "" : Directory.CreateTempSubdirectory("tour-").FullName,       // a player who never was here
            Layers = ["GUI", "Offscreen", "Ground", "ViewBlocker", "Player", "PlayerBG"], Components = [typeof(Client).Assembly, typeof(Play).Assembly],
        });
        foreach ((string name, Action build) in SmallScenes.All) Scenes.Define(name, build);
        using HomeServer? server = game && options.Gate == "" ? new HomeServer() : null;
        Report.Sink = new Complaints(Report.Sink);
        Scenes.Loaded += _ => LogMgr.nLogOutType = LogMgr.LOGTARG_CONSOLE;      // the client turns its output off when it starts
        if (game) ClientSettings.sGateURL = server?.GateUrl ?? options.Gate;
        if (server != null) InstallSettings.Set("cdn_url", server.ApiUrl);

        var loop = new Loop(engine, window);
        if (options.Shot != "")
        {
            loop.FixedDelta = 1f / 60;
            int saved = 0;
            // The frame numbers must ascend, because only the one at index saved is compared. With
            // 10 and 60 on a virtual screen, drawing goes on at frame 7 (10 - 7 = 3), then pauses
            // after the first picture until frame 57.
            loop.AfterFrame = () =>
            {
                // Nobody sees the frames between the pictures, and a virtual screen takes long to draw them.
                window.Draws = !window.IsVirtual || options.Frames[saved] - Clock.Frame <= Settling;
                if (Clock.Frame < options.Frames[saved]) return;
                // With several frames the number goes before the extension, so out.png at frame 60
                // becomes out.0060.png.
                Save(options.Frames.Length == 1 ? options.Shot : Path.ChangeExtension(options.Shot, $"{options.Frames[saved]:D4}.png"));
                if (++saved == options.Frames.Length) loop.Stop();
            };
        }
        Tour? tour = options.Tour == "" ? null : new Tour(options.Tour, window, () => server?.Restart());
        if (tour != null)
        {
            loop.FixedDelta = 1f / 60;
            // This replaces the hook set for pictures, so if both were asked for, only the tour
            // runs.
            loop.AfterFrame = () => { if (tour.Go()) loop.Stop(); };
        }
        loop.Run();
        // The condition matters: a tour's data folder is the temporary one made above, but in
        // other sessions this folder holds the player's saves.
        if (tour != null) Directory.Delete(Files.Data, true);
        return tour is { Fault.Length: > 0 } ? 1 : 0;
    }

    public static Texture Save(string file)
    {
        var picture = new Texture(Draw.PixelWidth, Draw.PixelHeight, new byte[Draw.PixelWidth * Draw.PixelHeight * 4]);
        Draw.Read(null, picture);
        Files.Write(file, picture.ToPng());
        Console.WriteLine($"saved {Path.GetFullPath(file)}");
        return picture;
    }
}
