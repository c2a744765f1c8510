/*
 * Builds a looping display of particle effects from two independent parts. Four burst systems hang
 * under the node "Hit", and Blows moves that node and replays all its children at a fixed beat.
 * The node "Ember" is moved by Orbit in OnStep, and Trail then reads its position in OnLateStep to
 * redraw a band that faces the camera. All particle systems go through System, which hands each
 * one to a callback for its settings before switching it on. Trail looks the camera up by its
 * name, so Build must keep calling it "Camera".
 */
using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>Blows on hot clay: a flash, sparks, flying shards and dust, and an ember that draws a trail.</summary>
static class SparksScene
{
    public static void Build()
    {
        var eye = new Node("Camera") { LocalPosition = new Vector3(0, 2.1f, -5.4f) };
        eye.LookAt(new Vector3(0, 1.1f, 0));
        var camera = eye.Add<Camera>();
        (camera.Fov, camera.Background) = (38, new Color(0.09f, 0.1f, 0.17f));

        var b = new ShapeBuilder { Color = new Color(0.2f, 0.2f, 0.3f) };
        b.Lathe([new(0, -0.3f), new(4.2f, -0.3f), new(4, 0), new(0, 0)], 48);
        b.Color = Palette.Wood;
        b.Lathe([new(0.6f, 0), new(0.5f, 0.1f), new(0.46f, 0.62f), new(0.5f, 0.7f), new(0, 0.7f)], 12);
        b.Color = Palette.Clay with { A = 0.5f };
        // Lifts the clay to 0.7, where the wooden profile ends. Its own top is 0.33 higher, at
        // 1.03, just under the hit at 1.05.
        b.At = Matrix4x4.CreateTranslation(0, 0.7f, 0);
        b.Lathe([new(0, 0), new(0.2f, 0), new(0.3f, 0.14f), new(0.24f, 0.27f), new(0.13f, 0.33f), new(0, 0.33f)], 16);
        var block = new Node("Block").Add<MeshRenderer>();
        block.Mesh = b.Build("block");
        block.Shared = new Material(Shader.Find("Scene/Toon"));
        Lamp(new Vector3(0, 1.3f, -0.6f), Palette.Ember, 4);

        var hit = new Node("Hit") { LocalPosition = new Vector3(0, 1.05f, -0.1f) };
        Flash(hit);
        Sparks(hit);
        Shards(hit);
        Dust(hit);
        hit.Add<Blows>();

        var ember = new Node("Ember");
        ember.Add<Orbit>();
        ember.Add<Trail>();
        // Glow at the ember itself: 30 particles a second that live 0.1 s make about three at a
        // time, without speed. Loop keeps them coming after the short Duration that System sets.
        System(
            ember,
            "Core",
            "Effect/Spark",
            s =>
                (s.RateOverTime, s.StartLifetime, s.StartSpeed, s.StartSize, s.StartColor, s.StartColorB, s.Loop) = (
                    30,
                    0.1f,
                    0,
                    0.5f,
                    Palette.Flame with
                    {
                        A = 0.5f,
                    },
                    Palette.Ember with
                    {
                        A = 0.5f,
                    },
                    true
                )
        );
        // Emits by distance travelled, about 7 crumbs per unit, so their spacing does not depend
        // on the ember's speed. World space leaves them behind to fall instead of carrying them
        // along.
        System(
            ember,
            "Crumbs",
            "Effect/Spark",
            s =>
            {
                (s.RateOverDistance, s.StartLifetime, s.StartSpeed, s.StartSize, s.Loop) = (
                    7,
                    new FloatRange(0.4f, 1),
                    new FloatRange(0.1f, 0.5f),
                    new FloatRange(0.04f, 0.09f),
                    true
                );
                (s.StartColor, s.StartColorB, s.Space, s.Shape, s.Gravity, s.SizeOverLife) = (
                    Palette.Flame,
                    Palette.Ember,
                    ParticleSpace.World,
                    ParticleShape.Sphere,
                    1.2f,
                    Fade()
                );
                s.ShapeSize = new Vector3(0.1f);
            }
        );
    }

    static void Lamp(Vector3 at, Color color, float range)
    {
        var light = new Node("Lamp") { LocalPosition = at }.Add<Light>();
        light.Kind = LightKind.Point;
        light.Color = color;
        light.Range = range;
    }

    /// <summary>
    /// Two large particles without speed that shrink away within 0.12 s.
    /// </summary>
    static void Flash(Node hit) =>
        System(
            hit,
            "Flash",
            "Effect/Spark",
            s =>
            {
                (s.StartLifetime, s.StartSpeed, s.StartSize, s.StartColor, s.StartColorB) = (
                    0.12f,
                    0,
                    new FloatRange(1.3f, 1.9f),
                    Palette.Flame,
                    Palette.Bone
                );
                (s.SizeOverLife, s.Bursts) = (Fade(), [new ParticleBurst { Count = 2 }]);
            }
        );

