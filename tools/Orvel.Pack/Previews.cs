using Vorn.Desktop;

namespace Orvel.Packing;

/// <summary>Takes pictures of what was made, as the game would draw it.</summary>
sealed class Previews : IDisposable
{
    readonly DesktopPlatform window;
    readonly Engine engine;
    readonly string folder;
    readonly string only;

    public static void Write(string content, string folder, string only)
    {
        using var previews = new Previews(content, folder, only);
        foreach (var fighter in Gallery.Fighters)
            previews.Turn(fighter);
        foreach (var group in Gallery.Clips)
            previews.Strips(group);
        foreach (var stage in Gallery.Stages)
            previews.Look(stage);
        previews.Sheets();
        foreach (string file in Directory.GetFiles(Path.Combine(Files.Content, "Bundles/android/ui")))
            previews.Screens(Path.GetFileNameWithoutExtension(file));
    }

    /// <summary>The screens of a bundle by themselves, with all that they hide at first.</summary>
    void Screens(string name)
    {
        if (!("screen-" + name).Contains(only))
            return;

        UIResLoader.CreateInstance();
        var templates = new List<Node>();
        Open("ui/" + name).LoadAll(templates);
        foreach (var template in templates)
            Take(
                $"screen-{name}-{template.Name}",
                () =>
                {
                    var eye = new Node("Camera").Add<Camera>()!;
                    eye.Background = Color.Lerp(Palette.Night, Palette.Dusk, 0.5f);
                    eye.Ortho = true;
                    eye.OrthoSize = 5;
                    var canvas = new Node("Canvas") { Active = false };
                    canvas.Add<CanvasFit>();
                    canvas.Add<Canvas>()!.Camera = eye;
                    canvas.Active = true;
                    Show(Node.Spawn(template, canvas)!);
                },
                true
            );
    }

    static void Show(Node node)
    {
        if (node.Name is "OK" or "Picture" or "Black" or "Splash")
            return;

        node.Active = true;
        for (int i = 0; i < node.ChildCount; i++)
            Show(node.Child(i));
    }

