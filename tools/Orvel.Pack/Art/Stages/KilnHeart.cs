/*
 * Builds the stage "kilnheart": a paved floor with glowing cracks, a brick wall with fire in its
 * joints, the barred opening of the fire, stacks of wares and a pit along the front edge. The
 * builder calls the helpers in turn and hands them one Random, so their order decides what is
 * drawn for each. The floor's warmth, the opening and the rows of wares are all placed by HeartX
 * and WallZ and move with them. Colours with alpha 0 glow and count as lamps for BakedLight.
 */
using static Orvel.Packing.Palette;
using static Orvel.Packing.Props;

namespace Orvel.Packing;

/// <summary>
/// 窑心, the inside of the great kiln: a cracked floor over the fire, and a wall of glazed brick round its heart.
/// </summary>
static class KilnHeart
{
    const float HalfWidth = 28;
    const float WallZ = 5.2f;
    const float EdgeZ = -4.6f;

    /// <summary>The x of the opening through which the fire is seen. The stage's zone "heart" lies before it.</summary>
    const float HeartX = -2;

    static readonly Color slag = new(0.2f, 0.17f, 0.22f);
    /// <summary>
    /// Alpha 0 is below BakedLight's limit of 0.2, so cracks in this colour count as glowing.
    /// </summary>
    static readonly Color lava = Ember with { A = 0 };

    public static readonly Stage Stage = new(
        "kilnheart",
        parts =>
        {
            Floor(parts.Ground, parts.Random);
            Wall(parts.Back, parts.Random);
            parts.Back.Thing(new(HeartX, 0, WallZ - 0.1f), 0, Heart);
            // Wares stand in pairs mirrored about the opening: x = 3.5 has its partner at -7.5,
            // both 5.5 metres from HeartX. That keeps the fire in view.
            for (float x = HeartX + 5.5f; x < HalfWidth; x += 5)
            {
                parts.Back.Thing(new(x, 0, WallZ - 0.6f), 0, s => Wares(s, parts.Random));
                parts.Back.Thing(new(2 * HeartX - x, 0, WallZ - 0.6f), 0, s => Wares(s, parts.Random));
            }
            FirePit(parts.Front, parts.Random);
        }
    );

    /// <summary>
    /// Takes exactly one draw. NextSingle stays below 1, so the result runs from the first bound up
    /// to the second.
    /// </summary>
    static float Between(Random random, float from, float to) => float.Lerp(from, to, random.NextSingle());

    static void Floor(Sculptor s, Random random)
    {
        // Warmth falls from the foot of the opening to nothing at 8 metres, or 16 sideways because
        // x is halved. Four metres straight in front, nearness is 0.5 and the slab goes 0.35 of
        // the way to Clay. Max keeps slabs farther off from getting a negative share.
        Color Heat(Vector2 place)
        {
            float nearness = 1 - new Vector2((place.X - HeartX) * 0.5f, place.Y - WallZ).Length() / 8;
            return Color.Lerp(Color.Lerp(slag, Dusk, 0.45f), Clay, Math.Max(nearness, 0) * 0.7f);
        }

        Paving(s, -HalfWidth, HalfWidth, EdgeZ, WallZ + 0.5f, 1.1f, random, Heat);
        // Cracks start at both edges, those at the wall shifted by 1.3 so that they do not face
        // the front ones. The small height keeps them from sinking into the paving.
        for (float x = -HalfWidth; x < HalfWidth; x += 2.7f)
        {
            Crack(s, new(x, 0.004f, EdgeZ), Between(random, -30, 30), random);
            Crack(s, new(x + 1.3f, 0.004f, WallZ), Between(random, 150, 210), random);
        }
    }

    /// <summary>A crack that runs in from an edge and thins out, so that the middle of the floor stays calm.</summary>
    static void Crack(Sculptor s, Vector3 from, float heading, Random random)
    {
        // The width sets the number of pieces: from 0.1 come 0.1, 0.07 and 0.04, then it stops.
        for (float width = Between(random, 0.08f, 0.15f); width > 0.02f; width -= 0.03f)
        {
            // Turns from the first heading, not from the last piece, so bends do not add up.
            // Headings lie within 30 degrees of straight in, and 50 more makes 80, so a crack
            // never turns back to its edge.
            float face = heading + Between(random, -50, 50);
            float length = Between(random, 0.4f, 0.8f);
            Vector3 way = PlayerDef.Face2Dir(face) * length;
            // The box is centred halfway along the piece and turned to lie along it; the next
            // piece starts where this one ends.
            s.At(lava, from + way / 2, new(0, face, 0)).Box(width, 0.01f, length, 0);
            from += way;
        }
    }

