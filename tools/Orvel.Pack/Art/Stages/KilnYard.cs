/*
 * Builds the stage "kilnyard". BuildDivided paves a brick yard and a stone court round an open
 * pit, then calls Surroundings for the kilns, walls, sheds and chains, and last sets the partition
 * and gate pillars. The floor colours are worked out from the same kiln positions and pit
 * rectangle that place the fires, so light and fire move together. The helpers build round their
 * own origin with the front towards negative z, and share one Random whose draws depend on the
 * order of calls.
 */
using static Orvel.Packing.Palette;
using static Orvel.Packing.Props;

namespace Orvel.Packing;

/// <summary>窑场, the yard before three great kilns: sooty brick, open fires, stacked wood, chains in front.</summary>
static class KilnYard
{
    // The stage's tree has solids and zones at the same positions.
    const float PartitionX = -7.5f;
    const float GateX = 2;
    /// <summary>
    /// Seen from above: Y and Height run along z, so the hole covers x 6 to 9 and z 0.5 to 4.
    /// </summary>
    static readonly Rect pit = new(6, 0.5f, 3, 3.5f);

    const float FarEdge = 6.2f;
    const float NearEdge = -9.5f;
    const float SideEdge = 30;

    static readonly Color soot = new(0.23f, 0.2f, 0.22f);
    /// <summary>
    /// Reads soot, so it must stay below it: static fields are set in the order they are written.
    /// </summary>
    static readonly Color brick = Color.Lerp(Clay, soot, 0.45f);
    /// <summary>
    /// The x of the kilns. KilnLight and Surroundings both read it, so a kiln moved here takes its
    /// light on the floor along. The walls between them have their own spacing in Surroundings.
    /// </summary>
    static readonly float[] kilns = [-14, 0.5f, 15];

    /// <summary>A wall divides the brick yard; behind a gate lies a stone court with a fire pit.</summary>
    public static readonly Stage Stage = new("kilnyard", BuildDivided);

    static void BuildDivided(Stage.Parts parts)
    {
        var (ground, random) = (parts.Ground, parts.Random);
        Paving(ground, -SideEdge, GateX, NearEdge, FarEdge, 0.72f, random, BrickFloor);
        // The court is paved in four pieces that leave the pit open: the strip in front, then
        // left, right and behind. One piece over the whole court would cover the hole.
        Paving(ground, GateX, SideEdge, NearEdge, pit.Y, 1, random, StoneFloor);
        Paving(ground, GateX, pit.X, pit.Y, FarEdge, 1, random, StoneFloor);
        Paving(ground, pit.Right, SideEdge, pit.Y, FarEdge, 1, random, StoneFloor);
        Paving(ground, pit.X, pit.Right, pit.Top, FarEdge, 1, random, StoneFloor);
        ground.Thing(new(pit.Center.X, 0, pit.Center.Y), 0, s => FirePit(s, pit.Width, pit.Height, random));
        // A sill of flat stones through the gate, hiding the seam where the two pavings meet at
        // GateX.
        for (float z = -4; z < 4.5f; z += 0.9f)
            ground.At(Tint(Stone, random, 0.12f), new(GateX, 0, z)).Box(0.6f, 0.05f, 0.86f, 0.02f);

        Surroundings(parts);
        // Starts at z -0.5 and runs 6.8 metres back, just past the far edge of the paving.
        parts.Back.Thing(new(PartitionX, 0, -0.5f), 0, s => Partition(s, 6.8f, random));
        parts.Back.Thing(new(GateX + 0.6f, 0, 4.3f), 0, s => Pillar(s, 3.2f, random));
        // The near pillar goes into a piece of its own named "Pillar", not into the back like its
        // lower twin at z 4.3.
        parts.Piece("Pillar").Thing(new(GateX + 0.6f, 0, -4.3f), 0, s => Pillar(s, 4.2f, random));
    }

    static Color BrickFloor(Vector2 at) => Lit(Color.Lerp(soot, Stone, 0.3f), KilnLight(at));

    static Color StoneFloor(Vector2 at)
    {
        // 1 in the middle of the pit and 0 at 4 metres. With the factor 1.3, the rim 1.5 metres
        // from the middle still gets 0.81. The stronger of the two fires counts, not their sum, so
        // the floor does not get brighter where they overlap.
        float pitLight = 1 - Vector2.Distance(at, pit.Center) / 4;
        return Lit(Color.Lerp(soot, Stone, 0.55f), MathF.Max(KilnLight(at), pitLight * 1.3f));
    }

