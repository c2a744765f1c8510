/*
 * Builds the "nightfair" stage and a table of separate meshes that share its colours and helpers.
 * Build lays the two quays first, then sets booths, tree, drum stage, bridge and houses on Back,
 * and lamps on Front, with lotuses on both. The bank constants fix the river's place, and quays,
 * bridge, houses and lotuses all follow from them. Build passes the stage's Random along, so the
 * order of its calls decides which values each piece gets.
 */
using static Orvel.Packing.Palette;
using static Orvel.Packing.Props;

namespace Orvel.Packing;

/// <summary>
/// 夜市, two quays of booths under lanterns, and the river between them: a moon bridge, lights that drift on the water,
/// and the ferry. The water itself and all that moves stand in the stage's tree.
/// </summary>
static class NightFair
{
    /// <summary>
    /// The x where the west quay ends and the river begins. It must stay a constant, as must
    /// EastBank, because Build uses both in a relational pattern.
    /// </summary>
    const float WestBank = -3.6f;
    const float EastBank = 14.6f;
    /// <summary>
    /// Quays and ferry deck have their top at y = 0, so the water lies 0.45 below them.
    /// </summary>
    const float WaterLevel = -0.45f;

    /// <summary>The z of the booths.</summary>
    const float Front = 5.2f;

    /// <summary>
    /// Static fields are set in text order, so keep these colours above Stage and Shapes; an
    /// initialiser that ran Build earlier would see default colours.
    /// </summary>
    static readonly Color rose = new(0.96f, 0.45f, 0.58f);
    static readonly Color slate = Color.Lerp(Color.Lerp(Stone, Celadon, 0.25f), Paper, 0.22f);
    static readonly Color lacquer = Color.Lerp(Vermilion, Wood, 0.3f);

    public static readonly Stage Stage = new("nightfair", Build)
    {
        Light = new(Ambient: new(0.26f, 0.31f, 0.56f), Strength: 0.42f, Reach: 3.9f),
    };

    /// <summary>Meshes that the stage's tree or an effect places, such as the ferry.</summary>
    public static readonly (string Name, Action<Sculptor> Make)[] Shapes =
    [
        ("ferry", Ferry),
        ("ferry_rail", Rail),
        ("rockets", Rockets),
        ("lantern", s => Lantern(s, Flame)),
    ];

    static void Build(Stage.Parts parts)
    {
        var random = parts.Random;
        Quay(parts, -30, WestBank);
        Quay(parts, EastBank, 42);

        (float X, Color Cloth)[] booths =
        [
            (-23.2f, Glaze),
            (-18.6f, Vermilion),
            (-11.6f, Dusk),
            (-7, Ember),
            (18, rose),
            (30.2f, Glaze),
            (34.8f, Vermilion),
        ];
        // Booths 4.6 apart leave 0.2 between awnings 4.4 wide. The wider gaps, centred on -15.1
        // and 24.1, take the tree and the drum stage. The cloth also decides the ware that Booth
        // sets out.
        foreach (var (x, cloth) in booths)
            parts.Back.Thing(new(x, 0, Front), 0, s => Booth(s, cloth, random));
        parts.Back.Thing(new(-15.1f, 0, Front + 0.7f), 0, s => PlumTree(s, random));
        parts.Back.Thing(new(24.1f, 0, Front), 0, s => DrumStage(s, random));
        parts.Back.Thing(new((WestBank + EastBank) / 2, 0, 8.2f), 0, s => MoonBridge(s, random));

        // Houses 5.1 wide stand 5.2 apart in a row that skips the river and 2 beyond each bank: x
        // = -4 is left out, and 16.8 is the first on the east side.
        for (float x = -30; x < 42; x += 5.2f)
            if (x is < WestBank - 2 or > EastBank + 2)
                parts.Back.Thing(new(x, 0, 9), 0, s => House(s, random));
        foreach (float x in (float[])[-21, -13, WestBank - 0.9f, EastBank + 0.9f, 22.5f, 30])
            parts.Front.Thing(new(x, 0, -4.7f), 0, StoneLamp);
        for (int i = 0; i < 34; i++)
        {
            // One lotus falls in each 34th of the river's width, so they spread without clumps.
            float x = float.Lerp(WestBank + 0.7f, EastBank - 0.7f, (i + random.NextSingle()) / 34);
            // Every third lotus floats in front, between z = -4.5 and -5.7. The others start at
            // 4.6 and reach 7.2 when i % 3 is 1, or 10.8 when it is 2. The water between -4.5 and
            // 4.6 stays clear.
            float z = i % 3 == 0 ? -4.5f - random.NextSingle() * 1.2f : 4.6f + random.NextSingle() * (i % 3 * 3.6f - 1);
            var part = z < 0 ? parts.Front : parts.Back;
            part.Thing(new(x, WaterLevel, z), i * 40, s => Lotus(s, i % 2 == 0 ? rose : Flame));
        }
    }

