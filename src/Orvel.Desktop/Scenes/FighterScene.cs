using System.Numerics;
using Vorn;

namespace Orvel.Desktop;

/// <summary>A figure of plain solids.</summary>
static class FighterScene
{
    public static void Build()
    {
        var eye = new Node("Camera") { LocalPosition = new Vector3(0, 1.6f, -5) };
        eye.LookAt(new Vector3(0, 0.9f, 0));
        var camera = eye.Add<Camera>();
        camera.Fov = 30;
        camera.Background = new Color(0.14f, 0.19f, 0.31f);

        var b = new ShapeBuilder { Color = new Color(0.77f, 0.39f, 0.24f) };
        b.Lathe([new(0, 0), new(0.2f, 0.01f), new(0.34f, 0.35f), new(0.3f, 0.6f), new(0.16f, 0.75f), new(0.2f, 0.85f), new(0, 0.85f)], 20);
        b.Color = new Color(0.25f, 0.72f, 0.66f);
        b.At = Matrix4x4.CreateTranslation(0.9f, 0.4f, 0);
        b.Box(new Vector3(0.6f), 0.06f);
        b.Color = new Color(1, 0.78f, 0.35f);
        b.At = Matrix4x4.Identity;
        b.Capsule(new Vector3(-0.9f, 0.2f, 0), new Vector3(-0.7f, 1.2f, 0), 0.2f, 0.1f);
        var pot = new Node("Pot");
        var mesh = pot.Add<MeshRenderer>();
        mesh.Mesh = b.Build("pot");
        mesh.Shared = new Material(Shader.Find("Player/Toon"));
    }
}
