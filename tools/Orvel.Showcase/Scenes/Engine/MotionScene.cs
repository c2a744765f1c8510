/*
 * Shows a skinned jar that walks on the spot between three particle effects: a burst of sparks, a
 * steady fire and a burst of tumbling shards. The jar is one mesh on three bones, moved by a clip
 * that is written out key by key. The effects come from a shared helper that leaves them inactive,
 * and Build switches them on together when their settings are complete.
 */
using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>A jar that walks and turns its body, with three kinds of particles around it.</summary>
static class MotionScene
{
    static readonly Color Clay = new(0.77f, 0.39f, 0.24f);
    static readonly Color Flame = new(1, 0.78f, 0.35f);
    static readonly Color Ember = new(0.95f, 0.47f, 0.23f);
    static readonly Color Bone = new(1, 0.96f, 0.9f);

    public static void Build()
    {
        var eye = new Node("Camera") { LocalPosition = new(0, 2.2f, -7) };
        eye.LookAt(new(0, 0.9f, 0));
        var camera = eye.Add<Camera>();
        camera.Fov = 36;
        camera.Background = new(0.14f, 0.19f, 0.31f);

        Floor();
        Jar();
        var sparks = Effect("Sparks", new(-1.9f, 1, 0), Bone, Ember);
        sparks.Draw = ParticleDraw.Stretched;
        sparks.Shape = ParticleShape.Sphere;
        sparks.ShapeSize = new(0.1f);
        sparks.StartSpeed = new(1, 3);
        sparks.StartSize = 0.04f;
        sparks.Drag = 2;
        sparks.Bursts = [new() { Time = 0, Count = 24 }];

        var fire = Effect("Fire", new(1.9f, 0.1f, 0), Flame, Ember);
        // A turn of -90 about X points the node's own +Z straight up; the shards use the same
        // turn.
        fire.Node.LocalEuler = new(-90, 0, 0);
        fire.Shape = ParticleShape.Cone;
        fire.ShapeSize = new(0.4f);
        fire.ShapeAngle = 8;
        fire.RateOverTime = 50;
        fire.StartSpeed = new(0.8f, 1.6f);
        fire.StartSize = new(0.15f, 0.3f);
        fire.StartTurn = new(0, 90);
        // The size goes from full at birth to nothing at the end of life, so no flame vanishes at
        // once.
        fire.SizeOverLife = new(new CurveKey(0, 1), new CurveKey(1, 0));

        var shards = Effect("Shards", new(0, 1.9f, 1), Clay, Flame);
        shards.Draw = ParticleDraw.Mesh;
        // The box is about one unit wide because the particle size, 0.08 to 0.16, brings it down
        // to a shard.
        shards.DrawMesh = Box(new(1, 0.3f, 0.7f), Bone);
        shards.Node.LocalEuler = new(-90, 0, 0);
        shards.Shape = ParticleShape.Cone;
        shards.ShapeAngle = 50;
        shards.ShapeSize = new(0.2f);
        shards.StartSpeed = new(2, 3);
        shards.StartSize = new(0.08f, 0.16f);
        shards.StartLifetime = 1.8f;
        // A round of 2 seconds outlasts the shards' life of 1.8, so one burst is gone before the
        // next begins.
        shards.Duration = 2;
        shards.TurnSpeed = 400;
        shards.Gravity = 9.8f;
        shards.Bounce = 0.5f;
        shards.Bursts = [new() { Time = 0, Count = 16 }];
        // This has to come last: a system that became active earlier could start with settings
        // still missing.
        foreach (var system in new[] { sparks, fire, shards })
            system.Node.Active = true;
    }

    /// <summary>
    /// Solid and mesh have the same size, and the middle lies half a thickness down, so the top is
    /// at y = 0.
    /// </summary>
    static void Floor()
    {
        var floor = new Node("Floor") { Layer = Layers.Number("Ground"), LocalPosition = new(0, -0.1f, 0) };
        floor.Add<BoxSolid>().Size = new(8, 0.2f, 5);
        Show(floor, Box(new(8, 0.2f, 5), new(0.42f, 0.55f, 0.5f)));
    }

