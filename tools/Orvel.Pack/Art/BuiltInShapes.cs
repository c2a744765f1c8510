/*
 * Builds simple props as GLB files from a table of named recipes. Each recipe is an action that
 * shapes one mesh through the Sculptor it is given. ToGlb takes a name and an action from the
 * table, runs the action on a new Sculptor and exports the result, so one recipe leaves nothing
 * behind for the next. Some recipes live in other classes and are only listed here.
 */
using static Orvel.Packing.Palette;

namespace Orvel.Packing;

/// <summary>Meshes that effects and templates name as "!Shape/...".</summary>
static class BuiltInShapes
{
    /// <summary>
    /// The entries hold delegates, so filling the table builds no mesh. UsableShapes.All is copied
    /// in while this class initialises, so it must not itself need this table.
    /// </summary>
    public static readonly (string Name, Action<Sculptor> Make)[] All =
    [
        // The right edge of the texture lies at +z. So the picture "arc", which opens to the left, opens towards -z.
        (
            "floor",
            s =>
                s.At(Color.White)
                    .Face(
                        new(-0.5f, 0, -0.5f),
                        new(-0.5f, 0, 0.5f),
                        new(0.5f, 0, 0.5f),
                        new(0.5f, 0, -0.5f),
                        Vector3.UnitY
                    )
        ),
        (
            "arc",
            s =>
                s.At(Color.White)
                    .Face(
                        new(0, -0.5f, -0.5f),
                        new(0, 0.5f, -0.5f),
                        new(0, 0.5f, 0.5f),
                        new(0, -0.5f, 0.5f),
                        -Vector3.UnitX
                    )
        ),
        ("crane", PaperCrane.Body),
        ("crane_wing", PaperCrane.Wing),
        ("shard", s => s.At(Color.White).Plate(0.28f, (-0.5f, -0.32f), (0.42f, -0.4f), (0.5f, 0.18f), (-0.1f, 0.5f))),
        (
            "tile",
            s =>
            {
                s.At(Clay).Box(0.34f, 0.07f, 0.5f, 0.02f);
                s.At(Props.Shade(Clay, 0.2f), new(0, 0.03f, 0))
                    .Rod(new(0, 0, -0.22f), new(0, 0, 0.22f), 0.09f, 0.09f, 8);
            }
        ),
        (
            "fan",
            s =>
            {
                // An open fan that lies flat, with its middle at the origin.
                const float open = 140,
                    folds = 10,
                    step = open / folds;
                // Ten folds of 14 degrees run from -70 to 70.
                for (int i = 0; i < folds; i++)
                {
                    // The extra half degree makes neighbours overlap, so no slit shows between
                    // them. The first fold spans -70 to -55.5.
                    float a = -open / 2 + step * i,
                        b = a + step + 0.5f;
                    // The turn of 90 degrees lays the fold flat, and the tilt of 2 degrees changes
                    // sign from fold to fold to make the pleats. The rays reach 0.48, so moving
                    // the pivot back by 0.24, half of that, centres the fan.
                    s.At(
                            i % 2 == 0 ? Vermilion : Color.Lerp(Vermilion, Ember, 0.4f),
                            new(0, 0, -0.24f),
                            new(90, 0, i % 2 == 0 ? 2 : -2)
                        )
                        .Plate(0.02f, Ray(a, 0.1f), Ray(b, 0.1f), Ray(b, 0.42f), Ray(a, 0.42f));
                    s.At(Flame, new(0, 0, -0.24f), new(90, 0, 0))
                        .Plate(0.024f, Ray(a, 0.42f), Ray(b, 0.42f), Ray(b, 0.48f), Ray(a, 0.48f));
                }
                // The outer sticks are 4 degrees wide, so the one at 70 covers 68 to 72 and hides
                // the last fold's edge at 70.5.
                foreach (float end in (float[])[-open / 2, open / 2])
                    s.At(Wood, new(0, 0, -0.24f), new(90, 0, 0))
                        .Plate(
                            0.045f,
                            Ray(end - 2, 0.02f),
                            Ray(end + 2, 0.02f),
                            Ray(end + 2, 0.5f),
                            Ray(end - 2, 0.5f)
                        );
            }
        ),
        (
            "teapot",
            s =>
            {
                s.At(Celadon).Round(24, (0.001f, 0.01f), (0.13f, 0.01f), (0.2f, 0.12f), (0.17f, 0.23f), (0.08f, 0.28f));
                // The lid starts at 0.27, just under the body's top at 0.28, so no gap opens
                // between them.
                s.At(Glaze, new(0, 0.27f, 0)).Round(20, (0.1f, 0), (0.085f, 0.03f), (0.02f, 0.05f), (0.001f, 0.05f));
                s.At(Flame, new(0, 0.34f, 0)).Ball(0.028f, 10);
                s.At(Glaze, new(0, 0.1f, 0))
                    .Lathe(24, (0.18f, -0.012f), (0.204f, -0.01f), (0.206f, 0.012f), (0.18f, 0.014f));
                s.At(Celadon).Strand(12, (0.15f, 0.1f, 0, 0.045f), (0.25f, 0.14f, 0, 0.03f), (0.31f, 0.24f, 0, 0.022f));
                s.At(Wood)
                    .Strand(
                        10,
                        (-0.15f, 0.22f, 0, 0.02f),
                        (-0.17f, 0.4f, 0, 0.02f),
                        (0, 0.48f, 0, 0.02f),
                        (0.17f, 0.4f, 0, 0.02f),
                        (0.15f, 0.22f, 0, 0.02f)
                    );
            }
        ),
        .. UsableShapes.All,
        (
            "coin",
            s =>
            {
                // Lathe turns its profile about the y axis. The turn of 90 degrees makes the
                // coin's faces look along z.
                s.At(Flame, default, new(90, 0, 0))
                    .Lathe(18, (0, -0.03f), (0.16f, -0.03f), (0.18f, 0), (0.16f, 0.03f), (0, 0.03f));
                // At 0.07 deep, the square stands out on both faces of the coin, which is 0.06
                // thick.
                s.At(Ember, default).Box(0.1f, 0.1f, 0.07f, 0.01f);
            }
        ),
    ];

    /// <summary>
    /// Angles count from +y towards +x: 0 degrees gives (0, far) and 90 gives (far, 0).
    /// </summary>
    static (float, float) Ray(float degrees, float far)
    {
        var (sin, cos) = MathF.SinCos(degrees * Num.DegToRad);
        return (sin * far, cos * far);
    }

    public static byte[] ToGlb(string name, Action<Sculptor> make)
    {
        var sculptor = new Sculptor();
        make(sculptor);
        var root = new Node(name);
        var renderer = new Node(name, root).Add<MeshRenderer>()!;
        renderer.Mesh = sculptor.Build(name);
        byte[] file = GltfWriter.Write(root);
        // The nodes serve only the export, so they go once the bytes are written.
        Engine.DestroyNow(root);
        return file;
    }
}
