/*
 * Checks the ground path finder on small stages that are built from solid boxes. Stage lays a
 * floor whose top is at height 0, adds blocks and hands over to Section, which covers the ground
 * with one rectangular zone and returns the provider to ask. The tests then compare the ways from
 * FindPath, FirstStretch and IsStraightWayFree. Points of a way are flat: their Y is the z of the
 * world. Solids belong in place before the first search, because a provider keeps what it has
 * learned about a cell.
 */
using OrvelPathFind;
using Vorn.Tests;

namespace Orvel.Tests;

public class PathFindTests : CleanState
{
    /// <summary>Ground of 20 by 10 metres with one section. The cells of the path finder are 1 by 1.</summary>
    static GameScenePathFinderProvider Stage(params (Vector3 At, Vector3 Size)[] blocks) => Stage(10, blocks);

    static GameScenePathFinderProvider Stage(float depth, params (Vector3 At, Vector3 Size)[] blocks)
    {
        // The box is 1 thick and centred at -0.5, so its top is at height 0 and a block with its
        // centre at half its height stands on it.
        Solid(new(10, -0.5f, depth / 2), new(20, 1, depth));
        foreach (var (at, size) in blocks)
            Solid(at, size);
        return Section(depth);
    }

    /// <summary>
    /// Lays no ground itself, so a caller can leave holes. The extents are half sizes: 10 around x
    /// 10 covers x 0 to 20, and depth / 2 covers z 0 to depth.
    /// </summary>
    static GameScenePathFinderProvider Section(float depth)
    {
        var root = new Node("sections");
        var section = new Node("s0", root) { Position = new(10, 0, depth / 2) }.Add<SceneSectionZoneRect>();
        section.fRegionExtendX = 10;
        section.fRegionExtendZ = depth / 2;
        return new(new GameMode(null) { mGameScene = new GameScene(null) { mSections = root.Add<SceneSections>() } });
    }

    static void Solid(Vector3 at, Vector3 size) =>
        new Node("ground") { Position = at, Layer = Layers.Number("Ground") }
            .Add<BoxSolid>()
            .Size = size;

    [Fact]
    public void A_straight_way_has_few_points_and_may_end_a_cell_early()
    {
        var stage = Stage();
        // The way leaves out the starting cell at 1.5 and then names every third cell centre: 2.5,
        // 5.5, 8.5, 11.5.
        var way = stage.FindPath(new(1.5f, 5.5f), new(11.5f, 5.5f), 0);
        Assert.True(way.bSucc);
        Assert.Equal([new(2.5f, 5.5f), new(5.5f, 5.5f), new(8.5f, 5.5f), new(11.5f, 5.5f)], way.lstPos);
        // Both points lie in the cell from 4 to 5, so the way is just the centre of that cell.
        Assert.Equal([new(4.5f, 4.5f)], stage.FindPath(new(4.2f, 4.2f), new(4.9f, 4.9f), 0).lstPos);
        // With a last argument of 1 the way may stop one cell short, at 10.5 instead of 11.5.
        Assert.Equal(new(10.5f, 5.5f), stage.FindPath(new(1.5f, 5.5f), new(11.5f, 5.5f), 1).lstPos[^1]);
    }

    [Fact]
    public void No_way_begins_or_ends_outside_of_the_sections()
    {
        var stage = Stage();
        Assert.False(stage.FindPath(new(-3, 5), new(5, 5), 0).bSucc);
        Assert.False(stage.FindPath(new(5, 5), new(25, 5), 0).bSucc);
        // A game mode without a scene yields a failed result, not an exception.
        Assert.False(new GameScenePathFinderProvider(new(null)).FindPath(default, new(1, 1), 0).bSucc);
    }

    [Fact]
    public void A_detour_far_from_the_straight_way_is_found()
    {
        // The wall fills x 10 to 11 and z 0 to 16. Start and goal are only 4 apart, but the way
        // must climb past z 16 and return.
        var stage = Stage(20, (new(10.5f, 2, 8), new(1, 4, 16)));
        var way = stage.FindPath(new(8.5f, 2.5f), new(12.5f, 2.5f), 0);
        Assert.True(way.bSucc);
        Assert.Contains(way.lstPos, point => point.Y > 16);
    }