    // One mesh on three bones.
    static void Jar()
    {
        // The jar stays unturned at the origin until the end of the method, so that world space
        // and the jar's own space are the same while the mesh is built.
        var jar = new Node("Jar");
        var body = new Node("Body", jar) { LocalPosition = new(0, 0.5f, 0) };
        var left = new Node("LegL", jar) { LocalPosition = new(-0.16f, 0.55f, 0) };
        var right = new Node("LegR", jar) { LocalPosition = new(0.16f, 0.55f, 0) };

        // Each part is drawn in the space of its bone and carried by ToWorld to where that bone
        // stands at rest.
        var shape = new ShapeBuilder
        {
            Color = Clay,
            Bone = 0,
            At = body.ToWorld,
        };
        shape.Lathe(
            [
                new(0, 0),
                new(0.2f, 0.01f),
                new(0.34f, 0.35f),
                new(0.3f, 0.6f),
                new(0.16f, 0.75f),
                new(0.2f, 0.85f),
                new(0, 0.85f),
            ],
            20
        );
        shape.Color = Flame;
        shape.Bone = 1;
        shape.At = left.ToWorld;
        // The leg starts at 0.55, goes down 0.45 and ends in a radius of 0.1, so the foot just
        // touches y = 0.
        shape.Capsule(default, new(0, -0.45f, 0), 0.09f, 0.1f);
        shape.Bone = 2;
        shape.At = right.ToWorld;
        shape.Capsule(default, new(0, -0.45f, 0), 0.09f, 0.1f);
        var skin = new Node("Skin", jar).Add<SkinRenderer>();
        skin.Mesh = shape.Build("jar");
        skin.Shared = new Material(Shader.Find("Player/Toon"));
        // The order must match the bone numbers used above: body 0, left 1, right 2. The bones
        // must still be at rest here, as the mesh was shaped around that pose.
        skin.Bind(body, left, right);

        // A step cycle of 0.72 seconds with keys 0.18 apart. In each track the last key repeats
        // the first, so the loop closes without a jump.
        var walk = new Clip("walk", 0.72f, 50, ClipEnd.Loop);
        float[] times = [0, 0.18f, 0.36f, 0.54f, 0.72f];
        walk.Add(
            "LegL",
            TrackKind.Rotation,
            times,
            [Turn(0, 0, 0), Turn(-35, 0, 0), Turn(0, 0, 0), Turn(35, 0, 0), Turn(0, 0, 0)]
        );
        // The same angles as the left leg with the signs changed, so the legs always swing apart.
        walk.Add(
            "LegR",
            TrackKind.Rotation,
            times,
            [Turn(0, 0, 0), Turn(35, 0, 0), Turn(0, 0, 0), Turn(-35, 0, 0), Turn(0, 0, 0)]
        );
        // The positions replace the body's own, so they include its rest height of 0.5. It rises
        // by 0.06 at 0.18 and 0.54, when the legs are furthest apart, and leans to the other side
        // each time.
        walk.Add(
            "Body",
            TrackKind.Position,
            times,
            [new(0, 0.5f, 0, 0), new(0, 0.56f, 0, 0), new(0, 0.5f, 0, 0), new(0, 0.56f, 0, 0), new(0, 0.5f, 0, 0)]
        );
        walk.Add(
            "Body",
            TrackKind.Rotation,
            times,
            [Turn(0, 0, 0), Turn(4, 0, 6), Turn(0, 0, 0), Turn(4, 0, -6), Turn(0, 0, 0)]
        );
        var player = jar.Add<ClipPlayer>();
        player.AddClip(walk, walk.Name);
        player.Play(walk.Name);
        jar.LocalEuler = new(0, 140, 0);
    }

    /// <summary>
    /// Clips take their keys as vectors, so the rotation is passed on as the four parts of its
    /// quaternion.
    /// </summary>
    static Vector4 Turn(float x, float y, float z) => Num.Euler(x, y, z).AsVector4();

    static Mesh Box(Vector3 size, Color color)
    {
        var shape = new ShapeBuilder { Color = color };
        shape.Box(size, 0.02f);
        return shape.Build("box");
    }

    static void Show(Node node, Mesh mesh)
    {
        var renderer = node.Add<MeshRenderer>();
        renderer.Mesh = mesh;
        renderer.Shared = new Material(Shader.Find("Player/Toon"));
    }

    /// <summary>Makes an effect that is inactive until the caller has set it up.</summary>
    static Particles Effect(string name, Vector3 at, Color from, Color to)
    {
        var node = new Node(name) { Active = false, LocalPosition = at };
        var system = node.Add<Particles>();
        system.Space = ParticleSpace.World;
        system.Loop = true;
        system.StartColor = from;
        system.StartColorB = to;
        // The cast tells the compiler which constructor the null is meant for.
        node.Add<ParticleRenderer>().Shared = new Material((Shader?)null);
        return system;
    }
}