    static void Quay(Stage.Parts parts, float from, float to)
    {
        Paving(parts.Ground, from, to, -9, 12, 0.9f, parts.Random, _ => slate);
        // A quay that starts west of WestBank has its river side at to, the other at from. The
        // stones are 0.6 wide and centred 0.22 inland, so they overhang the bank by 0.08; they
        // reach from 0.02 above the paving down to -0.78, below the water.
        float edge = from < WestBank ? to - 0.22f : from + 0.22f;
        for (float z = -9; z < 14; z += 1.1f)
            parts.Ground.At(Tint(Paper, parts.Random), new(edge, -0.38f, z + 0.55f)).Box(0.6f, 0.8f, 1.05f, 0.04f);
    }

    /// <summary>Four poles, a striped roof, a counter with ware, and a row of lanterns below the eaves.</summary>
    static void Booth(Sculptor s, Color cloth, Random random)
    {
        const float Wide = 4;
        s.At(Shade(cloth, 0.35f), new(0, 1.3f, 1.7f)).Box(Wide, 2.6f, 0.1f);
        s.At(Wood, new(0, 0.42f, 0)).Box(Wide - 0.2f, 0.84f, 0.8f, 0.04f);
        s.At(cloth, new(0, 0.62f, -0.42f)).Box(Wide - 0.5f, 0.5f, 0.04f, 0);
        s.At(Straw, new(0, 0.87f, 0)).Box(Wide, 0.07f, 0.95f);
        s.Both((_, side) => s.At(lacquer, new(side * Wide / 2, 1.4f, -0.4f)).Box(0.14f, 2.8f, 0.14f));
        s.Thing(new(0, 2.75f, 0.9f), 0, roof => Awning(roof, Wide + 0.4f, cloth));
        for (int i = 0; i < 6; i++)
        {
            var at = new Vector3((i - 2.5f) * 0.62f, 0.9f, -0.1f);
            // The cloth's colour picks the ware by exact equality. Baskets draw nothing from
            // random, while each pot draws its kind, so a changed cloth also shifts later draws.
            if (cloth == Ember || cloth == rose)
                s.Thing(at, 0, ware => Basket(ware, i % 2 == 0 ? Ember : Moss), 0.72f);
            else
                s.Thing(at, 0, ware => Pot(ware, i % 2 == 0 ? Paper : Glaze, random.Next(3)), 0.6f);
        }
        // The lamps hang at z = -0.75, just in front of the awning's edge at 0.9 - 1.5 = -0.6.
        for (int i = 0; i < 4; i++)
            s.Thing(new((i - 1.5f) * 1.05f, 2.2f, -0.75f), 0, lamp => Lantern(lamp, i % 2 == 0 ? Flame : Ember));
    }

    static void PlumTree(Sculptor s, Random random)
    {
        s.At(Shade(Wood, 0.2f)).Strand(9, (0, 0, 0, 0.3f), (0.18f, 1.1f, 0, 0.2f), (-0.15f, 2.1f, -0.2f, 0.15f));
        // Strand without At keeps the trunk's colour. Both branches begin on or inside the trunk
        // and thinner than it, which hides the joins.
        s.Strand(7, (-0.15f, 2.1f, -0.2f, 0.13f), (-0.9f, 2.8f, -0.7f, 0.06f));
        s.Strand(7, (0.1f, 1.6f, -0.1f, 0.12f), (0.95f, 2.7f, -0.6f, 0.06f));
        // Each blossom takes five draws: x, y, z, colour and size. z runs from 0 to -1, so the
        // crown leans towards the player.
        for (int i = 0; i < 44; i++)
        {
            var at = new Vector3(
                random.NextSingle() * 3 - 1.5f,
                2.7f + random.NextSingle() * 1.3f,
                -random.NextSingle()
            );
            s.At(Color.Lerp(rose, Bone, random.NextSingle() * 0.6f) with { A = 0.5f }, at)
                .Ball(0.22f + random.NextSingle() * 0.2f, 7);
        }
        s.Both((_, side) => s.Thing(new(side * 0.8f, 2, -0.7f), 0, lamp => Lantern(lamp, rose)));
    }