    /// <summary>How much the kilns light this position: 1 before the mouth of one, 0 or less out of reach.</summary>
    static float KilnLight(Vector2 at) =>
        kilns.Max(x => 1 - new Vector2((at.X - x) * 0.55f, at.Y - 5.6f).Length() / 6.5f);

    /// <summary>
    /// The clamp is needed on both sides: far from a kiln the value is negative, and near the pit
    /// it can pass 1. At most 0.85 of the fire's colour is mixed in, so some of the floor's own
    /// colour remains.
    /// </summary>
    static Color Lit(Color floor, float fire) =>
        Color.Lerp(floor, Color.Lerp(Clay, Ember, 0.45f), Math.Clamp(fire, 0, 1) * 0.85f);

    static void Surroundings(Stage.Parts parts)
    {
        var (back, random) = (parts.Back, parts.Random);
        // Between the kilns the camera sees the ground as far as the shed.
        parts.Ground.At(Shade(soot, 0.35f), new(0, -0.08f, 9.2f)).Box(68, 0.1f, 6.4f, 0);
        foreach (float x in kilns)
            back.Thing(new(x, 0, 8.6f), 0, s => Kiln(s, random));
        // Four groups at x -21.5, -6.9, 7.7 and 22.3, which puts the middle two between the kilns
        // and the others outside them. The wood and pots stand about a metre before the wall.
        for (int i = -1; i < 3; i++)
        {
            float x = i * 14.6f - 6.9f;
            back.Thing(new(x, 0, 6.2f), 0, s => Wall(s, 5.4f, random));
            back.Thing(new(x - 1.1f, 0, 5.2f), 0, s => WoodPile(s, 2.6f, 5, random));
            back.Thing(new(x + 1.3f, 0, 5.1f), 0, s => Pot(s, Clay), 1.3f);
            back.Thing(new(x + 2.1f, 0, 5.3f), 0, s => Pot(s, DeepGlaze, 1), 1.35f);
        }
        foreach (float x in (float[])[-21, -7.4f, 8.2f, 22])
            back.Thing(new(x, 0, 13), 0, Chimney);
        // The step of 5.4 is a little less than a shed's width of 5.5, so the row closes without
        // gaps.
        for (float x = -33; x < 34; x += 5.4f)
            back.Thing(new(x, 0, 12), 0, s => Shed(s, random));
        // The step equals the span given to Chain, so a chain ends at the next post. Change both
        // together.
        for (float x = -27; x < 28; x += 3.4f)
            parts.Front.Thing(new(x, 0, -5.7f), 0, s => Chain(s, 3.4f, random));
    }

    static void Shed(Sculptor s, Random random)
    {
        s.At(Tint(Color.Lerp(brick, Night, 0.4f), random), new(0, 2.6f, 0.5f)).Box(5.5f, 5.2f, 0.5f, 0.02f);
        // The window lies just in front of the wall, and its bar a little further out again, or
        // they would be hidden.
        s.At(Ember with { A = 0 }, new(0, 3.1f, 0.22f)).Box(0.8f, 1, 0.06f, 0.02f);
        s.At(Ink, new(0, 3.1f, 0.18f)).Box(0.08f, 1.1f, 0.06f, 0);
        s.Thing(new(0, 5, -0.6f), 0, roof => TileRoof(roof, 5.6f, 2.4f, 1.4f, Color.Lerp(soot, Dusk, 0.3f), random));
    }

    /// <summary>A post, and the chain that sags from it to the next one.</summary>
    static void Chain(Sculptor s, float span, Random random)
    {
        s.At(Shade(Wood, 0.3f), new(0, 0.45f, 0)).Box(0.2f, 0.9f, 0.2f, 0.03f);
        for (int i = 0; i < 8; i++)
        {
            // Links sit in the middle of eight equal parts. The sine lets the chain hang 0.3 lower
            // halfway, and the cosine tilts the links most near the posts and hardly in the
            // middle.
            float along = (i + 0.5f) / 8;
            var (sin, cos) = MathF.SinCos(along * MathF.PI);
            // Every other link is half as thick, which looks like links turned against each other.
            var link = new Vector3(1, 0.6f, i % 2 == 0 ? 0.5f : 1);
            s.At(Stone, new(along * span, 0.78f - sin * 0.3f, 0), new(0, 0, 40 * cos), link).Ball(0.13f, 8);
        }
        // About one span in three has a heap of coal before it.
        if (random.Next(3) == 0)
            s.Thing(new(span / 2, 0, -0.3f), 0, heap => Coal(heap, random));
    }

