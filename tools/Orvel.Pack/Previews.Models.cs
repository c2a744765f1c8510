using System.IO.Compression;

namespace Orvel.Packing;

// Fighters, their clips, and stages.
sealed partial class Previews
{
    const float FacingRight = 90;
    const float FacingCamera = 180;

    /// <summary>A page shows this many clips, each as a row of <see cref="Moments"/> poses.</summary>
    const int ClipsPerPage = 3;
    const int Moments = 9;

    /// <summary>Added to x in the name of a stage's picture, so that the name has no minus sign.</summary>
    const int NameOffset = 20;

    static readonly int[] placesAlongStage = [-12, 0, 11];

    /// <summary>Takes pictures of the models of a bundle, whether code or another program made them.</summary>
    void Models(string bundle)
    {
        using ZipArchive files = ZipFile.OpenRead(FileOf("player/" + bundle));
        foreach (ZipArchiveEntry tree in files.Entries.Where(file => file.Name.EndsWith(".node.json")))
        {
            string model = Plan.AssetOf(tree.Name);
            if ($"fighter-{model}".Contains(only) && Open("player/" + bundle).Load<PlayerModelInfo>(model) is { } info)
                FourSides(bundle, model, info.fRoleHeight);
        }
    }

    /// <summary>
    /// Takes a picture of a model from four sides. If code made the clips of its group, it stands in the first pose of
    /// those.
    /// </summary>
    void FourSides(string bundle, string model, float height) =>
        Take(
            "fighter-" + model,
            () =>
            {
                LookAt(new(0, height * 0.52f, 0), high: height * 1.35f, pitch: 12);
                ClipGroup? group = Array.Find(Gallery.Clips, clips => model.StartsWith(clips.Name));
                Motion? motion = group?.Motions().First();
                for (int i = 0; i < 4; i++)
                {
                    float x = (i - 1.5f) * height * 0.6f;
                    Node shown = Stand(bundle, model, new(x, 0, 0), FacingCamera - 35 + i * 70);
                    if (motion != null)
                        Freeze(shown, motion, 0);
                }
            }
        );

    /// <summary>
    /// Takes pictures of the clips of a group. Each clip is a row of poses. If a clip's own name is asked for, only such
    /// clips are shown.
    /// </summary>
    void Strips(ClipGroup group)
    {
        Fighter fighter = Array.Find(Gallery.Fighters, one => one.Plan == group.Plan) ?? Gallery.Fighters[0];
        string name = "clips-" + group.Name;
        Motion[] all = [.. group.Motions()];
        Motion[] named = name.Contains(only) ? [] : Array.FindAll(all, motion => motion.Name.Contains(only));
        foreach (var (page, shown) in (named.Length > 0 ? named : all).Chunk(ClipsPerPage).Index())
            Take($"{name}-{page + 1}", () => ClipPage(fighter, shown), always: named.Length > 0);
    }

    void ClipPage(Fighter fighter, Motion[] motions)
    {
        float height = fighter.Height;
        LookAt(new(0, height * 0.45f, 0), high: height * 4.6f, pitch: 16);
        foreach (var (row, motion) in motions.Index())
        {
            // The end of a loop is its start again, so it is skipped.
            int steps = motion.Loop ? Moments : Moments - 1;
            for (int i = 0; i < Moments; i++)
            {
                float x = (i - (Moments - 1) / 2f) * height * 0.9f - 0.2f;
                float y = (1 - row) * height * 1.5f;
                Freeze(Stand(fighter, new(x, y, 0), FacingRight), motion, motion.Frames * i / steps);
            }
        }
    }

    /// <summary>Takes pictures of a stage at three positions, with fighters in it.</summary>
    void Scenery(Stage stage)
    {
        foreach (int x in placesAlongStage)
            Take($"stage-{stage.Name}-{x + NameOffset}", () => SceneryAt(stage, x));
    }

    void SceneryAt(Stage stage, float x)
    {
        Node set = Node.Spawn(Open("scene/" + stage.Name).Load<Node>(stage.Name))!;
        var scheme = set.Below<SceneEnvironmentLightFogScheme>()!;
        Draw.Fog = new Fog
        {
            On = true,
            Color = scheme.clFog,
            Start = scheme.fFogDist1,
            End = scheme.fFogDist2,
        };
        if (stage.Name == LobbyHall.Stage.Name)
        {
            Stand(Flint.Model, new(0.9f, 0, 0), FacingCamera);
            LookAt(new(0, 1.35f, 0), high: 4.6f, pitch: 9, fov: 35, scheme.clFog);
            return;
        }

        Stand(Flint.Model, new(x, 0, 0), FacingRight);
        Stand(Flint.Model, new(x + 2.4f, 0, 1.5f), -FacingRight);
        BattleCamera(new(x, 0.9f, 0), scheme.clFog);
    }

    static void BattleCamera(Vector3 at, Color sky)
    {
        const float Distance = 32;
        var eye = new Node("Camera") { LocalEuler = new(23.2f, -2.69f, 0) };
        var camera = eye.Add<Camera>();
        camera.Fov = BattleFov;
        camera.Background = sky;
        eye.LocalPosition = at + new Vector3(0, 0.65f, 0) - eye.Forward * Distance;
    }

    Node Stand(Fighter fighter, Vector3 at, float face) => Stand(Plan.BundleOf(fighter), fighter.Model, at, face);

    Node Stand(string bundle, string model, Vector3 at, float face)
    {
        Node shown = Node.Spawn(Open("player/" + bundle).Load<Node>(model))!;
        shown.LocalPosition = at;
        shown.LocalEuler = new(0, face, 0);
        return shown;
    }

    /// <summary>Holds a model at one frame of a clip, and moves it half as far ahead as the clip would.</summary>
    void Freeze(Node model, Motion motion, int frame)
    {
        string group = motion.Name[..3];
        var clip = Open("player/playerclips" + group).Load<Clip>(motion.Name)!;
        var player = model.Get<ClipPlayer>() ?? model.Add<ClipPlayer>();
        player.AddClip(clip, clip.Name);
        player.Play(clip.Name);
        var state = player.Find(clip.Name)!;
        state.Speed = 0;
        state.Time = frame / Motion.Rate;
        model.LocalPosition += Vector3.Transform(new(0, 0, motion.TravelAt(frame) * 0.5f), model.Rotation);
    }
}
