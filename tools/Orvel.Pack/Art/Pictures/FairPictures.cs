/*
 * Paints the night fair in layers (sky, town, lantern, jar and its eyes) and puts them together
 * into the finished pictures. Each layer is a lazy texture, painted on first use and then shared
 * by all who ask for it. Painter draws a layer from shapes and formulas, and Cel lays finished
 * textures over each other, which is cheaper. All lists the results by name as functions that
 * return PNG bytes, so a picture is made only when its function is called.
 */
using static Orvel.Packing.Palette;
using static Orvel.Packing.Shapes;

namespace Orvel.Packing;

/// <summary>The pictures of the night fair's story, and the pieces that they and its film are made of.</summary>
static class FairPictures
{
    public const int Wide = 960;
    public const int High = 540;

    /// <summary>The y at which the water begins, below the far bank.</summary>
    public const float Waterline = 420;

    /// <summary>
    /// Being lazy also keeps the order of the fields harmless: the painting methods need all and
    /// silhouette, which are declared further down and would still be unset if the layers were
    /// painted right here. The textures are shared, so compose on a Cel, which copies its
    /// background, and do not change their pixels.
    /// </summary>
    public static readonly Lazy<Texture> Sky = new(PaintSky);
    public static readonly Lazy<Texture> Town = new(PaintTown);
    public static readonly Lazy<Texture> Lantern = new(PaintLantern);
    public static readonly Lazy<Texture> Jar = new(PaintJar);
    public static readonly Lazy<Texture> Eyes = new(PaintEyes);

    public static readonly (string Name, Func<byte[]> Make)[] All =
    [
        ("stage_nightfair", () => LanternFilm.At(1.8f).ToTexture().ToPng()),
        ("fair_dark", () => new Cel(Sky.Value).WithTown().Dim(0.7f).ToTexture().ToPng()),
        ("fair_lantern", () => Lantern.Value.ToPng()),
        ("fair_thief", () => Thief().ToPng()),
        ("stand1071", () => Portraits.Woodcutter(angry: false).ToTexture().ToPng()),
        ("stand1071_angry", () => Portraits.Woodcutter(angry: true).ToTexture().ToPng()),
    ];

    static readonly Shape all = Box(-9, -9, Wide + 18, High + 18);
    static readonly Color silhouette = new(0.06f, 0.08f, 0.16f);

    /// <summary>
    /// Lay wants the middle of the piece, so this puts the town's lower edge on the picture's lower
    /// edge: a town 270 high has its middle at y = 405 and covers 270 to 540.
    /// </summary>
    public static Cel WithTown(this Cel cel) => cel.Lay(Town.Value, Wide / 2, High - Town.Value.Height / 2);

    static Texture PaintSky()
    {
        // The wide halo comes first, so that the moon stays crisp on top of it. The moon is a disc
        // less a smaller one to its upper right, which leaves a crescent at the lower left.
        var sky = new Painter(Wide, High)
            .Fill(all, Painter.Down(new(0.05f, 0.07f, 0.2f), Color.Lerp(Dusk, Vermilion, 0.28f), 0, Waterline))
            .Fill(Circle(170, 110, 70), Celadon with { A = 0.3f }, 150)
            .Fill(Circle(170, 110, 40).Without(Circle(188, 98, 36)), Bone);
        var cel = new Cel(sky.ToTexture());
        // One star is painted and then laid 110 times at varying size and strength. The fixed seed
        // gives the same sky on each run; another call to random, or a new order of the calls,
        // moves the stars.
        var star = new Painter(8, 8).Fill(Circle(4, 4, 2), Bone, 3).ToTexture();
        var random = new Random(4);
        for (int i = 0; i < 110; i++)
            cel.Lay(star, random.Next(Wide), random.Next(300), 0.4f + random.NextSingle() * 0.5f, random.NextSingle());
        return cel.ToTexture();
    }