    /// <summary>A breast-high wall, a metre thick, that runs away from the player. Pots dry on it.</summary>
    static void Partition(Sculptor s, float length, Random random)
    {
        const int rows = 4;
        const float course = 0.34f;
        for (int row = 0; row < rows; row++)
        {
            float y = (row + 0.5f) * course;
            // Two bricks lie across the wall, and the joint between them changes from x -0.1 to
            // 0.1 with the row. The widths 0.37 and 0.57 swap sides, so the joints do not run
            // straight up.
            float split = row % 2 == 0 ? 0.4f : 0.6f;
            for (float z = 0; z < length; z += 0.68f)
            {
                s.At(Tint(Clay, random, 0.2f), new(split / 2 - 0.5f, y, z + 0.34f))
                    .Box(split - 0.03f, 0.31f, 0.65f, 0.03f);
                s.At(Tint(Clay, random, 0.2f), new(split / 2, y, z + 0.34f)).Box(0.97f - split, 0.31f, 0.65f, 0.03f);
            }
        }
        // A dark core behind the bricks, so that one cannot see through the joints.
        s.At(soot, new(0, rows * course / 2, length / 2)).Box(0.9f, rows * course, length - 0.1f, 0);
        for (float z = 0; z < length; z += 0.85f)
            s.At(Tint(Stone, random, 0.12f), new(0, rows * course + 0.07f, z + 0.38f)).Box(1.2f, 0.16f, 0.82f, 0.04f);
        // The pots stand at 1.51, exactly the top of the cover stones. A new one needs a z below
        // the length of the wall.
        foreach (
            var (z, glaze, kind) in ((float, Color, int)[])[(0.5f, Glaze, 2), (2.2f, PaleClay, 0), (4, DeepGlaze, 1)]
        )
            s.Thing(new(0, rows * course + 0.15f, z), 0, pot => Pot(pot, glaze, kind), 0.8f);
    }

    /// <summary>A gate post of brick with a fire bowl on top.</summary>
    static void Pillar(Sculptor s, float high, Random random)
    {
        s.At(Stone, new(0, 0.2f, 0)).Box(1.2f, 0.4f, 1.2f, 0.06f);
        // Stopping 0.1 early keeps rounding from adding a course: for 3.2 the last one starts at
        // 2.8 and ends at 3.2. For 4.2 it ends at 4.4, which the cap stone still covers.
        for (float y = 0.4f; y < high - 0.1f; y += 0.4f)
            s.At(Tint(Color.Lerp(brick, Clay, 0.4f), random, 0.18f), new(0, y + 0.2f, 0)).Box(0.9f, 0.4f, 0.9f, 0.04f);
        s.At(Stone, new(0, high + 0.1f, 0)).Box(1.2f, 0.3f, 1.2f, 0.06f);
        s.At(Ink, new(0, high + 0.25f, 0)).Round(12, (0.15f, 0), (0.42f, 0.22f), (0.46f, 0.32f));
        // A glowing disc just under the rim fills the bowl, and the flame stands on it.
        s.At(Vermilion with { A = 0 }, new(0, high + 0.55f, 0)).Lathe(12, (0.44f, 0), (0, 0.02f));
        s.Thing(new(0, high + 0.55f, 0), 0, Tongue);
    }

    /// <summary>An open hole with a stone rim; its brick sides glow the more the deeper they go.</summary>
    static void FirePit(Sculptor s, float wide, float deep, Random random)
    {
        const float floor = -0.95f;
        for (int row = 0; row < 3; row++)
        {
            // From top to bottom the share of Vermilion is 0.15, 0.5 and 0.85, and alpha 0.6, 0.35
            // and 0.1. Of these only 0.1 is under BakedLight's limit for a lamp. The three courses
            // reach from the ground down to the floor of the pit.
            Color glow = Color.Lerp(soot, Vermilion, 0.15f + row * 0.35f) with { A = 0.6f - row * 0.25f };
            float y = -0.18f - row * 0.31f;
            // Bricks line the far side here, and the next call adds left and right. The near side
            // gets none, as it faces away from the player.
            for (float x = -wide / 2; x < wide / 2; x += 0.6f)
                s.At(Tint(glow, random, 0.15f), new(x + 0.3f, y, deep / 2 + 0.1f)).Box(0.6f, 0.31f, 0.2f, 0.03f);
            s.Both((_, side) => s.At(glow, new(side * (wide / 2 + 0.1f), y, 0)).Box(0.2f, 0.31f, deep, 0.03f));
        }
        // Its top is level with the floor height, and the extra 0.4 carries it under the side
        // walls.
        s.At(Ember with { A = 0 }, new(0, floor - 0.05f, 0)).Box(wide + 0.4f, 0.1f, deep + 0.4f, 0);
        for (int i = 0; i < 46; i++)
        {
            var at = new Vector3(
                (random.NextSingle() - 0.5f) * (wide - 0.3f),
                floor,
                (random.NextSingle() - 0.5f) * deep
            );
            // Of 46 pieces 12 are flames, 12 glowing lumps and 22 dark ones. The lumps' angles
            // come from i, so turning them takes no draws.
            if (i % 4 == 0)
                s.Thing(at, 0, Tongue, 0.7f + random.NextSingle() * 0.6f);
            else
                s.At(i % 3 == 0 ? Flame with { A = 0 } : Ink, at, new(i * 37, i * 61, 0))
                    .Box(0.3f, 0.22f, 0.26f, 0.06f);
        }
        s.Both(
            (_, side) =>
            {
                // These two strips are 0.48 longer than the hole and cover the corners, so the
                // side strips only need its depth.
                s.At(Straw, new(0, 0, side * (deep / 2 + 0.12f))).Box(wide + 0.48f, 0.07f, 0.24f, 0.02f);
                s.At(Straw, new(side * (wide / 2 + 0.12f), 0, 0)).Box(0.24f, 0.07f, deep, 0.02f);
            }
        );
    }

