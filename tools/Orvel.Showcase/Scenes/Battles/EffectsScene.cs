/*
 * Shows the effects listed in the base bundle's index on a grid of six columns, with a caption
 * below each. Build hands the bundle to EffectResourceMgr first, because the filter on the names
 * already asks that manager for prefabs. Each name that passes gets a node with an Encore, which
 * spawns the effect at its first step and keeps replaying it.
 */
using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>The effects of the game side by side, again and again.</summary>
static class EffectsScene
{
    const int Columns = 6;
    const float Wide = 2.5f;
    const float Deep = 3.6f;

    public static void Build()
    {
        Bundle shared = BundleUtils.BundleFromFile("effect/effbase.bytes", false)!;
        EffectResourceMgr.Instance.LoadBaseBundle(shared);
        var eye = new Node("Camera") { LocalPosition = new Vector3(0, 13.5f, -24) };
        eye.LookAt(new Vector3(0, 0.2f, 0.5f));
        var camera = eye.Add<Camera>();
        camera.Fov = 21;
        camera.Background = Palette.Night;
        camera.IsMain = true;
        // Sunk by half the thickness of the box, so that the top of the floor lies at height 0,
        // where the places are.
        var floor = new Node("Floor") { LocalPosition = new Vector3(0, -0.1f, 0) };
        var shape = new ShapeBuilder { Color = Palette.Dusk };
        shape.Box(new Vector3(60, 0.2f, 60), 0);
        var look = floor.Add<MeshRenderer>();
        look.Mesh = shape.Build("floor");
        look.Shared = new Material(Shader.Find("Scene/Toon"));
        floor.Layer = Layers.Number("Ground");
        floor.Add<BoxSolid>().Size = new Vector3(60, 0.2f, 60);

        // Omitted are effects of the interface, which need a canvas, and those of a character's surface, which need a
        // body.
        string[] names =
        [
            .. shared
                .Load<TextAsset>("index")!
                .Text.Split('\n')
                .Select(line => line.Split('\t'))
                .Where(line => line.Length == 3)
                .Select(line => line[0])
                .Where(name =>
                    !name.StartsWith("ui/", StringComparison.Ordinal)
                    && EffectResourceMgr.Instance.GetEffectPrefab(name, true)?.Get<EfPlayerModelMtrlEff>() == null
                ),
        ];
        Node screen = Ui.Canvas(camera, 10);
        for (int i = 0; i < names.Length; i++)
        {
            // Rounds up, so that a last row which is only partly filled counts too: 13 names give
            // (13 + 5) / 6 = 3 rows.
            int rows = (names.Length + Columns - 1) / Columns;
            // Centers the grid on the origin. Columns run from x = -6.25 to 6.25; with three rows,
            // z runs from 3.6 down to -3.6, so the first names stand farthest from the camera.
            var place = new Node(names[i])
            {
                LocalPosition = new Vector3(
                    (i % Columns - (Columns - 1) / 2f) * Wide,
                    0,
                    ((rows - 1) / 2f - i / Columns) * Deep
                ),
            };
            Vector3 at = camera.ToView(place.Position - new Vector3(0, 0, 0.9f));
            // Scales the view's point to 1920 by 1080, turns y over, and takes off half of the 300
            // by 32 box to center the caption there. The name needs a slash, as only the part
            // behind it is shown.
            Ui.Text(
                screen,
                at.X * 1920 - 150,
                1080 - at.Y * 1080 - 16,
                300,
                32,
                names[i].Split('/')[1],
                24,
                Palette.Paper,
                Align.Center
            );
            place.Add<Encore>().name = names[i];
        }
    }
}
