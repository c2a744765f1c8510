/*
 * Stages a lump of clay on a block that is struck again and again, while an ember circles it.
 * Flash, Sparks, Shards and Dust each hang one emitter under the hit node, and the Blows component
 * there replays them all together. The ember carries two looping emitters and is moved by Orbit.
 * All six are made by Emitter, which runs the given settings while the node is still inactive.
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
        camera.Fov = 38;
        camera.Background = new Color(0.09f, 0.1f, 0.17f);

        var shape = new ShapeBuilder { Color = new Color(0.2f, 0.2f, 0.3f) };
        shape.Lathe([new(0, -0.3f), new(4.2f, -0.3f), new(4, 0), new(0, 0)], 48);
        shape.Color = Palette.Wood;
        shape.Lathe([new(0.6f, 0), new(0.5f, 0.1f), new(0.46f, 0.62f), new(0.5f, 0.7f), new(0, 0.7f)], 12);
        shape.Color = Palette.Clay with { A = 0.5f };
        // Lifts the clay by 0.7, the height of the wooden block, so its own outline can start at
        // 0.
        shape.At = Matrix4x4.CreateTranslation(0, 0.7f, 0);
        shape.Lathe(
            [new(0, 0), new(0.2f, 0), new(0.3f, 0.14f), new(0.24f, 0.27f), new(0.13f, 0.33f), new(0, 0.33f)],
            16
        );
        var block = new Node("Block").Add<MeshRenderer>();
        block.Mesh = shape.Build("block");
        block.Shared = new Material(Shader.Find("Scene/Toon"));
        Lamp(new Vector3(0, 1.3f, -0.6f), Palette.Ember, 4);

        // The clay's top is at 0.7 + 0.33 = 1.03, so the blows land just above it. Blows sets this
        // position again at each blow, so a change to the height or depth must be made there too.
        var hit = new Node("Hit") { LocalPosition = new Vector3(0, 1.05f, -0.1f) };
        Flash(hit);
        Sparks(hit);
        Shards(hit);
        Dust(hit);
        // Blows expects particles on each child of this node, so nothing else may be hung here.
        // The longest life, 1.1 seconds for the shards, is shorter than its pause of 1.3, so one
        // blow has faded before the next.
        hit.Add<Blows>();

        var ember = new Node("Ember");
        ember.Add<Orbit>();
        ember.Add<Trail>();
        Emitter(
            ember,
            "Core",
            "Effect/Spark",
            particles =>
            {
                // At 30 a second with a life of 0.1, about three particles overlap at a time and
                // read as one flickering core.
                particles.RateOverTime = 30;
                particles.StartLifetime = 0.1f;
                particles.StartSpeed = 0;
                particles.StartSize = 0.5f;
                particles.StartColor = Palette.Flame with { A = 0.5f };
                particles.StartColorB = Palette.Ember with { A = 0.5f };
                particles.Loop = true;
            }
        );
        Emitter(
            ember,
            "Crumbs",
            "Effect/Spark",
            particles =>
            {
                // Crumbs are counted by the distance travelled, so they appear only because Orbit
                // moves the node.
                particles.RateOverDistance = 7;
                particles.StartLifetime = new FloatRange(0.4f, 1);
                particles.StartSpeed = new FloatRange(0.1f, 0.5f);
                particles.StartSize = new FloatRange(0.04f, 0.09f);
                particles.Loop = true;
                particles.StartColor = Palette.Flame;
                particles.StartColorB = Palette.Ember;
                // In world space the crumbs stay where they were shed instead of circling along
                // with the ember.
                particles.Space = ParticleSpace.World;
                particles.Shape = ParticleShape.Sphere;
                particles.Gravity = 1.2f;
                particles.SizeOverLife = Fade();
                particles.ShapeSize = new Vector3(0.1f);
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
    /// Two large particles that don't move and shrink away in 0.12 seconds, so the blow is seen as
    /// a short flare.
    /// </summary>
    static void Flash(Node hit) =>
        Emitter(
            hit,
            "Flash",
            "Effect/Spark",
            particles =>
            {
                particles.StartLifetime = 0.12f;
                particles.StartSpeed = 0;
                particles.StartSize = new FloatRange(1.3f, 1.9f);
                particles.StartColor = Palette.Flame;
                particles.StartColorB = Palette.Bone;
                particles.SizeOverLife = Fade();
                particles.Bursts = [new ParticleBurst { Count = 2 }];
            }
        );

    static void Sparks(Node hit) =>
        Emitter(
            hit,
            "Sparks",
            "Effect/Spark",
            particles =>
            {
                particles.StartLifetime = new FloatRange(0.25f, 0.7f);
                particles.StartSpeed = new FloatRange(3, 8);
                particles.StartSize = new FloatRange(0.07f, 0.13f);
                particles.StartColor = Palette.Flame;
                particles.StartColorB = Palette.Ember;
                particles.Draw = ParticleDraw.Stretched;
                particles.Stretch = 0.09f;
                particles.Gravity = 9;
                particles.Drag = 0.5f;
                particles.Shape = ParticleShape.Cone;
                particles.ShapeAngle = 75;
                particles.ShapeSize = new Vector3(0.1f);
                particles.SizeOverLife = Fade();
                particles.Bursts = [new ParticleBurst { Count = new FloatRange(30, 40) }];
                // Sparks that have flown off must not jump when Blows moves the node for the next
                // hit.
                particles.Space = ParticleSpace.World;
                // Points the node's own +Z up, so the cone opens away from the clay.
                particles.Node.LocalEuler = new Vector3(-90, 0, 0);
            }
        );

    /// <summary>
    /// The chip is modelled about one unit wide, and the particle size of 0.06 to 0.14 scales it
    /// down. Its mesh is built inside the settings, which Emitter runs once and at once.
    /// </summary>
    static void Shards(Node hit)
    {
        var chip = new ShapeBuilder { Color = Palette.PaleClay };
        chip.Box(new Vector3(1, 0.45f, 0.8f), 0.12f);
        Emitter(
            hit,
            "Shards",
            "Player/Toon",
            particles =>
            {
                particles.StartLifetime = 1.1f;
                particles.StartSpeed = new FloatRange(2, 4.5f);
                particles.StartSize = new FloatRange(0.06f, 0.14f);
                particles.StartTurn = new FloatRange(0, 360);
                particles.TurnSpeed = 420;
                particles.Draw = ParticleDraw.Mesh;
                particles.DrawMesh = chip.Build("chip");
                particles.Gravity = 9.8f;
                particles.Shape = ParticleShape.Cone;
                particles.ShapeAngle = 50;
                particles.Bursts = [new ParticleBurst { Count = 7 }];
                particles.Space = ParticleSpace.World;
                particles.Node.LocalEuler = new Vector3(-90, 0, 0);
            }
        );
    }

    static void Dust(Node hit) =>
        Emitter(
            hit,
            "Dust",
            "Effect/Puff",
            particles =>
            {
                particles.StartLifetime = new FloatRange(0.5f, 0.9f);
                particles.StartSpeed = new FloatRange(0.4f, 1);
                particles.StartSize = new FloatRange(0.5f, 0.9f);
                particles.StartColor = Palette.PaleClay with { A = 0.3f };
                particles.StartColorB = Palette.Dusk with { A = 0.35f };
                particles.Shape = ParticleShape.Sphere;
                // Gravity below zero lets the dust drift upwards, while the drag slows its first
                // push.
                particles.Gravity = -0.5f;
                particles.Drag = 0.8f;
                particles.Bursts = [new ParticleBurst { Count = 7 }];
                particles.ShapeSize = new Vector3(0.3f);
                var fade = new Gradient();
                // The first list holds colours and the second opacity: the dust fades in over the
                // first 15 percent of its life and then out to the end. A puff that lives 0.8
                // seconds is densest at 0.12.
                fade.SetKeys([(0, Color.White)], [(0, 0), (0.15f, 1), (1, 0)]);
                particles.ColorOverLife = fade;
            }
        );

    /// <summary>
    /// Makes a child node with one particle system. The order matters: the short duration is set
    /// first so that the given settings can override it, and the node becomes active only when both
    /// settings and material are in place. The settings may also turn the node, which exists by
    /// then.
    /// </summary>
    static void Emitter(Node above, string name, string shader, Action<Particles> set)
    {
        var node = new Node(name, above) { Active = false };
        var system = node.Add<Particles>();
        system.Duration = 0.05f;
        set(system);
        node.Add<ParticleRenderer>().Shared = new Material(Shader.Find(shader));
        node.Active = true;
    }

    /// <summary>
    /// Falls from 1 at birth to 0 at the end of life; used for sizes, it makes particles shrink
    /// away instead of vanishing at full size.
    /// </summary>
    static Curve Fade()
    {
        var curve = new Curve();
        curve.Add(0, 1);
        curve.Add(1, 0);
        return curve;
    }
}