    /// <summary>
    /// Two flames with their foot at the origin, so callers can set them on a surface and scale
    /// them. The smaller one stands in front.
    /// </summary>
    static void Tongue(Sculptor s)
    {
        s.At(Ember with { A = 0 }).Strand(8, (0, 0, 0, 0.24f), (0.05f, 0.33f, 0, 0.16f), (0.16f, 0.72f, 0, 0.02f));
        s.At(Flame with { A = 0 }, new(0, 0, -0.14f)).Strand(8, (0, 0, 0, 0.16f), (0.08f, 0.42f, 0, 0.02f));
    }

    /// <summary>
    /// A kiln with its middle at the origin and its mouth towards negative z. Only the front gets
    /// single bricks; the rest is the smooth body.
    /// </summary>
    public static void Kiln(Sculptor s, Random random)
    {
        s.At(brick).Round(26, (3.5f, 0), (3.55f, 1.2f), (3.2f, 2.7f), (2.2f, 4), (0.9f, 4.8f), (0.8f, 5));
        for (int row = 0; row < 6; row++)
        {
            // The cube keeps the lower courses almost upright and draws in the upper ones, from
            // 3.56 to about 2.92, close to the curve of the body.
            float y = 0.35f + row * 0.56f,
                r = 3.56f - MathF.Pow(row / 6f, 3) * 1.1f;
            for (int i = 0; i < 11; i++)
            {
                // 180 degrees is the front. Eleven bricks at steps of 13 reach 65 degrees to
                // either side, and odd rows shift by half a step to break the joints.
                float angle = 180 + (i - 5) * 13 + row % 2 * 6.5f;
                var (sin, cos) = MathF.SinCos(angle * Num.DegToRad);
                // Leaves room for the mouth in the lower four rows: in row 0 the bricks at 167,
                // 180 and 193 are left out and the one at 154 stays.
                if (MathF.Abs(angle - 180) < 24 && row < 4)
                    continue;

                s.At(Tint(brick, random, 0.22f), new(sin * r, y, cos * r), new(-row * row * 0.9f, angle, 0))
                    .Box(0.7f, 0.44f, 0.12f, 0.03f);
            }
        }
        foreach (var (y, r) in ((float, float)[])[(1.9f, 3.5f), (3.3f, 2.85f)])
            s.At(Ink, new(0, y, 0))
                .Lathe(26, (r - 0.1f, -0.08f), (r + 0.06f, -0.07f), (r + 0.02f, 0.07f), (r - 0.12f, 0.08f));
        s.At(Shade(brick, 0.4f), new(0, 5, 0))
            .Round(16, (1, -0.1f), (1.05f, 0.2f), (0.75f, 0.3f), (0.72f, 2.4f), (0.85f, 2.5f));

        // The mouth: a stone arch round the fire. The smaller its tongues, the brighter.
        s.At(Color.Lerp(Vermilion, Ember, 0.5f) with { A = 0 }, new(0, 1.15f, -3.6f)).Plate(0.1f, Arch(0.95f, 1.75f));
        // Each smaller set stands 0.05 nearer to the player, or the larger one would hide it.
        foreach (
            var (size, color, z) in ((float, Color, float)[])
                [(1, Ember, -3.63f), (0.74f, Flame, -3.68f), (0.45f, Bone, -3.73f)]
        )
            for (int i = -2; i < 3; i++)
                s.At(color with { A = 0 }, new(i * 0.36f * size, 0.2f, z), default, new(1, 1, 0.1f))
                    .Strand(
                        9,
                        (0, 0, 0, 0.3f * size),
                        (0.03f, 0.55f * size, 0, 0.22f * size),
                        (i % 2 == 0 ? 0.14f : -0.06f, (1.6f - MathF.Abs(i) * 0.3f) * size, 0, 0.02f)
                    );
        for (int i = 0; i < 9; i++)
        {
            // Nine stones make a half circle from -90 to 90 degrees. They are turned by the
            // opposite of that angle, so that they follow the arch.
            var (sin, cos) = MathF.SinCos((i - 4) * 22.5f * Num.DegToRad);
            s.At(Tint(Stone, random, 0.12f), new(sin * 1.16f, 1.3f + cos * 1.16f, -3.72f), new(0, 0, (4 - i) * 22.5f))
                .Box(0.44f, 0.4f, 0.42f, 0.05f);
        }
        s.Both(
            (_, x) =>
            {
                for (int i = 0; i < 3; i++)
                    s.At(Tint(Stone, random, 0.12f), new(x * 1.17f, 0.22f + i * 0.42f, -3.72f))
                        .Box(0.42f, 0.4f, 0.42f, 0.05f);
            }
        );
        // Three glowing coals with dark ones between them, in front of the flames. Alpha 0.1 still
        // counts as a lamp.
        for (int i = 0; i < 5; i++)
            s.At(i % 2 == 0 ? Ember with { A = 0.1f } : Ink, new(-0.7f + i * 0.35f, 0.14f, -3.84f)).Ball(0.2f, 8);
    }

