/*
 * Builds a small stage of camera, round ground and one figure, and has a repeating timer on the
 * figure switch its clip.
 */
using System.Numerics;
using Vorn;

namespace Orvel.Desktop;

/// <summary>A hero who stands, breaks into a run and stops again.</summary>
static class FighterScene
{
    public static void Build()
    {
        var eye = new Node("Camera") { LocalPosition = new Vector3(0, 1.9f, -5.4f) };
        eye.LookAt(new Vector3(0, 0.85f, 0));
        var camera = eye.Add<Camera>();
        camera.Fov = 30;
        camera.Background = Palette.Night;

        var ground = new ShapeBuilder { Color = Palette.Dusk };
        ground.Lathe([new(0, -0.2f), new(1.7f, -0.2f), new(1.6f, 0), new(0, 0)], 40);
        ground.Color = Palette.Clay;
        // The ring lies 0.002 above the ground's top, so that the two surfaces do not fight for
        // the same depth.
        ground.Lathe([new(1.35f, 0.002f), new(1.25f, 0.002f)], 40);
        var stand = new Node("Ground").Add<MeshRenderer>();
        stand.Mesh = ground.Build("ground");
        stand.Shared = new Material(Shader.Find("Scene/Toon"));

        ClipPlayer hero = Figure.Make(default);
        hero.Node.LocalEuler = new Vector3(0, 150, 0);
        // StandAndRun looks for the ClipPlayer on its own node, so it has to be added to the
        // hero's.
        hero.Node.Add<StandAndRun>();
    }
}

/// <summary>Changes between the two clips every few seconds.</summary>
sealed class StandAndRun : Component
{
    protected override void OnFirstStep()
    {
        ClipPlayer player = Node.Get<ClipPlayer>()!;
        bool runs = false;
        // The flag flips before it is read, so the first change is to the run.
        Every(2, 2, () => player.Blend((runs = !runs) ? "run" : "stand", 0.25f));
    }
}
