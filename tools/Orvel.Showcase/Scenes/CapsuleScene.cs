/*
 * Tests a CapsuleMover on a small course. Build sets out floor, steps, platform, slope and wall as
 * blocks that are both solid and visible, then makes the walker and adds a Walk to him. In each
 * frame Walk takes a direction from the keys or from its list of places, moves the capsule with
 * gravity, turns it and drops marks along the way it really went.
 */
using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>A capsule walks over a floor, up steps, down a slope and along a wall. W, A, S and D take it over.</summary>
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
        // Each step is a full block from the floor up, 0.25 higher than the last: the first has
        // its center at 0.125, the fourth is 1 high with its center at 0.5. The last one ends at x
        // = -1.1, where the platform of the same height begins.
        for (int i = 0; i < 4; i++)
            Block(
                new Vector3(-3.2f + i * 0.6f, 0.125f * (i + 1), -1),
                new Vector3(0.6f, 0.25f * (i + 1), 2),
                i % 2 == 0 ? Palette.Clay : Palette.PaleClay
            );
        Block(new Vector3(0.1f, 0.5f, -1), new Vector3(2.4f, 1, 2), Palette.Clay);
        // The slope falls by 1 over a run of 3.2, from the platform's edge at x = 1.3 to the floor
        // at 4.5.
        float slope = MathF.Atan2(1, 3.2f);
        // (2.9, 0.5) is the middle of the walking surface. The box is 0.2 thick, so its center is
        // moved 0.1 against the surface's normal; otherwise the top would stand out above the
        // platform's edge.
        Block(
            new Vector3(2.9f, 0.5f, -1) - new Vector3(MathF.Sin(slope), MathF.Cos(slope), 0) * 0.1f,
            new Vector3(MathF.Sqrt(1 + 3.2f * 3.2f), 0.2f, 2),
            Palette.Glaze,
            -slope * Num.RadToDeg
        );
        Block(new Vector3(0, 1, 2.6f), new Vector3(9, 2, 0.4f), Palette.Straw, 0, 8);

        Node walker = Walker();
        // Starts slightly above the floor, and gravity sets him down.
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
        (look.Mesh, look.Shared) = (shape.Build("block"), new Material(Shader.Find("Scene/Toon")));
    }

    static Node Walker()
    {
        // The node's origin is at the feet: the solid capsule has its center at 0.7 and is 1.4
        // high, and the visible one runs from 0.35 to 1.05 with a radius of 0.35, so both span 0
        // to 1.4. Change them together.
        var node = new Node("Walker");
        var mover = node.Add<CapsuleMover>();
        (mover.Radius, mover.Height, mover.Center) = (0.35f, 1.4f, new Vector3(0, 0.7f, 0));

        var b = new ShapeBuilder { Color = Palette.Ember };
        b.Capsule(new Vector3(0, 0.35f, 0), new Vector3(0, 1.05f, 0), 0.35f, 0.35f, 20);
        b.Color = Palette.Paper;
        b.Lathe([new(0.34f, 0.6f), new(0.375f, 0.62f), new(0.375f, 0.74f), new(0.34f, 0.76f)], 20);
        b.Color = Palette.Ink with { A = 0.3f };
        foreach (int side in (int[])[-1, 1])
        {
            b.At = Matrix4x4.CreateTranslation(side * 0.12f, 1.08f, 0.31f);
            b.Capsule(default, new Vector3(0, 0.09f, 0), 0.045f, 0.045f, 10);
        }
        var look = new Node("Look", node).Add<MeshRenderer>();
        (look.Mesh, look.Shared) = (b.Build("walker"), new Material(Shader.Find("Player/Toon")));
        Figure.Shadow(node, 1.1f);
        return node;
    }
}

/// <summary>Follows a round of places, or the keys, and marks its way.</summary>
sealed class Walk : Component
{
    const float Speed = 3.2f;
    const float Gravity = 20;

    // The way from the sixth place to the seventh leads into the wall, so it goes along it.
    static readonly Vector2[] round =
    [
        new(-4, -1),
        new(0, -1),
        new(6, -1),
        new(6, 1.2f),
        new(4.4f, 1.4f),
        new(-3.6f, 3.4f),
        new(-5.6f, 2.4f),
        new(-6, -1),
    ];

    CapsuleMover mover = null!;
    Mesh mark = null!;
    Material paint = null!;
    int next;
    /// <summary>
    /// Speed downward, in units per second; positive means falling.
    /// </summary>
    float fall;
    float since;
    float waited;

    protected override void OnFirstStep()
    {
        mover = Node.Get<CapsuleMover>()!;
        var b = new ShapeBuilder { Color = Palette.Flame with { A = 0 } };
        b.Ball(0.05f, 8);
        (mark, paint) = (b.Build("mark"), new Material(Shader.Find("Scene/Toon")));
    }

    protected override void OnStep()
    {
        Vector2 way = Keys();
        if (way == default)
            way = ToNext();
        way = Num.Unit(way) * Speed;
        // Capped at 15, so that a long fall can't grow into ever larger moves per frame.
        fall = Math.Min(fall + Gravity * Clock.Delta, 15);
        Vector3 before = Node.Position;
        // On the ground the speed goes back to 1, not 0. Walking down the slope at 3.2 loses 1
        // unit of height per second, so with gravity added he stays in contact instead of hopping.
        if ((mover.Move(new Vector3(way.X, -fall, way.Y) * Clock.Delta) & Touch.Below) != 0)
            fall = 1;
        // Turns by a share of the remaining angle, 0.2 in a frame of 1/60 second. The limit of 1
        // keeps a long frame from turning him too far. Without a direction he keeps his heading.
        if (way != default)
            Node.Rotation = Quaternion.Slerp(
                Node.Rotation,
                Num.LookRotation(new Vector3(way.X, 0, way.Y)),
                Math.Min(1, 12 * Clock.Delta)
            );
        // Measures the way really covered, so a walker held up by the wall leaves no heap of
        // marks.
        since += Vector3.Distance(before, Node.Position);
        if (since > 0.3f)
            Mark();
    }

    static Vector2 Keys() =>
        new(
            (Input.Held(Key.D) ? 1 : 0) - (Input.Held(Key.A) ? 1 : 0),
            (Input.Held(Key.W) ? 1 : 0) - (Input.Held(Key.S) ? 1 : 0)
        );

    /// <summary>
    /// Gives the way to the current place, not yet of unit length, as OnStep scales it. A place
    /// counts as reached within 0.15; after 4 seconds he gives up on it, so that an obstacle can't
    /// hold him forever. The time runs only while no key steers.
    /// </summary>
    Vector2 ToNext()
    {
        var at = new Vector2(Node.Position.X, Node.Position.Z);
        waited += Clock.Delta;
        if (Vector2.Distance(at, round[next]) < 0.15f || waited > 4)
        {
            next = (next + 1) % round.Length;
            waited = 0;
        }
        return round[next] - at;
    }

    void Mark()
    {
        since = 0;
        var dot = new Node("Mark") { LocalPosition = Node.Position + new Vector3(0, 0.05f, 0) }.Add<MeshRenderer>();
        // All marks share one mesh and one material, made once in the first step.
        dot.Mesh = mark;
        dot.Shared = paint;
        // Each mark removes itself after 12 seconds, which keeps their number at about 128 at most
        // at walking speed: 12 * 3.2 / 0.3.
        dot.Every(12, 12, () => Engine.Destroy(dot.Node));
    }
}
