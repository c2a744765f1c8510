/*
 * Paints three sets of 128-unit pictures and packs each set into an atlas, returned as bytes. Disc
 * puts pale shapes on a coloured disc, and Thing builds an object from parts in their own colours;
 * both begin a new Painter for each picture, so icons share no pixels. Smaller helpers only
 * compose shapes around a given point, and the callers join, cut or turn these before painting.
 * Within a picture, the order of arguments decides what lies on top. The origin is the upper left
 * corner, and y grows downwards.
 */
using static Orvel.Packing.Palette;
using static Orvel.Packing.Shapes;

namespace Orvel.Packing;

/// <summary>Icons of 128 units: pale, bold shapes on a coloured disc, or a thing in its own colours.</summary>
static class Icons
{
    const int Size = 128;

    /// <summary>
    /// The disc is no mask: a shape that reaches more than 56 units from the middle is painted over
    /// the rim. Shapes that touch merge into one pale form, as all are filled with Bone, so parts
    /// that should look separate need a gap between them.
    /// </summary>
    static Painter Disc(Color color, params ReadOnlySpan<Shape> shapes)
    {
        // The gradient runs from y 8 to 120, just the span of the 56-unit circle. The 61-unit
        // circle below it stays visible as a dark rim 5 units wide.
        var picture = new Painter(Size, Size, 1)
            .Fill(Circle(64, 64, 61), Ink)
            .Fill(Circle(64, 64, 56), Painter.Down(Theme.Lighter(color, 0.16f), Props.Shade(color, 0.3f), 8, 120))
            .Fill(Circle(64, 64, 53).Edge(1.5f), Bone with { A = 0.35f });
        // All dark edges are painted before the first pale shape; in a single loop, the edge of a
        // later shape would run across an earlier one. Where two edges overlap they get denser: 1
        // - 0.15 * 0.15, about 0.98.
        foreach (var shape in shapes)
            picture.Fill(shape.Grow(4), Props.Shade(color, 0.6f) with { A = 0.85f });
        foreach (var shape in shapes)
            picture.Fill(shape, Bone);
        return picture;
    }

    /// <summary>A thing with a dark line round all its parts.</summary>
    static Painter Thing(params ReadOnlySpan<(Shape Shape, Color Color)> parts)
    {
        // All outlines come first here too, so a part lying at least 5 units inside an earlier one
        // shows no dark line: its outline is covered.
        var picture = new Painter(Size, Size, 1);
        foreach (var (shape, _) in parts)
            picture.Fill(shape.Grow(5), Ink);
        // The gradient is tied to the picture, not to each part, so parts of one colour match
        // wherever they meet.
        foreach (var (shape, color) in parts)
            picture.Fill(shape, Painter.Down(Theme.Lighter(color, 0.15f), Props.Shade(color, 0.12f), 20, 110));
        return picture;
    }

    /// <summary>
    /// Points right before it is turned, with x, y inside the palm. It reaches 1.2 * size towards
    /// the wrist and 0.72 * size towards the fingers: for x 66 and size 44, from about 13 to 98.
    /// </summary>
    static Shape Fist(float x, float y, float size, float turn = 0)
    {
        Shape hand = Box(x - size * 0.62f, y - size * 0.5f, size * 1.1f, size, size * 0.24f);
        for (int i = 0; i < 4; i++)
            hand = hand.Or(
                Box(x + size * 0.3f, y - size * 0.56f + i * size * 0.28f, size * 0.42f, size * 0.27f, size * 0.12f)
            );
        hand = hand.Or(Box(x - size * 1.2f, y - size * 0.32f, size * 0.7f, size * 0.62f, size * 0.1f));
        // Cuts grooves 3 units high, whatever the size, between the four fingers, which are
        // otherwise only 0.01 * size apart. This must follow the joining, or the palm would fill
        // the grooves where it overlaps the fingers.
        for (int i = 1; i < 4; i++)
            hand = hand.Without(Box(x + size * 0.18f, y - size * 0.56f + i * size * 0.28f - 1.6f, size * 0.42f, 3, 1));
        return hand.Turn(x, y, turn);
    }

