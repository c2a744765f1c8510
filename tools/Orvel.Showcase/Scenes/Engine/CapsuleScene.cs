/*
 * Sets up a camera, a sun, a course of solid blocks and one capsule to walk it. Each block takes
 * its collision box and its mesh from the same size, so the two can't drift apart. The walker
 * pairs a capsule mover with a drawn body of the same measure, and gets its Walk component once it
 * stands at its start.
 */
using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>
/// A capsule walks over a floor, up steps, down a slope and along a wall. The player can steer it with W, A, S and D.
/// </summary>
static class CapsuleScene
{
    public static void Build()
    {
        var eye = new Node("Camera") { LocalPosition = new Vector3(0, 8.2f, -12.5f) };
        eye.LookAt(new Vector3(0, 0.3f, 0));
        var camera = eye.Add<Camera>();
        camera.Fov = 36;
        camera.Background = Palette.Night;

        var sun = new Node("Sun") { LocalEuler = new Vector3(52, 28, 0) }.Add<Light>();
        sun.Color = new Color(1.08f, 1, 0.88f);

        Block(new Vector3(0, -0.25f, 0), new Vector3(15, 0.5f, 7), Palette.Dusk);
        // Each centre lies at half the step's height, so the steps stand on the floor at y = 0.
        // Their tops are at 0.25, 0.5, 0.75 and 1, and the last one ends at x = -1.1, where the
        // level block begins.
        for (int i = 0; i < 4; i++)
            Block(
                new Vector3(-3.2f + i * 0.6f, 0.125f * (i + 1), -1),
                new Vector3(0.6f, 0.25f * (i + 1), 2),
                i % 2 == 0 ? Palette.Clay : Palette.PaleClay
            );
        Block(new Vector3(0.1f, 0.5f, -1), new Vector3(2.4f, 1, 2), Palette.Clay);
        // The slope falls by 1 over 3.2, from the block's edge at (1.3, 1) to the floor at (4.5,
        // 0): about 17 degrees.
        float slope = MathF.Atan2(1, 3.2f);
        // Half the thickness of 0.2 is taken off along the slope's normal, so that the upper face,
        // not the middle of the box, meets the block's edge and the floor.
        Block(
            new Vector3(2.9f, 0.5f, -1) - new Vector3(MathF.Sin(slope), MathF.Cos(slope), 0) * 0.1f,
            new Vector3(MathF.Sqrt(1 + 3.2f * 3.2f), 0.2f, 2),
            Palette.Glaze,
            -slope * Num.RadToDeg
        );
        Block(new Vector3(0, 1, 2.6f), new Vector3(9, 2, 0.4f), Palette.Straw, 0, 8);

        Node walker = Walker();
        walker.LocalPosition = new Vector3(-6, 0.1f, -1);
        walker.Add<Walk>();
    }

    static void Block(Vector3 at, Vector3 size, Color color, float roll = 0, float yaw = 0)
    {
        var node = new Node("Block") { LocalPosition = at, LocalEuler = new Vector3(0, yaw, roll) };
        node.Add<BoxSolid>().Size = size;
        var shape = new ShapeBuilder { Color = color };
        shape.Box(size, 0.04f);
        var look = node.Add<MeshRenderer>();
        look.Mesh = shape.Build("block");
        look.Shared = new Material(Shader.Find("Scene/Toon"));
    }

    static Node Walker()
    {
        var node = new Node("Walker");
        var mover = node.Add<CapsuleMover>();
        mover.Radius = 0.35f;
        mover.Height = 1.4f;
        mover.Center = new Vector3(0, 0.7f, 0);

        var shape = new ShapeBuilder { Color = Palette.Ember };
        // The ends lie one radius inside 0 and 1.4, so the drawn capsule fills the mover's height
        // and touches the ground at the node's origin.
        shape.Capsule(new Vector3(0, 0.35f, 0), new Vector3(0, 1.05f, 0), 0.35f, 0.35f, 20);
        shape.Color = Palette.Paper;
        shape.Lathe([new(0.34f, 0.6f), new(0.375f, 0.62f), new(0.375f, 0.74f), new(0.34f, 0.76f)], 20);
        shape.Color = Palette.Ink with { A = 0.3f };
        foreach (int side in (int[])[-1, 1])
        {
            shape.At = Matrix4x4.CreateTranslation(side * 0.12f, 1.08f, 0.31f);
            shape.Capsule(default, new Vector3(0, 0.09f, 0), 0.045f, 0.045f, 10);
        }
        var look = new Node("Look", node).Add<MeshRenderer>();
        look.Mesh = shape.Build("walker");
        look.Shared = new Material(Shader.Find("Player/Toon"));
        Figure.Shadow(node, 1.1f);
        return node;
    }
}
