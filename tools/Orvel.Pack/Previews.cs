using Vorn.Desktop;

namespace Orvel.Packing;

/// <summary>Takes pictures of what was made, as the game would draw it.</summary>
sealed partial class Previews : IDisposable
{
    const float BattleFov = 13.5f;

    /// <summary>Frames to draw before a picture is taken, since layouts and poses take a moment.</summary>
    const int SettlingFrames = 3;

    readonly Dictionary<string, Bundle> bundles = [];
    readonly DesktopPlatform window;
    readonly Engine engine;
    readonly string folder;

    /// <summary>What the name of a picture must contain; empty for all.</summary>
    readonly string only;

    int taken;

    /// <summary>Takes all pictures whose names contain <paramref name="only"/>, and returns how many.</summary>
    public static int Write(string content, string folder, string only)
    {
        using var previews = new Previews(content, folder, only);
        foreach (string bundle in BundlesIn("player"))
            previews.Models(bundle);
        foreach (var group in Gallery.Clips)
            previews.Strips(group);
        foreach (var stage in Gallery.Stages)
            previews.Scenery(stage);
        previews.Sheets();
        foreach (string bundle in BundlesIn("ui"))
            previews.Screens(bundle);
        return previews.taken;
    }

    Previews(string content, string folder, string only)
    {
        this.folder = Path.GetFullPath(folder);
        this.only = only;
        window = new DesktopPlatform(
            new WindowOptions
            {
                Width = 1600,
                Height = 900,
                Samples = 4,
                Sound = false,
                Hidden = true,
            }
        );
        engine = new Engine(
            new EngineOptions
            {
                AppName = "Orvel",
                Content = content,
                Platform = window,
                Components = [typeof(Client).Assembly],
                Layers = GameEngine.LayerNames,
            }
        );
        Directory.CreateDirectory(folder);
    }

    static IEnumerable<string> BundlesIn(string folder) =>
        Places
            .Files(Path.Combine(Files.Content, Plan.Bundles, folder))
            .Select(file => Path.GetFileNameWithoutExtension(file));

    static string FileOf(string bundle) => Path.Combine(Files.Content, Plan.Bundles, bundle + ".bytes");

    Bundle Open(string name)
    {
        if (bundles.TryGetValue(name, out var known))
            return known;

        byte[] file = File.ReadAllBytes(FileOf(name));
        return bundles[name] = Bundle.Open(file, name)!;
    }

    /// <summary>Adds a camera that looks down at a point.</summary>
    /// <param name="at">The middle of the picture.</param>
    /// <param name="high">Metres that the picture shows from top to bottom.</param>
    /// <param name="pitch">Degrees below the horizon.</param>
    /// <param name="fov">The angle of view.</param>
    /// <param name="sky">The background.</param>
    static void LookAt(Vector3 at, float high, float pitch, float fov = BattleFov, Color? sky = null)
    {
        var eye = new Node("Camera");
        var camera = eye.Add<Camera>();
        camera.Fov = fov;
        camera.Background = sky ?? Palette.Dusk;
        eye.LocalEuler = new(pitch, 0, 0);
        float distance = high / 2 / MathF.Tan(fov / 2 * Num.DegToRad);
        eye.LocalPosition = at - eye.Forward * distance;
    }

    /// <summary>
    /// Builds a scene and saves its picture, if the name is asked for or <paramref name="always"/> is set.
    /// </summary>
    void Take(string name, Action build, bool always = false)
    {
        if (!always && !name.Contains(only))
            return;

        Scenes.Define(name, build);
        Scenes.Load(name);
        for (int i = 0; i < SettlingFrames; i++)
        {
            engine.Step(1 / 60f);
            window.Show(0);
        }
        var picture = new Texture(Draw.PixelWidth, Draw.PixelHeight, new byte[Draw.PixelWidth * Draw.PixelHeight * 4]);
        Draw.Read(null, picture);
        Save(name, picture);
    }

    void Save(string name, Texture picture)
    {
        Files.Write(Path.Combine(folder, name + ".png"), picture.ToPng());
        taken++;
    }

    public void Dispose()
    {
        engine.Dispose();
        window.Dispose();
    }
}