    static Shape Fan(float x, float y, float size, float turn)
    {
        // The second condition keeps points where 0.62 * |dx| + dy is negative: a wedge of about
        // 58 degrees to each side of straight up. It grows up to 1.18 times as fast as the true
        // distance, which works because Painter skips only half of what a shape reports.
        Shape fan = Circle(x, y, size)
            .And(p => MathF.Abs(p.X - x) * 0.62f + (p.Y - y))
            .Without(Circle(x, y, size * 0.32f));
        // Five cuts, 0.42 radians or about 24 degrees apart, from -48 to 48 degrees, so all lie
        // inside the wedge. They run to 1.1 * size to split the outer rim as well.
        for (int i = -2; i < 3; i++)
            fan = fan.Without(
                Line(x, y, x + MathF.Sin(i * 0.42f) * size * 1.1f, y - MathF.Cos(i * 0.42f) * size * 1.1f, 1.3f)
            );
        // The handle lies below the pivot, where the wedge would remove it, so it is joined after
        // the cutting.
        return fan.Or(Line(x, y, x, y + size * 0.3f, size * 0.08f)).Turn(x, y, turn);
    }

    /// <summary>
    /// The point x, y is on the handle, 0.1 * size below the head, and the turn goes round it. With
    /// y 50, size 36 and a turn of 180, the head ends up below that point, from y 53.6 to 75.2.
    /// </summary>
    static Shape Hammer(float x, float y, float size, float turn) =>
        Box(x - size * 0.55f, y - size * 0.7f, size * 1.1f, size * 0.6f, size * 0.12f)
            .Or(Box(x - size * 0.09f, y - size * 0.15f, size * 0.18f, size * 1.05f, 4))
            .Turn(x, y, turn);

    /// <summary>In a single colour, a fire without its inner flame would look like a drop.</summary>
    static Shape HollowFire(float x, float y, float size) =>
        Fire(x, y, size).Without(Fire(x, y + size * 0.16f, size * 0.52f));

    /// <summary>
    /// Fixed to the middle of the picture; a burst elsewhere has to be moved, as in sk_107_5.
    /// </summary>
    static Shape Burst(float outer, float inner, int points) => Star(64, 64, outer, inner, points);

