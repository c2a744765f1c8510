/*
 * Builds one picture from three layers: a canvas with discs and the hero's name, a stage with
 * ground and hero, and a canvas with a line of speech and a button. The layers are stacked by
 * their order numbers. Ground and hero hang under the stage node, because its DrawGroup holds the
 * order that puts them between the canvases.
 */
using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>
/// A hero who stands, breaks into a run and stops again, between a panel behind and a panel before him.
/// </summary>
static class FighterScene
{
    const int Behind = 0;
    const int Figures = 10;
    const int Before = 20;

    public static void Build()
    {
        // Eye and target share x = -0.72, so the hero at x = 0 stands right of the middle and
        // leaves the left side to the name.
        var eye = new Node("Camera") { LocalPosition = new Vector3(-0.72f, 1.75f, -5.6f) };
        eye.LookAt(new Vector3(-0.72f, 0.88f, 0));
        var camera = eye.Add<Camera>();
        camera.Fov = 28;
        camera.Background = Palette.Night;

        Node back = Ui.Canvas(camera, Behind);
        // Read as left, top and size, both discs have their centre at (1255, 490): 815 + 440 = 935
        // + 320.
        Ui.Disc(back, 815, 50, 880, Palette.Ember, Palette.Flame);
        Ui.Disc(back, 935, 170, 640, Palette.Flame, Palette.Bone with { A = 0 });
        Ui.Panel(back, 90, 270, 1740, 440, Palette.Ink with { A = 0.86f }, Palette.Paper with { A = 0.6f });
        Ui.Text(back, 150, 300, 700, 250, "阿燧", 200, Palette.Paper);
        Ui.Text(back, 158, 560, 600, 80, "Flint · <color=#F2793A>拳</color>", 52, Palette.Paper);

        var stage = new Node("Stage");
        stage.Add<DrawGroup>().Order = Figures;
        var ground = new ShapeBuilder { Color = Palette.Dusk };
        ground.Lathe([new(0, -0.16f), new(1.25f, -0.16f), new(1.2f, 0), new(0, 0)], 48);
        ground.Color = Palette.PaleClay;
        // The ring lies 0.002 above the ground's top, so that the two faces don't flicker at the
        // same depth.
        ground.Lathe([new(1.1f, 0.002f), new(1.04f, 0.002f)], 48);
        var stand = new Node("Ground", stage).Add<MeshRenderer>();
        stand.Mesh = ground.Build("ground");
        stand.Shared = new Material(Shader.Find("Scene/Toon"));
        ClipPlayer hero = Figure.Make(default);
        hero.Node.MoveUnder(stage, false);
        hero.Node.LocalEuler = new Vector3(0, 148, 0);
        hero.Node.Add<StandAndRun>();

        Node front = Ui.Canvas(camera, Before);
        Ui.Panel(front, 90, 880, 1740, 150, Palette.DeepGlaze with { A = 0.94f }, Palette.Paper with { A = 0.6f });
        Ui.Text(
            front,
            150,
            880,
            900,
            150,
            "“火不等人。” <color=#FFC65A>Fire waits for nobody.</color>",
            36,
            Palette.Paper
        );
        Ui.Panel(front, 1490, 902, 290, 106, Palette.Ember, Palette.Bone);
        Ui.Text(front, 1490, 902, 290, 106, "选用", 46, Palette.Ink, Align.Center);
    }
}