    /// <summary>
    /// A wall of brick, with the fire behind it showing in the joints. Higher rows stand out further, as in a vault.
    /// </summary>
    static void Wall(Sculptor s, Random random)
    {
        // The glow stands behind the bricks and shows through joints 5 cm wide. FindLamps counts
        // glowing area whether or not something hides it, so bricks in front do not make its lamps
        // weaker.
        s.At(Shade(Vermilion, 0.25f) with { A = 0 }, new(0, 3, WallZ + 0.6f)).Box(2 * HalfWidth, 6, 0.1f, 0);
        for (int row = 0; row < 8; row++)
        for (float x = -HalfWidth + row % 2 * 0.7f; x < HalfWidth; x += 1.4f)
        {
            // About one brick in nine is glazed. The others lose Clay with height, from 0.22 down
            // to 0.045 in the top row.
            Color brick = random.Next(9) == 0 ? Shade(DeepGlaze, 0.2f) : Color.Lerp(slag, Clay, 0.22f - row * 0.025f);
            // The step forward grows with the square of the row: nothing at the bottom, 0.29 at
            // the top.
            var at = new Vector3(x, 0.34f + row * 0.68f, WallZ + 0.3f - row * row * 0.006f);
            s.At(Tint(brick, random, 0.2f), at).Box(1.35f, 0.63f, 0.5f, 0.05f);
        }
    }

    static void Heart(Sculptor s)
    {
        var middle = new Vector3(0, 1.9f, 0);
        var upright = new Vector3(-90, 0, 0);
        (Color Color, float Radius)[] rings = [(Vermilion, 1.7f), (Ember, 1.4f), (Flame, 1), (Bone, 0.55f)];
        // Flat discs turned to face the player. Each smaller one lies 0.02 further out, and a
        // disc's middle rises only 0.01, so no disc pokes through the next.
        for (int i = 0; i < rings.Length; i++)
            s.At(rings[i].Color with { A = 0 }, middle, upright)
                .Lathe(28, (rings[i].Radius, 0.02f * i), (0, 0.02f * i + 0.01f));
        for (float degrees = 0; degrees < 360; degrees += 22.5f)
        {
            var (sin, cos) = MathF.SinCos(degrees * Num.DegToRad);
            // Turning by -degrees keeps the stones pointing away from the middle; 16 of them close
            // the ring.
            s.At(Shade(Stone, 0.35f), middle + new Vector3(sin * 1.9f, cos * 1.9f, -0.15f), new(0, 0, -degrees))
                .Box(0.7f, 0.55f, 0.6f, 0.06f);
        }
        // The outer bars are shorter, 2.62 against 3.5, to follow the round opening and end behind
        // its stones.
        for (int bar = -2; bar <= 2; bar++)
            s.At(Ink, middle + new Vector3(bar * 0.6f, 0, -0.2f)).Box(0.09f, 3.5f - bar * bar * 0.22f, 0.09f, 0.02f);
    }

    /// <summary>Stacks of firing boxes, with what is being fired on top.</summary>
    static void Wares(Sculptor s, Random random)
    {
        for (int stack = -1; stack <= 1; stack++)
        {
            // One to five boxes, as the upper bound is left out. Their number also sets the height
            // of the pot and, by odd or even, its kind.
            int boxes = random.Next(1, 6);
            for (int i = 0; i < boxes; i++)
                s.At(Tint(Shade(PaleClay, 0.35f), random, 0.15f), new(stack * 0.95f, i * 0.36f, 0))
                    .Lathe(14, (0.38f, 0), (0.44f, 0.05f), (0.44f, 0.3f), (0.38f, 0.36f), (0, 0.36f));
            Color glaze = random.Next(2) == 0 ? Celadon : Glaze;
            s.Thing(new(stack * 0.95f, boxes * 0.36f, 0), 0, pot => Pot(pot, glaze, boxes % 2));
        }
    }

    static void FirePit(Sculptor s, Random random)
    {
        // The glow lies half a metre below the floor, from the edge to 6 metres in front of it.
        s.At(Shade(Vermilion, 0.45f) with { A = 0 }, new(0, -0.5f, EdgeZ - 3)).Box(2 * HalfWidth, 0.1f, 6, 0);
        for (float x = -HalfWidth; x < HalfWidth; x += 1.1f)
        {
            // The rim stones reach from just above the floor down to the glow, so they close the
            // side of the floor.
            s.At(Tint(slag, random, 0.2f), new(x, -0.22f, EdgeZ - 0.2f)).Box(1.06f, 0.6f, 0.5f, 0.06f);
            var crust = new Vector3(x, -0.44f, EdgeZ - Between(random, 1, 4));
            // Lumps squeezed to 0.15 of their height float on the glow like crust. One in three
            // glows itself.
            s.At(random.Next(3) == 0 ? Shade(Ember, 0.25f) with { A = 0 } : slag, crust, default, new(1.6f, 0.15f, 1))
                .Ball(Between(random, 0.15f, 0.45f), 8);
        }
    }
}