    static void Sparks(Node hit) =>
        System(
            hit,
            "Sparks",
            "Effect/Spark",
            s =>
            {
                (s.StartLifetime, s.StartSpeed, s.StartSize, s.StartColor, s.StartColorB) = (
                    new FloatRange(0.25f, 0.7f),
                    new FloatRange(3, 8),
                    new FloatRange(0.07f, 0.13f),
                    Palette.Flame,
                    Palette.Ember
                );
                (s.Draw, s.Stretch, s.Gravity, s.Drag, s.Shape, s.ShapeAngle, s.ShapeSize) = (
                    ParticleDraw.Stretched,
                    0.09f,
                    9,
                    0.5f,
                    ParticleShape.Cone,
                    75,
                    new Vector3(0.1f)
                );
                (s.SizeOverLife, s.Bursts, s.Space) = (
                    Fade(),
                    [new ParticleBurst { Count = new FloatRange(30, 40) }],
                    ParticleSpace.World
                );
                // Tips the cone a quarter turn so that the sparks spray upwards from the block;
                // gravity then bends them back down.
                s.Node.LocalEuler = new Vector3(-90, 0, 0);
            }
        );

    /// <summary>
    /// The chip is modelled at about unit size, because StartSize scales it down to between 0.06
    /// and 0.14. Shards live 1.1 s, less than the 1.3 s between blows, so one blow's shards are
    /// gone before the next.
    /// </summary>
    static void Shards(Node hit)
    {
        var chip = new ShapeBuilder { Color = Palette.PaleClay };
        chip.Box(new Vector3(1, 0.45f, 0.8f), 0.12f);
        System(
            hit,
            "Shards",
            "Player/Toon",
            s =>
            {
                (s.StartLifetime, s.StartSpeed, s.StartSize, s.StartTurn, s.TurnSpeed) = (
                    1.1f,
                    new FloatRange(2, 4.5f),
                    new FloatRange(0.06f, 0.14f),
                    new FloatRange(0, 360),
                    420
                );
                (s.Draw, s.DrawMesh, s.Gravity, s.Shape, s.ShapeAngle) = (
                    ParticleDraw.Mesh,
                    chip.Build("chip"),
                    9.8f,
                    ParticleShape.Cone,
                    50
                );
                s.Bursts = [new ParticleBurst { Count = 7 }];
                s.Space = ParticleSpace.World;
                s.Node.LocalEuler = new Vector3(-90, 0, 0);
            }
        );
    }

    /// <summary>
    /// Negative gravity makes the puffs drift upwards while drag slows them.
    /// </summary>
    static void Dust(Node hit) =>
        System(
            hit,
            "Dust",
            "Effect/Puff",
            s =>
            {
                (s.StartLifetime, s.StartSpeed, s.StartSize, s.StartColor, s.StartColorB) = (
                    new FloatRange(0.5f, 0.9f),
                    new FloatRange(0.4f, 1),
                    new FloatRange(0.5f, 0.9f),
                    Palette.PaleClay with
                    {
                        A = 0.3f,
                    },
                    Palette.Dusk with
                    {
                        A = 0.35f,
                    }
                );
                (s.Shape, s.Gravity, s.Drag, s.Bursts) = (
                    ParticleShape.Sphere,
                    -0.5f,
                    0.8f,
                    [new ParticleBurst { Count = 7 }]
                );
                s.ShapeSize = new Vector3(0.3f);
                var fade = new Gradient();
                // Only the opacity changes: it rises from 0 to full in the first 15 % of life,
                // then falls to 0, so puffs neither pop in nor vanish abruptly. One that lives 0.6
                // s is densest after 0.09 s.
                fade.SetKeys([(0, Color.White)], [(0, 0), (0.15f, 1), (1, 0)]);
                s.ColorOverLife = fade;
            }
        );

    /// <summary>
    /// Adds a child with a particle system and a renderer that has a material of its own.
    /// </summary>
    static void System(Node above, string name, string shader, Action<Particles> set)
    {
        // Stays inactive until settings and renderer are in place, so that the system does not
        // start half configured.
        var node = new Node(name, above) { Active = false };
        var system = node.Add<Particles>();
        // Set before the callback runs, so a caller can still choose another duration.
        system.Duration = 0.05f;
        set(system);
        node.Add<ParticleRenderer>().Shared = new Material(Shader.Find(shader));
        node.Active = true;
    }

    /// <summary>
    /// Size factor from 1 at birth to 0 at death, so particles shrink away instead of vanishing at
    /// full size.
    /// </summary>
    static Curve Fade()
    {
        var curve = new Curve();
        curve.Add(0, 1);
        curve.Add(1, 0);
        return curve;
    }
}