    /// <summary>
    /// The outline of the mouth for a plate placed at height 1.15, hence the -1.15 that brings its
    /// foot to the ground. High must be at least half, or the round part would begin below the
    /// foot.
    /// </summary>
    static (float, float)[] Arch(float half, float high)
    {
        var points = new List<(float, float)> { (-half, -1.15f), (half, -1.15f) };
        // Goes on from the lower right corner, over the top to the left, so the outline does not
        // cross itself. For 0.95 and 1.75 the points run from (0.95, -0.35) over (0, 0.6) to
        // (-0.95, -0.35).
        for (int i = 0; i <= 8; i++)
        {
            var (sin, cos) = MathF.SinCos(i / 8f * MathF.PI);
            points.Add((cos * half, high - 1.15f - half + sin * half));
        }
        return [.. points];
    }

    public static void Wall(Sculptor s, float wide, Random random)
    {
        // Odd rows start half a brick later. No brick starts with 0.3 or less of the width left,
        // which limits how far a row runs past the end.
        for (int row = 0; row < 7; row++)
        for (float x = -wide / 2 + row % 2 * 0.4f; x < wide / 2 - 0.3f; x += 0.8f)
            s.At(Tint(brick, random, 0.2f), new(x + 0.4f, 0.26f + row * 0.5f, 0.5f)).Box(0.76f, 0.46f, 0.5f, 0.04f);
        s.At(Shade(brick, 0.3f), new(0, 3.7f, 0.5f)).Box(wide + 0.3f, 0.24f, 0.9f, 0.06f);
        s.Thing(new(0, 2.75f, 0.1f), 0, p => Lantern(p, Ember), 1.4f);
    }

    static void Chimney(Sculptor s)
    {
        s.At(Shade(brick, 0.25f)).Round(14, (1.1f, 0), (0.95f, 4), (0.75f, 9), (0.95f, 9.3f), (0.9f, 9.8f));
        // One ring shape fits both heights: the stack's radius there is about 0.99 and 0.87,
        // between the ring's inner 0.8 and outer 1.04.
        foreach (float y in (float[])[3, 6])
            s.At(Ink, new(0, y, 0)).Lathe(14, (0.8f, -0.1f), (1.04f, -0.1f), (1.0f, 0.1f), (0.8f, 0.1f));
    }

    static void Coal(Sculptor s, Random random)
    {
        // Lumps 0, 5 and 10 glow, yet their alpha of 0.2 is not below BakedLight's limit, so a
        // heap adds no lamp.
        for (int i = 0; i < 12; i++)
            s.At(
                    i % 5 == 0 ? Ember with { A = 0.2f } : Tint(Ink, random, 0.3f),
                    new(
                        (float)random.NextDouble() * 1.6f - 0.8f,
                        0.1f + (float)random.NextDouble() * 0.35f,
                        (float)random.NextDouble() * 0.6f
                    ),
                    new(i * 37, i * 61, 0)
                )
                .Box(0.34f, 0.28f, 0.3f, 0.07f);
    }
}