    /// <summary>A platform with the great drum, before a screen of lanterns.</summary>
    static void DrumStage(Sculptor s, Random random)
    {
        const float Wide = 7.2f;
        s.At(Wood, new(0, 0.3f, 0.9f)).Box(Wide, 0.6f, 2.6f, 0.04f);
        s.At(lacquer, new(0, 0.34f, -0.42f)).Box(Wide - 0.3f, 0.36f, 0.05f);
        s.At(Night, new(0, 2.2f, 2.1f)).Box(Wide, 3.4f, 0.12f);
        s.Both((_, side) => s.At(lacquer, new(side * (Wide / 2 - 0.2f), 2.1f, -0.1f)).Box(0.3f, 3.4f, 0.3f, 0.04f));
        s.Thing(new(0, 3.75f, -0.5f), 0, roof => TileRoof(roof, Wide + 0.8f, 2.6f, 1.1f, DeepGlaze, random));

        var drum = new Vector3(0, 1.85f, 0.6f);
        // Turns the axis of a turned shape from y to -z, so that the drum's skin faces the player.
        var facing = new Vector3(-90, 0, 0);
        s.At(Vermilion, drum, facing).Round(24, (0.92f, -0.45f), (1.08f, 0), (0.92f, 0.45f));
        s.At(Paper, drum, facing).Lathe(24, (0.92f, 0.45f), (0, 0.46f));
        // Scaled to a twentieth in depth, the mark is almost flat and lies just in front of the
        // skin, whose middle is at z = 0.14.
        s.At(Vermilion, drum + new Vector3(0, -0.1f, -0.48f), default, new(1, 1, 0.05f))
            .Strand(10, (0, -0.1f, 0, 0.3f), (0.04f, 0.2f, 0, 0.2f), (-0.06f, 0.62f, 0, 0.02f));
        s.Both((_, side) => s.At(Ink, new(side * 0.6f, 0.9f, 0.6f), new(0, 0, side * 20)).Box(0.14f, 0.9f, 0.8f));
        // The columns leave the middle free for the drum, whose radius is 1.08.
        for (int row = 0; row < 3; row++)
            foreach (float x in (float[])[-2.7f, -1.85f, 1.85f, 2.7f])
                s.Thing(
                    new(x, 1.45f + row * 0.78f, 0.3f),
                    0,
                    lamp => Lantern(lamp, row == 1 ? Flame : Vermilion),
                    1.15f
                );
    }

    /// <summary>Crosses the whole river in three arches, with lanterns along its side.</summary>
    static void MoonBridge(Sculptor s, Random random)
    {
        // Half the river's 18.2 and 1 more, so 10.1: each end rests 1 beyond its bank.
        const float Half = (EastBank - WestBank) / 2 + 1;
        // Hides the palette's colour of the same name inside this method; here it is the width of
        // one slice of the bridge.
        const float Stone = 0.36f;
        // A cosine hump: 2.4 high in the middle and 0.5 at both ends.
        static float Deck(float x) => 0.5f + 1.9f * MathF.Cos(x / Half * MathF.PI / 2);
        // The height of a round arch that springs from the water. Max keeps the root from a
        // negative number, so outside the radius the result is WaterLevel and the stone goes down
        // to the water.
        static float Opening(float x, float middle, float radius) =>
            WaterLevel + MathF.Sqrt(MathF.Max(radius * radius - (x - middle) * (x - middle), 0));

        for (float x = -Half; x < Half; x += Stone)
        {
            // Abs makes the side arch count on both sides, so two calls give three arches. At x =
            // 0 the stone runs from -0.45 + 2.3 = 1.85 up to the deck at 2.4; between 2.3 and 3.5
            // a pier stands in the water.
            float low = MathF.Max(Opening(x, 0, 2.3f), Opening(MathF.Abs(x), 5.1f, 1.6f));
            float high = Deck(x);
            s.At(Tint(Color.Lerp(slate, Dusk, 0.55f), random, 0.05f), new(x, (low + high) / 2, 0))
                .Box(Stone, high - low, 1.6f, 0);
            s.At(Shade(slate, 0.25f), new(x, high, 0)).Box(Stone, 0.14f, 1.8f, 0.02f);
            // The rod ends at the deck height of the next slice, where the next rod starts, so the
            // handrail has no steps.
            s.At(lacquer)
                .Rod(new(x, high + 0.55f, -0.8f), new(x + Stone, Deck(x + Stone) + 0.55f, -0.8f), 0.05f, 0.05f, 6);
        }
        for (float x = -Half + 1.1f; x < Half; x += 1.5f)
        {
            s.At(lacquer, new(x, Deck(x) + 0.32f, -0.8f)).Box(0.13f, 0.64f, 0.13f);
            s.Thing(new(x, Deck(x) - 0.3f, -1.05f), 0, lamp => Lantern(lamp, Ember), 0.9f);
        }
    }

    static void House(Sculptor s, Random random)
    {
        s.At(Tint(Color.Lerp(Dusk, Paper, 0.3f), random), new(0, 2, 0.6f)).Box(5.1f, 4, 1.2f, 0.03f);
        s.Both((_, side) => s.At(Flame with { A = 0.3f }, new(side * 1.2f, 2.2f, -0.02f)).Box(0.8f, 0.9f, 0.05f));
    }