/// <summary>Plays the hit again and again.</summary>
sealed class Blows : Component
{
    protected override void OnFirstStep() =>
        Every(
            1.3f,
            1.3f,
            () =>
            {
                // Between blows the sine advances by 1.3 * 5 = 6.5 radians, only about 0.22 more
                // than a full turn. The place therefore creeps from blow to blow, from x = 0.026
                // at 1.3 s to 0.050 at 2.6 s, and stays within 0.12 of the middle.
                Node.LocalPosition = new Vector3(MathF.Sin(Clock.Now * 5) * 0.12f, 1.05f, -0.1f);
                // Every child of this node needs a Particles component; one without it would throw
                // here.
                for (int i = 0; i < Node.ChildCount; i++)
                    Node.Child(i).Get<Particles>()!.Play();
            }
        );
}

/// <summary>Leads its node round in a rising and falling loop.</summary>
sealed class Orbit : Component
{
    protected override void OnStep()
    {
        // One round takes 2π / 3.2, about 1.96 s.
        float t = Clock.Now * 3.2f;
        // Height swings twice per round, between 0.95 and 2.05, which draws a figure of eight seen
        // from the front. Where it crosses itself, z is 0.9 or -0.9, so the ember passes once
        // behind the block and once before it.
        Node.LocalPosition = new Vector3(MathF.Cos(t) * 2.3f, 1.5f + MathF.Sin(t * 2) * 0.55f, MathF.Sin(t) * 0.9f);
    }
}

/// <summary>Draws a band along the way that its node took, wide and bright at the node, thin and dark behind.</summary>
sealed class Trail : Component
{
    /// <summary>
    /// One point is added per late step, so the band's length in time depends on the step rate.
    /// </summary>
    const int Points = 28;
    const float Width = 0.18f;

    /// <summary>
    /// Past positions in world space, newest first.
    /// </summary>
    readonly Vector3[] way = new Vector3[Points];
    readonly Mesh mesh = new()
    {
        Dynamic = true,
        Name = "trail",
        Vertices = new Vector3[Points * 2],
        Uvs = new Vector2[Points * 2],
        Colors = new Color[Points * 2],
        Triangles = new int[(Points - 1) * 6],
    };

    protected override void OnFirstStep()
    {
        // Starts all points at the node, otherwise the band would first stretch to the world's
        // origin.
        Array.Fill(way, Node.Position);
        // Point i owns vertices 2i and 2i + 1. Each gap between points becomes two triangles; for
        // i = 1 the indices are 2, 3, 4 and 4, 3, 5. They never change afterwards.
        for (int i = 0; i + 1 < Points; i++)
        for (int k = 0; k < 6; k++)
            mesh.Triangles[i * 6 + k] = i * 2 + "012213"[k] - '0';
        for (int i = 0; i < Points * 2; i++)
            mesh.Uvs[i] = new Vector2(0.5f, i & 1); // soft at both sides
        // Has no parent, because the vertices are already world positions; under the ember they
        // would be moved twice.
        var band = new Node("Band").Add<MeshRenderer>();
        (band.Mesh, band.Shared) = (mesh, new Material(Shader.Find("Effect/Spark")));
    }

    protected override void OnLateStep()
    {
        // Shifts the points back by one and drops the oldest. Array.Copy handles the overlap
        // correctly.
        Array.Copy(way, 0, way, 1, Points - 1);
        way[0] = Node.Position;
        Vector3 eye = Scenes.Find("Camera")!.Position;
        for (int i = 0; i < Points; i++)
        {
            // Direction from the older neighbour to the newer one; the ends use themselves in
            // place of the missing neighbour.
            Vector3 along = way[Math.Max(0, i - 1)] - way[Math.Min(Points - 1, i + 1)];
            // Falls from 1 at the newest point to 0 at the oldest; point 9 gets 1 - 9 / 27 = 0.67.
            float rest = 1 - i / (Points - 1f);
            // At right angles to both the path and the line of sight, so the band turns its flat
            // side to the camera. Width is applied to each side, giving 0.36 across at the head.
            Vector3 side = Num.Unit(Vector3.Cross(along, way[i] - eye)) * (Width * rest);
            (mesh.Vertices[i * 2], mesh.Vertices[i * 2 + 1]) = (way[i] - side, way[i] + side);
            // Opacity is 0 at the node itself, peaks at point 5 with about 0.66, and fades towards
            // the tail.
            mesh.Colors[i * 2] = mesh.Colors[i * 2 + 1] = Color.Lerp(Palette.Vermilion, Palette.Flame, rest) with
            {
                A = rest * rest * Math.Min(1, i / 5f),
            };
        }
        mesh.Upload();
    }
}