    /// <summary>The lower half of the picture: roofs, the bridge, and the river with their lights in it.</summary>
    static Texture PaintTown()
    {
        // This picture begins halfway down the whole one, so its y counts from there: the water at
        // 420 lies at 150 here.
        const int Top = High / 2;
        const float Bank = Waterline - Top;
        const float House = 96;
        // A repeatable number from 0 up to 1: the same input gives the same result, so all pixels
        // of one house agree on its height.
        static float Noise(float n) => MathF.Abs(MathF.Sin(n * 12.9898f) * 437.5f) % 1;
        // Below 0 under the roofline and above 0 over it, so the fill reaches from the roofs
        // downwards. It is the height difference, not the true distance.
        static float Roofs(Vector2 at, float shift, float rise)
        {
            float house = MathF.Floor((at.X + shift) / House);
            // 0 in the middle of a house and 1 at its sides. With no shift, x = 24 gives 0.5.
            float off = MathF.Abs((at.X + shift) % House - House / 2) / (House / 2);
            float ridge = Bank - rise - Noise(house + shift) * 44;
            // Flat up to 0.3, then falling steeply; the last term lifts the eaves again by up to
            // 8. Halfway out the roof is about 13 below the ridge, and at the side about 17.
            float roof = ridge + MathF.Sqrt(MathF.Max(off - 0.3f, 0)) * 30 - MathF.Pow(off, 6) * 8;
            return MathF.Min(roof - at.Y, 1); // a larger distance could make the painter skip a higher house
        }
        static float Windows(Vector2 at)
        {
            // Finds the nearest point of a 24 x 19 grid, round which a window 7 wide and 10 high
            // may lie.
            Vector2 cell = Vector2.Round(at / new Vector2(24, 19));
            Vector2 off = Vector2.Abs(at - cell * new Vector2(24, 19)) - new Vector2(3.5f, 5);
            // The band of y from 124 to 146 lets through a single row of windows, from 128 to 138.
            // The front roofs come down to about 115 at the lowest, so the windows always lie on a
            // wall.
            bool lit = Noise(cell.X * 7 + cell.Y) > 0.55f && at.Y is > Bank - 26 and < Bank - 4;
            return lit ? MathF.Max(off.X, off.Y) : 1;
        }
        static Color Water(Vector2 at)
        {
            float ripple = MathF.Sin(at.Y * 1.3f + 3 * MathF.Sin(at.X * 0.05f + at.Y * 0.4f));
            float column = MathF.Pow(0.5f + 0.5f * MathF.Sin(at.X * 0.085f + MathF.Sin(at.X * 0.021f) * 4), 3);
            // Light shows only where a ripple crosses a bright column, and it fades towards the
            // viewer: the product must exceed about 0.16 at the bank but 0.63 at the lower edge,
            // 120 further down.
            float glint = Math.Clamp(ripple * column * 1.6f - 0.25f - (at.Y - Bank) / 160, 0, 1);
            return Color.Lerp(Color.Lerp(Color.Lerp(Dusk, Night, 0.5f), silhouette, (at.Y - Bank) / 120), Flame, glint);
        }

        // The deck is the top of a huge circle whose middle lies far below the water; it peaks at
        // y = 70. The arches are circles centred on the waterline, so only their upper halves are
        // seen, with piers 32 wide between them.
        Shape bridge = Circle(Wide / 2, Bank + 330, 410)
            .Without(Circle(Wide / 2, Bank, 56), Circle(Wide / 2 - 122, Bank, 34), Circle(Wide / 2 + 122, Bank, 34));
        // Painted from back to front. The water must come last, because houses and bridge run on
        // below the bank and it has to cover them.
        return new Painter(Wide, High - Top)
            .Fill(at => Roofs(at, 40, 84), Color.Lerp(Dusk, Night, 0.55f))
            .Fill(at => Roofs(at, 0, 54), Color.Lerp(Night, silhouette, 0.5f))
            .Fill(Windows, Flame)
            .Fill(bridge.Grow(3), Color.Lerp(Ember, Night, 0.45f))
            .Fill(bridge, silhouette)
            .Fill(Box(-9, Bank, Wide + 18, High), Water)
            .ToTexture();
    }