    /// <summary>
    /// Names that begin with it_ are painted as things; the others get a disc.
    /// </summary>
    public static byte[] Battle()
    {
        var atlas = new AtlasWriter("Battle", 1);
        void Add(string name, Painter picture) => atlas.Add(name, picture);
        Add("sk_105_1", Disc(Ember, Fist(66, 64, 44)));
        // Arc angles are degrees clockwise from straight up. This arc ends at 60, near x 95, y 52,
        // where the triangle turns it into an arrow.
        Add(
            "sk_105_2",
            Disc(
                Glaze,
                Arc(64, 70, 36, -150, 60, 6),
                Poly(2, (96, 40), (112, 62), (84, 60)),
                Line(52, 50, 82, 78, 9, 7)
            )
        );
        // The box keeps the arc only from y 80 down. Its top, at y 62, would run through the fist,
        // so two short pieces remain at the sides.
        Add(
            "sk_105_3",
            Disc(
                Vermilion,
                Fist(64, 48, 32, 90),
                Arc(64, 92, 30, -100, 100, 4).And(Box(0, 80, 128, 40)),
                Line(64, 84, 64, 102, 4),
                Line(40, 86, 30, 98, 4),
                Line(88, 86, 98, 98, 4)
            )
        );
        Add("sk_105_4", Disc(Flame, Fist(84, 44, 24), Fist(72, 68, 24), Fist(60, 92, 24)));
        Add("sk_105_5", Disc(Ember, HollowFire(64, 80, 50)));
        Add("sk_106_1", Disc(Glaze, Fan(64, 84, 48, 20)));
        Add("sk_106_2", Disc(Celadon, Line(26, 96, 100, 36, 3, 8), Line(24, 70, 70, 34, 2, 5), Fan(92, 52, 24, 50)));
        // An end of 380 carries the inner arc past the full turn, from 120 round to 20. Its gap,
        // from 20 to 120, thus faces away from the outer one, from 250 to 360.
        Add("sk_106_3", Disc(DeepGlaze, Arc(64, 64, 40, 0, 250, 6), Arc(64, 64, 26, 120, 380, 6), Circle(64, 64, 9)));
        Add("sk_106_4", Disc(Dusk, Fan(44, 62, 28, -30), Fan(84, 62, 28, 30), Fan(64, 104, 26, 0)));
        Add("sk_106_5", Disc(Vermilion, Burst(50, 20, 9), Circle(64, 64, 12)));
        Add("sk_107_1", Disc(Wood, Hammer(64, 66, 48, 35)));
        Add("sk_107_2", Disc(Straw, Box(22, 48, 66, 32, 10), Poly(2, (88, 38), (112, 64), (88, 90))));
        Add(
            "sk_107_3",
            Disc(
                Clay,
                Hammer(64, 50, 36, 180),
                Line(64, 92, 64, 110, 4),
                Line(42, 90, 28, 104, 4),
                Line(86, 90, 100, 104, 4)
            )
        );
        Add("sk_107_4", Disc(Moss, Arc(64, 64, 42, 30, 300, 5), Hammer(64, 62, 28, 45)));
        Add("sk_107_5", Disc(Vermilion, Hammer(64, 68, 52, 0), Burst(20, 9, 6).Move(0, -40)));
        // The fourth point of each Poly lies inside the triangle of the other three and notches
        // its back, which makes a chevron. The second chevron is the first moved 30 units left.
        Add(
            "sk_dodge",
            Disc(
                Night,
                Poly(2, (84, 34), (108, 64), (84, 94), (92, 64)),
                Poly(2, (54, 34), (78, 64), (54, 94), (62, 64)),
                Line(20, 52, 44, 52, 4),
                Line(14, 66, 46, 66, 4),
                Line(24, 80, 44, 80, 4)
            )
        );
        Add(
            "sk_crane",
            Disc(
                DeepGlaze,
                Poly(1, (46, 82), (62, 96), (80, 82), (52, 26)),
                Poly(1, (70, 92), (84, 86), (98, 44), (92, 44)),
                Poly(1, (91, 40), (110, 56), (93, 52)),
                Poly(1, (54, 92), (18, 54), (44, 94))
            )
        );
        Add("sk_item", Disc(Moss, Box(36, 50, 56, 50, 14), Box(48, 34, 32, 20, 5)));
        Add("us_up", Disc(Moss, Poly(2, (64, 24), (98, 62), (78, 62), (78, 100), (50, 100), (50, 62), (30, 62))));
        Add("us_down", Disc(Dusk, Poly(2, (64, 104), (98, 66), (78, 66), (78, 28), (50, 28), (50, 66), (30, 66))));
        Add("sk_105_3x", Disc(Flame, HollowFire(64, 70, 30), Circle(64, 64, 44).Edge(4)));
        // Repeats the arcs of sk_106_3, so a change to them has to be made in both to keep the two
        // alike.
        Add("sk_106_3x", Disc(Flame, Arc(64, 64, 40, 0, 250, 6), Arc(64, 64, 26, 120, 380, 6), Burst(14, 6, 4)));
        Add("sk_107_3x", Disc(Flame, Hammer(64, 58, 36, 180), Circle(64, 64, 46).Edge(4)));
        // The circles cross near y 58, the narrowest place, and the band from y 56 to 65 covers
        // it. The stem comes first so that the upper circle hides its lower end.
        Add(
            "it_gourd",
            Thing(
                (Line(64, 30, 70, 12, 4), Wood),
                (Circle(64, 86, 32).Or(Circle(64, 44, 21)), Vermilion),
                (Box(44, 56, 40, 9, 4), Flame)
            )
        );
        Add(
            "it_glaze",
            Thing(
                (Circle(64, 76, 40), Glaze),
                (Box(42, 24, 44, 18, 6), Paper),
                (Poly(3, (64, 56), (82, 62), (79, 84), (64, 98), (49, 84), (46, 62)), Bone)
            )
        );
        Add(
            "it_feather",
            Thing((Poly(8, (104, 20), (92, 66), (46, 88), (58, 40)), Bone), (Line(22, 110, 88, 40, 4, 2), Glaze))
        );
        Add(
            "it_gong",
            Thing(
                (Line(64, 10, 64, 30, 4), Vermilion),
                (Circle(64, 70, 46), Flame),
                (Circle(64, 70, 33).Edge(2), Ember),
                (Circle(64, 70, 14), Ember)
            )
        );
        // The box cuts the circle off at y 104, where it would have reached 124, and so gives it a
        // flat base.
        Add(
            "it_bun",
            Thing(
                (Circle(64, 78, 46).And(Box(0, 0, 128, 104)), Bone),
                (Line(62, 40, 44, 62, 2).Or(Line(64, 40, 64, 66, 2), Line(66, 40, 84, 62, 2)), Straw),
                (Circle(64, 32, 8), Vermilion)
            )
        );
        Add(
            "it_wine",
            Thing(
                (Circle(64, 80, 36).Or(Box(52, 28, 24, 30, 4)), Wood),
                (Circle(64, 24, 15), Vermilion),
                (Fire(64, 88, 22), Flame)
            )
        );
        Add("gain_crack", Disc(Vermilion, Burst(46, 20, 8)));
        Add(
            "gain_tea",
            Disc(
                Moss,
                Circle(64, 72, 28),
                Box(50, 38, 28, 8, 4),
                Line(42, 76, 22, 52, 7, 4),
                Circle(94, 68, 13).Edge(3.5f)
            )
        );
        Add("us_stun", Disc(Straw, Star(46, 52, 24, 11, 5), Star(84, 78, 24, 11, 5)));
        Add("us_blaze", Disc(Ember, HollowFire(64, 72, 26), Circle(64, 64, 42).Edge(4)));
        Add("us_heal", Disc(Moss, Box(54, 30, 20, 68, 5).Or(Box(30, 54, 68, 20, 5))));
        Add("us_burn", Disc(Vermilion, HollowFire(64, 80, 44)));
        Add("us_shield", Disc(Glaze, Poly(5, (64, 28), (94, 38), (90, 74), (64, 100), (38, 74), (34, 38))));
        Add("us_speed", Disc(Flame, Poly(2, (70, 20), (38, 70), (60, 70), (52, 108), (90, 54), (68, 54))));
        return atlas.ToBytes();
    }