    [Fact]
    public void A_way_from_the_rim_of_a_pit_first_goes_back_from_it()
    {
        // Section is called directly here, since the full floor of Stage would fill the pit.
        Solid(new(10, -0.5f, 3), new(20, 1, 6));
        foreach (float x in (float[])[4, 16]) // leaves a pit at x 8 to 12 and z 6 to 10
            Solid(new(x, -0.5f, 8), new(8, 1, 4));
        var stage = Section(10);
        // Both points hang just inside the pit, 0.1 beyond its rims at x 8 and x 12, in cells
        // without ground.
        Vector2 west = new(8.1f, 8.2f),
            east = new(11.9f, 8.2f);
        var way = stage.FindPath(west, east, 1);
        Assert.True(way.bSucc);
        Assert.Equal(new(7.5f, 8.5f), way.lstPos[0]);
        Assert.Equal(new(12.5f, 8.5f), way.lstPos[^1]);
        // Although the goal lies to the west, the first stretch leads east, back onto firm ground
        // beyond x 12.
        Assert.True(stage.FirstStretch(east, new(4, 8)) is { X: > 12 });
        Assert.Equal([new(7.5f, 8.5f)], stage.FindPath(west, new(7.5f, 8.5f), 0).lstPos);
    }

    /// <summary>
    /// A map of a single row, so a way to x 1050 has no shorter route than 1050 steps.
    /// </summary>
    sealed class Corridor : PathFindMapData
    {
        public override void GetDimentions(out int dimX, out int dimY) => (dimX, dimY) = (1100, 1);
    }

    [Fact]
    public void A_way_that_is_too_long_is_refused_and_logged_once()
    {
        for (int i = 0; i < 2; i++)
            Assert.False(PathFindInterface.FindPath(new(0, 0), new(1050, 0), new Corridor(), 0).isHavePath);
        // The whole list is compared, so a second message from the second search would fail here.
        Assert.Equal(["路点超出限制，拒绝寻路"], log.Errors);
    }

    [Fact]
    public void A_way_round_a_wall_goes_to_its_corner_first()
    {
        var stage = Stage((new(10, 2, 4), new(2, 4, 8))); // leaves a gap at z 8 to 10
        Assert.Equal(new(5, 9), stage.FirstStretch(new(5, 2), new(5, 9)));
        // The wall covers x 9 to 11 up to z 8 and blocks the direct line, so the stretch must end
        // near its corner, beyond z 8.
        var corner = stage.FirstStretch(new(5, 2), new(15, 2));
        Assert.True(corner is { X: > 6 and < 12, Y: > 8 }, $"{corner}");
        // From x 11.8 the wall is already passed, so the goal itself comes back.
        Assert.Equal(new(15, 2), stage.FirstStretch(new(11.8f, 9), new(15, 2)));
    }

    [Fact]
    public void A_slope_can_be_walked_straight_but_not_over_its_side()
    {
        var stage = Stage();
        var slope = new Node("ground")
        {
            Position = new(10, 0, 2),
            LocalEuler = new(0, 0, 20),
            Layer = Layers.Number("Ground"),
        };
        slope.Add<BoxSolid>().Size = new(10, 0.5f, 4);
        Vector2 foot = new(3, 2),
            top = new(14, 2);
        // At x 14, 4 from the centre, the surface is at about 4 * tan 20° + 0.25 / cos 20° = 1.7.
        Assert.True(GameSceneEnvironment.CalcGroundY(top.X, top.Y, 0) > 1.5f);
        Assert.True(GameScenePathFinderProvider.IsStraightWayFree(foot, top));
        Assert.True(GameScenePathFinderProvider.IsStraightWayFree(top, foot));
        var way = stage.FindPath(foot, top, 0).lstPos;
        Assert.DoesNotContain(way, point => point.Y > 4);
        // This line crosses the side of the slope at z 4, a drop of about 1.7, and is refused in
        // both directions.
        Assert.False(GameScenePathFinderProvider.IsStraightWayFree(top, new(14, 8)));
        Assert.False(GameScenePathFinderProvider.IsStraightWayFree(new(14, 8), top));

        // The wall spans the whole width of the slope between foot and top, so a search that
        // looked at the cells again could not return the same way.
        Solid(new(11.5f, 3, 2), new(0.3f, 6, 4));
        // The search does not notice the new wall: it keeps what it has found out about each cell.
        Assert.Equal(way, stage.FindPath(foot, top, 0).lstPos);
    }

