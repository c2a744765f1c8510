/*
 * Moves a capsule at constant speed, adds its own gravity, turns it into the direction of travel
 * and drops dots behind it. OnStep takes the direction from WalkKeys, or from ToNext when no key
 * gives one, and calls Mark once enough ground is covered. OnFirstStep builds the one mesh and the
 * one material that the dots share.
 */
using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>Walks a fixed round, or as the keys say, and marks its way.</summary>
sealed class Walk : Component
{
    const float Speed = 3.2f;
    const float Gravity = 20;

    // The way from the fifth position to the sixth leads into the wall, so the capsule slides along that.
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
    float fallSpeed;
    float sinceMark;
    float waited;

    protected override void OnFirstStep()
    {
        mover = Node.Get<CapsuleMover>()!;
        var shape = new ShapeBuilder { Color = Palette.Flame with { A = 0 } };
        shape.Ball(0.05f, 8);
        mark = shape.Build("mark");
        paint = new Material(Shader.Find("Scene/Toon"));
    }

    protected override void OnStep()
    {
        Vector2 way = WalkKeys.Way;
        if (way == default)
            way = ToNext();
        way = Num.Unit(way) * Speed;
        fallSpeed = Math.Min(fallSpeed + Gravity * Clock.Delta, 15);
        Vector3 before = Node.Position;
        ContactSides touched = mover.Move(new Vector3(way.X, -fallSpeed, way.Y) * Clock.Delta);
        // A small downward speed stays after landing, so that the next move still presses on the
        // ground and can report contact below.
        if ((touched & ContactSides.Below) != 0)
            fallSpeed = 1;
        if (way != default)
            Node.Rotation = Quaternion.Slerp(
                Node.Rotation,
                Num.LookRotation(new Vector3(way.X, 0, way.Y)),
                Math.Min(1, 12 * Clock.Delta)
            );
        sinceMark += Vector3.Distance(before, Node.Position);
        if (sinceMark > 0.3f)
            Mark();
    }

    Vector2 ToNext()
    {
        var at = new Vector2(Node.Position.X, Node.Position.Z);
        waited += Clock.Delta;
        // The time limit gives up a target that cannot be reached. The longest leg, about 8.2
        // units, takes 2.6 seconds at full speed, well under 4.
        if (Vector2.Distance(at, round[next]) < 0.15f || waited > 4)
        {
            next = (next + 1) % round.Length;
            waited = 0;
        }
        return round[next] - at;
    }

    void Mark()
    {
        sinceMark = 0;
        var dot = new Node("Mark") { LocalPosition = Node.Position + new Vector3(0, 0.05f, 0) }.Add<MeshRenderer>();
        dot.Mesh = mark;
        dot.Shared = paint;
        dot.Every(12, 12, () => Engine.Destroy(dot.Node));
    }
}