    public static byte[] Attributes()
    {
        var atlas = new AtlasWriter("RolePub", 1);
        void Add(string name, Color color, params Shape[] shapes) => atlas.Add("icon_" + name, Disc(color, shapes));
        // Several icons use these two. Cutting gives a new shape, so the shield stays whole for
        // the next icon.
        Shape sword = Line(36, 92, 92, 36, 7, 3).Or(Line(38, 70, 58, 90, 5)),
            shield = Poly(5, (64, 28), (94, 38), (90, 74), (64, 100), (38, 74), (34, 38));
        Add("hp", Vermilion, Circle(48, 52, 20).Or(Circle(80, 52, 20), Poly(1, (30, 60), (98, 60), (64, 100))));
        Add("gongji", Ember, sword);
        Add("fangyu", Glaze, shield);
        Add("baoji", Flame, Burst(46, 20, 8));
        Add("kangbao", Dusk, shield.Without(Burst(26, 11, 8)));
        // The dark edge also narrows a hole by 4 units from each side. This hole of radius 10
        // still shows the disc within a radius of 6, while the 8-unit slot in mianshang closes and
        // looks like a dark line.
        Add("baojishang", Vermilion, Burst(46, 20, 8).Without(Circle(64, 64, 10)));
        Add("chuantoujilv", Straw, Line(24, 64, 84, 64, 6), Poly(2, (80, 44), (108, 64), (80, 84)));
        Add("chuantoukangxing", DeepGlaze, shield.Without(Line(20, 64, 108, 64, 5)));
        Add(
            "chuantoubili",
            Clay,
            Line(24, 50, 84, 50, 5),
            Line(24, 78, 84, 78, 5),
            Poly(2, (80, 38), (106, 64), (80, 90))
        );
        Add("shanghenjiashen", Ember, sword, Poly(1, (92, 66), (106, 84), (78, 84)));
        Add("mianshang", Moss, shield.Without(Box(46, 60, 36, 8, 2)));
        Add(
            "shanbi",
            Night,
            Poly(2, (84, 34), (108, 64), (84, 94), (92, 64)),
            Line(24, 52, 62, 52, 4),
            Line(18, 66, 66, 66, 4),
            Line(28, 80, 62, 80, 4)
        );
        Add("huo", Vermilion, HollowFire(64, 80, 46));
        Add("dian", Flame, Poly(2, (70, 20), (38, 70), (60, 70), (52, 108), (90, 54), (68, 54)));
        Add("du", Moss, Circle(64, 56, 28).Or(Box(50, 74, 28, 22, 5)).Without(Circle(53, 56, 8), Circle(75, 56, 8)));
        Add("shui", Glaze, Circle(64, 76, 26).Or(Poly(1, (64, 22), (86, 64), (42, 64))));
        return atlas.ToBytes();
    }