    /// <summary>The sheets as they are, on a middle tone.</summary>
    void Sheets()
    {
        foreach (string file in Directory.GetFiles(Path.Combine(Files.Content, "Bundles/android/atlas")))
        {
            string name = "sheet-" + Path.GetFileNameWithoutExtension(file);
            if (!name.Contains(only))
                continue;

            var sheet = Open("atlas/" + Path.GetFileNameWithoutExtension(file)).Load<Texture>("sheet")!;
            var flat = (byte[])sheet.Pixels!.Clone();
            for (int i = 0; i < flat.Length; i += 4)
            {
                for (int c = 0; c < 3; c++)
                    flat[i + c] = (byte)(flat[i + c] * flat[i + 3] / 255 + 110 * (255 - flat[i + 3]) / 255);
                flat[i + 3] = 255;
            }
            Files.Write(Path.Combine(folder, name + ".png"), new Texture(sheet.Width, sheet.Height, flat).ToPng());
        }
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

    /// <summary>A fighter from four sides.</summary>
    void Turn(Fighter fighter)
    {
        Take(
            "fighter-" + fighter.Model,
            () =>
            {
                Look(new(0, fighter.Height * 0.52f, 0), fighter.Height * 1.35f, 12, 0);
                var motion = Gallery.Clips.FirstOrDefault(g => fighter.Model.StartsWith(g.Name))?.Motions().First();
                for (int i = 0; i < 4; i++)
                {
                    var model = Stand(fighter, new((i - 1.5f) * fighter.Height * 0.6f, 0, 0), 180 - 35 + i * 70);
                    if (motion != null)
                        Play(model, fighter, motion, 0);
                }
            }
        );
    }

    /// <summary>Clips as rows of moments, seen as in a fight.</summary>
    void Strips(ClipGroup group)
    {
        const int columns = 9,
            rows = 3;
        var fighter = Array.Find(Gallery.Fighters, f => f.Plan == group.Plan) ?? Gallery.Fighters[0];
        var motions = group
            .Motions()
            .Where(m => m.Name.Contains(only) || only == "" || $"clips-{group.Name}".Contains(only))
            .ToArray();
        for (int page = 0; page * rows < motions.Length; page++)
        {
            var shown = motions[(page * rows)..Math.Min(motions.Length, (page + 1) * rows)];
            Take(
                $"clips-{group.Name}-{page + 1}",
                () =>
                {
                    float step = fighter.Height;
                    Look(new(0, fighter.Height * 0.45f, 0), step * 4.6f, 16, 0);
                    for (int row = 0; row < shown.Length; row++)
                    for (int i = 0; i < columns; i++)
                    {
                        var motion = shown[row];
                        int frame = motion.Loop ? motion.Frames * i / columns : motion.Frames * i / (columns - 1);
                        Play(
                            Stand(
                                fighter,
                                new((i - (columns - 1) / 2f) * step * 0.9f - 0.2f, (1 - row) * step * 1.5f, 0),
                                90
                            ),
                            fighter,
                            motion,
                            frame
                        );
                    }
                },
                true
            );
        }
    }

    /// <summary>A stage as the camera of a fight sees it, at three places, with a fighter in it.</summary>
    void Look(Stage stage)
    {
        foreach (float x in (float[])[-12, 0, 11])
            Take(
                $"stage-{stage.Name}-{(int)x + 20}",
                () =>
                {
                    var set = Open("scene/" + stage.Name);
                    var scheme = Node.Spawn(set.Load<Node>(stage.Name))!.Below<SceneEnvironmentLightFogScheme>()!;
                    Draw.Fog = new Fog
                    {
                        On = true,
                        Color = scheme.clFog,
                        Start = scheme.fFogDist1,
                        End = scheme.fFogDist2,
                    };
                    if (stage.Name == "lobbyhall")
                    {
                        Stand(Flint.Model, new(0.9f, 0, 0), 180);
                        Look(new(0, 1.35f, 0), 4.6f, 9, 0, 35, scheme.clFog);
                        return;
                    }
                    Stand(Flint.Model, new(x, 0, 0), 90);
                    Stand(Flint.Model, new(x + 2.4f, 0, 1.5f), -90);
                    FightCamera(new(x, 0.9f, 0), scheme.clFog);
                }
            );
    }

    static void FightCamera(Vector3 at, Color sky)
    {
        var eye = new Node("Camera") { LocalEuler = new(23.2f, -2.69f, 0) };
        var camera = eye.Add<Camera>()!;
        camera.Fov = 13.5f;
        camera.Background = sky;
        eye.LocalPosition = at + new Vector3(0, 0.65f, 0) - eye.Forward * 32;
    }

    void Play(Node model, Fighter fighter, Motion motion, int frame)
    {
        string group = motion.Name[..3];
        var clip = Open("player/playerclips" + group).Load<Clip>(motion.Name)!;
        var player = model.Get<ClipPlayer>() ?? model.Add<ClipPlayer>()!;
        player.AddClip(clip, clip.Name);
        player.Play(clip.Name);
        var state = player.Find(clip.Name)!;
        state.Speed = 0;
        state.Time = frame / Motion.Rate;
        model.LocalPosition += Vector3.Transform(new(0, 0, motion.TravelAt(frame) * 0.5f), model.Rotation);
    }

    Node Stand(Fighter fighter, Vector3 at, float face)
    {
        var bundle = Open("player/" + Plan.BundleOf(fighter));
        var model = Node.Spawn(bundle.Load<Node>(fighter.Model))!;
        model.LocalPosition = at;
        model.LocalEuler = new(0, face, 0);
        return model;
    }

    readonly Dictionary<string, Bundle> bundles = [];

    Bundle Open(string name)
    {
        if (bundles.TryGetValue(name, out var known))
            return known;

        return bundles[name] = Bundle.Open(
            File.ReadAllBytes(Path.Combine(Files.Content, "Bundles/android", name + ".bytes")),
            name
        )!;
    }

    /// <param name="high">Metres that the picture shows from top to bottom.</param>
    static void Look(Vector3 at, float high, float pitch, float yaw, float fov = 13.5f, Color? sky = null)
    {
        var eye = new Node("Camera");
        var camera = eye.Add<Camera>()!;
        camera.Fov = fov;
        camera.Background = sky ?? Palette.Dusk;
        eye.LocalEuler = new(pitch, yaw, 0);
        eye.LocalPosition = at - eye.Forward * (high / 2 / MathF.Tan(camera.Fov / 2 * Num.DegToRad));
    }

    void Take(string name, Action build, bool always = false)
    {
        if (!always && !name.Contains(only))
            return;

        Scenes.Define(name, build);
        Scenes.Load(name);
        for (int i = 0; i < 3; i++)
        {
            engine.Step(1 / 60f);
            window.Show(0);
        }
        var picture = new Texture(Draw.PixelWidth, Draw.PixelHeight, new byte[Draw.PixelWidth * Draw.PixelHeight * 4]);
        Draw.Read(null, picture);
        Files.Write(Path.Combine(folder, name + ".png"), picture.ToPng());
    }

    public void Dispose()
    {
        engine.Dispose();
        window.Dispose();
    }
}