    [Fact]
    public void Asking_for_the_first_stretch_of_a_way_allocates_nothing()
    {
        var stage = Stage((new(10, 2, 4), new(2, 4, 8)));
        Assert.Equal(
            0,
            Steady.Bytes(() =>
            {
                // Each of these starts has the wall between itself and the goal, so the measured
                // calls all have to work out a detour.
                for (float x = 1; x < 8; x += 0.5f)
                    stage.FirstStretch(new(x, 2), new(15, 2));
            })
        );
    }

    [Theory]
    [InlineData(0.3f, true)]
    [InlineData(0.5f, false)]
    public void A_way_goes_around_a_step_that_is_too_high_but_may_lead_down_from_it(float height, bool climbs)
    {
        var stage = Stage((new(10, height / 2, 4), new(2, height, 8))); // leaves a gap at z 8 to 10
        // A way that stays below z 8 has gone over the block, because the gap begins there.
        bool Crosses(GameScenePathFinderResult way) => way.lstPos.TrueForAll(point => point.Y < 8);
        Assert.Equal(climbs, Crosses(stage.FindPath(new(5.5f, 4.5f), new(14.5f, 4.5f), 0)));
        // This start is on top of the block. The limit on height holds only upwards, so stepping
        // down 0.5 is allowed as well.
        Assert.True(Crosses(stage.FindPath(new(9.5f, 4.5f), new(14.5f, 4.5f), 0)));
    }

    [Fact]
    public void A_way_from_a_cell_that_is_mostly_wall_does_not_go_through_the_wall()
    {
        // The wall fills x 10.4 to 11.4, which leaves only a strip of the starting cell free on
        // its west side. The first point must therefore be 9.5, not 11.5.
        var stage = Stage((new(10.9f, 2, 4), new(1, 4, 8))); // leaves a gap at z 8 to 10
        var way = stage.FindPath(new(10.02f, 2.5f), new(14.5f, 2.5f), 0);
        Assert.Equal(new(9.5f, 2.5f), way.lstPos[0]);
        Assert.Contains(way.lstPos, point => point.Y > 8);
    }

    [Fact]
    public void A_search_finds_the_same_way_after_other_searches()
    {
        var stage = Stage((new(10, 5, 4), new(1, 10, 8)));
        Vector2 from = new(8.5f, 1.5f),
            to = new(12.5f, 1.5f);
        var alone = stage.FindPath(from, to, 0).lstPos;
        Assert.Contains(alone, point => point.Y > 8);
        // Seven searches between other points run on the same provider, so anything they left
        // behind would show in the repeated way.
        for (float x = 0.5f; x < 20; x += 3)
            stage.FindPath(new(x, 9.5f), new(20 - x, 0.5f), 1);
        Assert.Equal(alone, stage.FindPath(from, to, 0).lstPos);
    }

    [Fact]
    public void Steering_goes_on_to_the_next_point_once_it_is_nearer()
    {
        var way = new GameScenePathFinderResult { bSucc = true, lstPos = [new(0, 0), new(4, 0), new(8, 0)] };
        Assert.Equal((new Vector2(4, 0), 1), (way.GetNextPathPoint(new(3, 0), -1, out int at), at));
        Assert.Equal((new Vector2(4, 0), 1), (way.GetNextPathPoint(new(5, 0), 1, out at), at));
        // At x 6 both points are 2 away, and the tie already goes to the later one.
        Assert.Equal((new Vector2(8, 0), 2), (way.GetNextPathPoint(new(6, 0), 1, out at), at));
        // The index never falls back, even when the position is exactly on the first point.
        Assert.Equal((new Vector2(8, 0), 2), (way.GetNextPathPoint(new(0, 0), 2, out at), at));
        // Indexes outside of the list are clamped to its first and last point.
        Assert.Equal((way.lstPos[0], way.lstPos[2]), (way.At(-5), way.At(9)));
        Assert.Equal((default, -1), (new GameScenePathFinderResult().GetNextPathPoint(default, -1, out at), at));
    }
}