    static Painter Wraps(Color cloth, Color cuff) =>
        Thing(
            (Box(34, 26, 60, 76, 16), cloth),
            (Line(34, 48, 94, 38, 3).Or(Line(34, 66, 94, 56, 3), Line(34, 84, 94, 74, 3)), Stone),
            (Box(30, 88, 68, 16, 6), cuff)
        );

    /// <summary>
    /// The small disc sits almost on the pivot at 64, 92, so it fits whatever the turn is.
    /// </summary>
    static Painter Fans(Color leaf) => Thing((Fan(64, 92, 60, -14), leaf), (Circle(64, 94, 7), Straw));

    /// <summary>
    /// The parts are turned one by one, and all need the same point and angle, or they would come
    /// apart. The head is painted over the top of the handle, which starts 10 units inside it.
    /// </summary>
    static Painter Mallet(Color head, Color bands) =>
        Thing(
            (Box(54, 50, 20, 66, 5).Turn(64, 64, 35), Wood),
            (Box(26, 18, 76, 42, 9).Turn(64, 64, 35), head),
            (Box(26, 18, 12, 42, 4).Or(Box(90, 18, 12, 42, 4)).Turn(64, 64, 35), bands)
        );

    public static byte[] Items()
    {
        var atlas = new AtlasWriter("Item", 1);
        void Add(string name, Painter picture) => atlas.Add(name, picture);
        Add(
            "coin",
            Thing(
                (Circle(64, 64, 46), Flame),
                (Circle(64, 64, 36).Edge(2.5f), Ember),
                (Box(50, 50, 28, 28, 3), Ember),
                (Box(54, 54, 20, 20, 2), Ink)
            )
        );
        Add(
            "jade",
            Thing(
                (Poly(3, (64, 18), (104, 52), (64, 112), (24, 52)), Glaze),
                (Poly(1, (64, 22), (82, 52), (64, 104), (46, 52)), Celadon),
                (Poly(1, (64, 24), (80, 50), (48, 50)), Bone)
            )
        );
        Add("exp", Thing((Star(64, 64, 50, 23, 5, 0, 3), Glaze), (Star(64, 64, 30, 14, 5, 0, 2), Bone)));
        // Each flame is smaller than the one before; in the other order the largest would hide the
        // rest.
        Add("energy", Thing((Fire(64, 82, 50), Ember), (Fire(64, 90, 32), Flame), (Fire(64, 95, 16), Bone)));
        Add(
            "head",
            Thing(
                (Circle(64, 58, 36), Skin),
                (Box(28, 24, 72, 22, 8), DeepGlaze),
                (Circle(50, 62, 6).Or(Circle(78, 62, 6)), Ink),
                (Box(34, 96, 60, 18, 8), Ember)
            )
        );
        Add("wraps", Wraps(Paper, Vermilion));
        Add("wraps_glazed", Wraps(Glaze, Flame));
        Add("fans", Fans(Vermilion));
        Add("fans_glazed", Fans(Glaze));
        Add("hammer", Mallet(Straw, Ember));
        Add("hammer_glazed", Mallet(Glaze, Flame));
        Add("cloth", Thing((Poly(4, (22, 34), (98, 22), (108, 92), (32, 106)), Vermilion), (Fire(64, 76, 26), Flame)));
        Add(
            "dress",
            Thing(
                (
                    Poly(
                        4,
                        (42, 24),
                        (86, 24),
                        (114, 46),
                        (98, 66),
                        (90, 58),
                        (92, 108),
                        (36, 108),
                        (38, 58),
                        (30, 66),
                        (14, 46)
                    ),
                    Vermilion
                ),
                (Poly(1, (52, 24), (76, 24), (64, 56)), Skin),
                (Fire(64, 92, 20), Flame)
            )
        );
        Add(
            "clay",
            Thing(
                (Circle(48, 80, 28).Or(Circle(80, 82, 26), Circle(64, 58, 28)), Clay),
                (Line(44, 70, 60, 60, 3).Or(Line(70, 86, 90, 78, 3)), PaleClay)
            )
        );
        Add(
            "glaze",
            Thing(
                (Box(38, 46, 52, 62, 14).Or(Box(50, 30, 28, 22, 4)), Paper),
                (Box(38, 70, 52, 38, 12), Glaze),
                (Box(46, 22, 36, 14, 5), Wood)
            )
        );
        Add(
            "crane",
            Thing(
                (Poly(2, (16, 46), (64, 70), (52, 92)), Paper),
                (Poly(2, (112, 40), (64, 70), (78, 94)), Bone),
                (Poly(2, (64, 66), (84, 100), (44, 100)), Celadon),
                (Poly(1, (16, 46), (30, 42), (34, 56)), Vermilion)
            )
        );
        Add(
            "cake",
            Thing((Box(24, 62, 80, 40, 10), Straw), (Box(24, 50, 80, 24, 11), Paper), (Circle(64, 44, 12), Vermilion))
        );
        // The faces of the heroes.
        Add(
            "hero105",
            Thing(
                (Fire(64, 44, 34).Or(Fire(46, 46, 24), Fire(84, 46, 24), Circle(64, 56, 34)), Ink),
                (Circle(64, 74, 40), Skin),
                (Box(24, 40, 80, 16, 6), DeepGlaze),
                (Circle(50, 74, 6).Or(Circle(78, 74, 6)), Ink),
                (Line(38, 62, 56, 66, 4).Or(Line(90, 62, 72, 66, 4)), Ink),
                (Line(58, 96, 72, 94, 3), Clay),
                (Box(28, 108, 72, 16, 8), Flame)
            )
        );
        // The mass of hair goes behind the face, but the fringe is a part of its own after it, so
        // that it lies across the forehead.
        Add(
            "hero106",
            Thing(
                (Circle(64, 62, 46).Or(Box(18, 62, 20, 52, 9), Box(90, 62, 20, 52, 9)), Ink),
                (Circle(64, 74, 36), Skin),
                (Poly(4, (28, 34), (100, 34), (94, 62), (60, 55), (34, 66)), Ink),
                (Circle(51, 76, 6).Or(Circle(77, 76, 6)), Ink),
                (Line(38, 68, 46, 70, 3).Or(Line(90, 68, 82, 70, 3)), Vermilion),
                (Box(59, 93, 10, 5, 2), Vermilion),
                (Circle(64, 16, 9), Vermilion)
            )
        );
        // The beard covers the face from y 58 down, so the nose has to come after it.
        Add(
            "hero107",
            Thing(
                (Circle(64, 66, 40), Skin),
                (Circle(64, 92, 34).Or(Box(36, 78, 56, 34, 14)), Bone),
                (Circle(64, 76, 9), PaleClay),
                (Circle(50, 64, 5).Or(Circle(78, 64, 5)), Ink),
                (Line(38, 53, 56, 57, 5).Or(Line(90, 53, 72, 57, 5)), Stone),
                (Box(8, 36, 112, 13, 6).Or(Box(34, 12, 60, 32, 14)), Straw),
                (Box(34, 28, 60, 9, 2), Moss)
            )
        );
        Add(
            "fc2410",
            Thing((Box(22, 24, 84, 80, 6), Straw), (Circle(64, 64, 20), Flame), (Box(57, 57, 14, 14, 2), Ember))
        );
        Add("fc2411", Thing((Box(28, 44, 72, 66, 22), Straw), (Box(24, 26, 80, 30, 14), Glaze)));
        // One drawing serves all these names, and only the colour differs, so fc2030 and fc2730
        // come out the same, as do fc2710 and fc2810. The cast gives the bracketed list the type
        // it lacks by itself.
        foreach (
            var (name, color) in ((string, Color)[])
                [
                    ("fc2010", Clay),
                    ("fc2011", DeepGlaze),
                    ("fc2020", PaleClay),
                    ("fc2030", Glaze),
                    ("fc2090", Vermilion),
                    ("fc2091", Celadon),
                    ("fc2721", Flame),
                    ("fc2730", Glaze),
                    ("fc2420", Stone),
                    ("fc2710", Paper),
                    ("fc2720", Dusk),
                    ("fc2810", Paper),
                    ("fc2910", Straw),
                ]
        )
            Add(
                name,
                Thing(
                    (Circle(64, 72, 42).Or(Box(46, 20, 36, 24, 6)), color),
                    (Box(40, 62, 16, 8, 3).Or(Box(72, 62, 16, 8, 3)), Flame)
                )
            );
        return atlas.ToBytes();
    }
}