    static Texture PaintLantern()
    {
        // The body is kept as a shape because the ribs below are cut to it with And; otherwise
        // they would stick out above and below.
        Shape body = Poly(9, (48, 40), (80, 40), (74, 86), (54, 86));
        return new Painter(128, 128, fine: 2)
            .Fill(Circle(64, 66, 34), Ember with { A = 0.5f }, 58)
            .Fill(body, Painter.Down(Color.Lerp(Ember, Vermilion, 0.4f), Flame, 34, 88))
            .Fill(body.And(Line(57, 30, 60, 96, 0.6f).Or(Line(71, 30, 68, 96, 0.6f))), Vermilion with { A = 0.45f })
            .Fill(Circle(64, 84, 8), Bone, 12)
            .Fill(Line(52, 95, 76, 95, 1.6f), Wood)
            .ToTexture();
    }

    /// <summary>A jar as big as a house, with its mouth at the top of the picture.</summary>
    static Texture PaintJar()
    {
        Shape body = Circle(200, 300, 165)
            .Or(Poly(6, (128, 50), (272, 50), (252, 170), (148, 170)), Box(104, 26, 192, 30, 14));
        // The handles belong only to the whole, so that the red band, which is cut to the body,
        // does not run across them.
        Shape whole = body.Or(Arc(122, 130, 52, 190, 370, 10), Arc(278, 130, 52, -10, 170, 10));
        // The lighter fill is covered by the dark one except where the jar, moved 5 right and 3
        // down, no longer overlaps itself. That leaves a thin lit rim on the upper left.
        return new Painter(400, 400)
            .Fill(whole, Color.Lerp(Celadon, Night, 0.55f))
            .Fill(whole.And(whole.Move(5, 3)), Color.Lerp(silhouette, DeepGlaze, 0.16f))
            .Fill(body.And(Arc(200, -130, 400, 150, 210, 9)), Color.Lerp(Vermilion, silhouette, 0.6f))
            .ToTexture();
    }

    /// <summary>The eyes of the jar, and the glow of what it has swallowed, to be laid over its upper half.</summary>
    static Texture PaintEyes()
    {
        // Uses the coordinates of the jar's picture, of which this one is the upper half. Move the
        // jar's neck or belly and the eyes must follow.
        Shape eyes = Poly(2, (152, 96), (188, 112), (184, 122), (156, 116))
            .Or(Poly(2, (248, 96), (212, 112), (216, 122), (244, 116)));
        return new Painter(400, 200)
            .Fill(eyes.Grow(8), Ember with { A = 0.6f }, 36)
            .Fill(eyes, Flame)
            .Fill(eyes.Grow(-4), Bone)
            .Fill(Line(124, 28, 276, 28, 7), Flame with { A = 0.9f }, 26)
            .ToTexture();
    }

    /// <summary>The notice that hangs at the quay.</summary>
    static Texture Thief()
    {
        var paper = new Painter(640, 400)
            .Fill(Box(-9, -9, 658, 418), Straw)
            .Fill(
                Box(12, 12, 616, 376, 6),
                Painter.Down(Color.Lerp(Dusk, Night, 0.4f), Color.Lerp(Dusk, Ember, 0.5f), 0, 400)
            );
        // The border is painted again on its own with an empty middle, to be laid over the jars at
        // the end and hide what spills onto it.
        var frame = new Painter(640, 400).Fill(Box(-9, -9, 658, 418).Without(Box(12, 12, 616, 376, 6)), Straw);
        var cel = new Cel(paper.ToTexture());
        // The small jars come first, so the large one in the middle stands in front where they
        // overlap.
        foreach (var (x, scale) in ((float, float)[])[(120, 0.5f), (520, 0.5f), (320, 0.72f)])
        {
            // The jar's picture cuts its belly off flat at the bottom, so it is set low enough to
            // push that edge out of the notice: at scale 0.72 its middle is at 277.6 and its lower
            // edge at 421.6, past 400.
            float y = 400 - 170 * scale;
            // The lantern goes behind the jar's mouth and the eyes go on top. The eyes' middle
            // lies 100 above the jar's in the unscaled picture, hence 100 * scale.
            cel.Lay(Lantern.Value, x, y - 232 * scale, scale * 1.1f)
                .Lay(Jar.Value, x, y, scale)
                .Lay(Eyes.Value, x, y - 100 * scale, scale);
        }
        return cel.Lay(frame.ToTexture(), 320, 200).ToTexture();
    }
}