    /// <summary>Low, so that it hides nobody.</summary>
    static void StoneLamp(Sculptor s)
    {
        s.At(slate).Lathe(6, (0.3f, 0), (0.3f, 0.1f), (0.14f, 0.16f), (0.14f, 0.34f), (0.28f, 0.4f));
        s.At(Flame with { A = 0 }, new(0, 0.58f, 0)).Box(0.42f, 0.38f, 0.42f, 0.05f);
        s.At(DeepGlaze, new(0, 0.76f, 0)).Lathe(6, (0.4f, 0), (0.1f, 0.2f), (0, 0.32f));
    }

    static void Lotus(Sculptor s, Color color)
    {
        s.At(Moss, new(0, 0.02f, 0)).Lathe(9, (0.3f, 0), (0, 0.02f));
        // Each petal is a flattened strand, leaned by 52 degrees and turned by a sixth of a
        // circle.
        for (int i = 0; i < 6; i++)
            s.At(color with { A = 0.15f }, new(0, 0.04f, 0), new(52, i * 60, 0), new(1, 1, 0.4f))
                .Strand(6, (0, 0.04f, 0, 0.04f), (0, 0.14f, 0, 0.075f), (0, 0.27f, 0, 0.005f));
        s.At(Bone with { A = 0 }, new(0, 0.14f, 0)).Ball(0.07f, 8);
    }

    /// <summary>A deck of 8 by 7.8 metres about its middle, level with the quays.</summary>
    static void Ferry(Sculptor s)
    {
        // Shapes get no Random from their caller. A seed of its own gives the ferry the same tints
        // and lantern sizes on each run and takes no draws from the stage.
        var random = new Random(2);
        for (int i = 0; i < 15; i++)
            s.At(Tint(Color.Lerp(Wood, Straw, 0.4f), random, 0.1f), new(0, -0.07f, (i - 7) * 0.52f))
                .Box(8, 0.14f, 0.49f, 0.02f);
        // The hull's top at -0.11 lies inside the planks, which go down to -0.14, so no gap shows
        // between them.
        s.At(Shade(Wood, 0.45f), new(0, -0.32f, 0)).Box(7.9f, 0.42f, 7.85f, 0.08f);
        // Only the two z sides get a fixed rail; the x ends stay open for the separate bar that
        // Rail makes, 7.6 long to fit between these.
        foreach (float z in (float[])[-3.85f, 3.85f])
        {
            s.At(lacquer, new(0, 0.36f, z)).Box(8, 0.09f, 0.1f);
            for (int i = 0; i < 7; i++)
                s.At(lacquer, new((i - 3) * 1.31f, 0.22f, z)).Box(0.13f, 0.5f, 0.13f);
        }
        s.Both((_, side) => s.At(lacquer, new(side * 3.9f, 1.5f, 3.85f)).Box(0.14f, 3, 0.14f));
        LanternString(s, new(-3.9f, 3, 3.85f), new(3.9f, 3, 3.85f), 5, random);
    }

    /// <summary>The bar that closes an end of the ferry.</summary>
    static void Rail(Sculptor s)
    {
        s.At(lacquer, new(0, 0.5f, 0)).Box(0.1f, 0.09f, 7.6f);
        for (int i = 0; i < 5; i++)
            s.At(Straw, new(0, 0.3f, (i - 2) * 1.5f)).Box(0.12f, 0.6f, 0.12f);
    }

    /// <summary>A tub of fireworks.</summary>
    static void Rockets(Sculptor s)
    {
        s.At(Wood).Round(12, (0.32f, 0), (0.4f, 0.2f), (0.42f, 0.45f));
        s.At(Ink, new(0, 0.42f, 0)).Lathe(12, (0.4f, 0), (0, 0));
        Color[] papers = [Vermilion, Glaze, rose, Flame, Vermilion];
        for (int i = 0; i < papers.Length; i++)
        {
            // The lean runs from 18 to -18 degrees as x goes from -0.26 to 0.26, so the rockets
            // fan outwards. Tube and tip share foot and lean, and the tip starts at 0.6, where the
            // tube ends.
            var foot = new Vector3((i - 2) * 0.13f, 0.35f, i % 2 * 0.16f - 0.1f);
            var lean = new Vector3(0, 0, (2 - i) * 9);
            s.At(papers[i] with { A = 0.6f }, foot, lean).Lathe(8, (0.07f, 0), (0.07f, 0.6f));
            s.At(Bone with { A = 0.6f }, foot, lean).Lathe(8, (0.1f, 0.6f), (0, 0.82f));
        }
    }
}
