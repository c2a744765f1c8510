/*
 * Checks the flat geometry behind zones: cutting outlines into convex pieces, tests for points,
 * outlines and segments, and clamping a circle into a polygon. Outline and Square build polygons
 * from plain numbers. Area serves as an independent measure: if the pieces are convex, clockwise
 * and add up to the area of the outline, the cut is accepted whatever pieces were chosen. Fixed
 * shapes, random stars and self-crossing outlines put growing strain on the same decomposition.
 */
namespace Orvel.Tests;

public class GeometryTests : CleanState
{
    /// <summary>
    /// Takes the numbers in pairs, x before y, one pair for each corner.
    /// </summary>
    static Polygon2D Outline(params float[] xy) =>
        new() { lstVtx = [.. xy.Chunk(2).Select(v => new Vector2(v[0], v[1]))] };

    static Polygon2D Square(float x, float y, float size) =>
        Outline(x, y, x, y + size, x + size, y + size, x + size, y);

    /// <summary>
    /// Half the sum of the cross products of neighbouring corners. A clockwise unit square sums to
    /// -2 and so gives 1. The last step needs At to wrap from Count to the first corner.
    /// </summary>
    static float Area(Polygon2D p)
    {
        float sum = 0;
        for (int i = 0; i < p.Count; i++)
            sum += GameUtils.Vector2Cross(p.At(i), p.At(i + 1));
        return -sum / 2; // positive for a clockwise outline
    }

    [Fact]
    public void An_L_is_cut_into_two_clockwise_pieces_with_one_inner_edge()
    {
        var pieces = Outline(0, 0, 0, 2, 1, 2, 1, 1, 2, 1, 2, 0).DecomposeConclaveToConvex();
        Assert.Equal([new(0, 0), new(1, 1), new(2, 1), new(2, 0)], pieces[0].lstVtx);
        Assert.Equal([new(0, 0), new(0, 2), new(1, 2), new(1, 1)], pieces[1].lstVtx);
        // Flag i belongs to the edge from corner i to the next one. The cut joins (0, 0) and (1,
        // 1), which is the first edge of one piece and the closing edge of the other.
        Assert.Equal([true, false, false, false], pieces[0].lstEdgeInternal);
        Assert.Equal([false, false, false, true], pieces[1].lstEdgeInternal);
    }

    public static readonly TheoryData<string, float[]> Outlines = new()
    {
        { "U", [0, 0, 0, 3, 1, 3, 1, 1, 2, 1, 2, 3, 3, 3, 3, 0] },
        { "comb", [0, 0, 0, 4, 1, 4, 1, 1, 2, 1, 2, 4, 3, 4, 3, 1, 4, 1, 4, 4, 5, 4, 5, 0] },
        { "arrow", [0, 0, 2, 5, 4, 0, 2, 1] },
        { "spiral", [0, 0, 0, 5, 5, 5, 5, 1, 2, 1, 2, 3, 3, 3, 3, 2, 4, 2, 4, 4, 1, 4, 1, 0] },
    };

    [Theory, MemberData(nameof(Outlines))]
    public void The_convex_pieces_of_an_outline_cover_it_and_nothing_else(string name, float[] corners)
    {
        // Both directions are tried, and the pieces must come out clockwise either way, which the
        // positive area confirms.
        foreach (bool reverse in (bool[])[false, true])
        {
            var outline = Outline(corners);
            if (reverse)
                outline._Flip();
            float area = MathF.Abs(Area(outline));
            var pieces = outline.DecomposeConclaveToConvex();
            Assert.All(pieces, piece => Assert.True(piece.IsConvex() && Area(piece) > 0, name));
            Assert.Equal(area, pieces.Sum(Area), 0.001f);
        }
    }

    [Fact]
    public void The_convex_pieces_of_any_star_cover_it()
    {
        Rng.Seed(4);
        for (int round = 0; round < 300; round++)
        {
            int corners = Rng.Range(4, 14);
            var star = new Polygon2D();
            for (int i = 0; i < corners; i++)
            {
                // The corners lie at equal angles around the middle and only their distance
                // varies, so the outline has notches but never crosses itself.
                var (sin, cos) = MathF.SinCos(i * 2 * MathF.PI / corners);
                star.lstVtx.Add(new Vector2(cos, sin) * Rng.Range(1f, 10f));
            }
            float area = MathF.Abs(Area(star));
            Assert.Equal(area, star.DecomposeConclaveToConvex().Sum(Area), area * 0.001f);
        }
    }

    [Fact]
    public void An_outline_that_crosses_itself_is_cut_a_few_times_and_no_more()
    {
        for (int round = 0; round < 300; round++)
        {
            float[] corners = [.. Enumerable.Range(0, 16).Select(_ => Rng.Range(0f, 10f))];
            // No area can be expected from eight random corners. The bound only shows that the
            // cutting comes to an end.
            Assert.InRange(Outline(corners).DecomposeConclaveToConvex().Count, 0, 100);
        }
    }

    [Fact]
    public void The_border_of_an_outline_is_outside_for_points_and_overlaps_for_outlines()
    {
        var square = Square(0, 0, 1);
        Assert.True(square.CheckPointInsideConvex(new(0.5f, 0.5f)));
        Assert.False(square.CheckPointInsideConvex(new(0, 0.5f)));
        Assert.True(Polygon2D.CheckConvex2ConvexIntersect(square, Square(1, 0, 1)));
        // Squares that share the side x = 1 overlap, while a gap of 0.001 parts them.
        Assert.False(Polygon2D.CheckConvex2ConvexIntersect(square, Square(1.001f, 0, 1)));
        // An index of 4 wraps to the first corner, but -1 gives the default value and not the last
        // corner (1, 0).
        Assert.Equal((default, new Vector2(0, 0)), (square.At(-1), square.At(4)));
    }

    [Fact]
    public void Segments_intersect_where_they_cross_or_touch_but_not_along_one_line()
    {
        Assert.True(
            ColliderMath2D.CalcLineSegment2DIntersection(new(0, 0), new(2, 2), new(2, 0), new(0, 2), out var at)
        );
        Assert.Equal(new Vector2(1, 1), at);
        Assert.True(ColliderMath2D.CheckLineSegment2DIntersection(new(0, 0), new(1, 1), new(1, 1), new(2, 0)));
        // These segments share the stretch from x = 1 to 2, yet lie on one line and so count as
        // not crossing.
        Assert.False(ColliderMath2D.CheckLineSegment2DIntersection(new(0, 0), new(2, 0), new(1, 0), new(3, 0)));
    }

    [Fact]
    public void A_circle_is_brought_back_inside_or_the_log_says_that_it_cannot_be()
    {
        Square(0, 0, 10).ConvexClampCircleInside(new(30, -7), 1, false, out var to);
        Assert.Equal(0, Vector2.Distance(new(8.95f, 1.05f), to), 0.0001f); // its radius and 0.05 from the sides
        Assert.Empty(log.Warnings);
        // A circle of radius 1 cannot fit into a square of side 1, so the clamp gives up at its
        // limit of rounds and logs a warning.
        Square(0, 0, 1).ConvexClampCircleInside(new(5, 5), 1, false, out _);
        Assert.Equal("Polygon posclamp iter exceeds limit! plz check polygon data", Assert.Single(log.Warnings));
    }
}
