/*
 * Pins down the numbers that the smoothing classes, splines, value ranges and value fields
 * produce, with inputs small enough to recompute by hand. The moving values share one pattern: a
 * start call sets the target, then DoUpdate is called with the elapsed seconds and returns false
 * once there is nothing left to do. The step that reaches the target still returns true, so loops
 * over DoUpdate also see the final value.
 */
namespace Orvel.Tests;

public class SmootherTests : CleanState
{
    [Fact]
    public void Eases_step_every_25_ms_and_arrive_exactly()
    {
        var ease = new EaseOutFloat();
        Assert.False(ease.DoUpdate(1));
        // Each step covers 30% of what is left: 3, then 3 + 2.1, then 5.1 + 1.47. The tenth step
        // lands on 10 itself instead of the 9.72 that the formula would give.
        ease.Animate(10, 10);
        var seen = new List<float>();
        for (int i = 0; i < 1000 && ease.DoUpdate(0.025f); i++)
            seen.Add(MathF.Round(ease.fCur, 3));
        Assert.Equal([3, 5.1f, 6.57f], seen[..3]);
        Assert.Equal((10, 10f), (seen.Count, seen[^1]));
        ease.StartFresh(0);
        ease.Animate(10, 10);
        // One update of 0.1 s makes four steps at once: 10 * (1 - 0.7^4) = 7.599.
        ease.DoUpdate(0.1f);
        Assert.Equal(7.599f, ease.fCur, 1e-4f);
        // 0.0625 s is 2.5 steps and gives 2, 0.0875 s is 3.5 steps and gives 4, as rounding half
        // to even does. No time still counts as one step.
        Assert.Equal([1, 2, 4], new[] { 0f, 0.0625f, 0.0875f }.Select(EaseOutFloat.StepCount));
        ease.SetApproachFactor(0.3f);
        Assert.Equal(7, ease.nSmoothDurationFrame);
    }

    /// <summary>
    /// Half of the distance is cut to a whole number, but a step moves by at least 1: 87 + 13 / 2 =
    /// 93, and 99 still becomes 100. In the last case the sum of both ends would overflow an int,
    /// while their difference does not.
    /// </summary>
    [Theory]
    [InlineData(0, 100, "50 75 87 93 96 98 99 100")]
    [InlineData(0, -5, "-2 -3 -4 -5")]
    [InlineData(2000000000, 2100000000, "2050000000 2075000000")]
    public void Counters_halve_the_remaining_distance_in_each_step(int from, int to, string expected)
    {
        var ease = new EaseOutInt();
        ease.ReStart(5, 5);
        Assert.Equal(0, ease.nCur);
        ease.ReStart(from, to);
        var seen = new List<int>();
        for (int i = 0; i < 1000 && ease.DoUpdate(0.025f); i++)
            seen.Add(ease.nCur);
        Assert.StartsWith(expected, string.Join(' ', seen));
        Assert.Equal(to, ease.nCur);
    }

    [Fact]
    public void An_angle_turns_the_short_way_and_ends_on_its_target()
    {
        var angle = new LinearFloatAngle();
        angle.StartFresh(530);
        Assert.Equal(170, angle.fCur);
        // From 170 to -170 the short way is 20 degrees across 180, so half the time ends at 180,
        // written as -180.
        angle.StartByTime(-170, 1);
        angle.DoUpdate(0.5f);
        Assert.Equal(-180, angle.fCur, 1e-3f);
        Assert.True(angle.DoUpdate(0.6f));
        Assert.Equal((-170f, false), (angle.fCur, angle.DoUpdate(1)));
        angle.StartBySpeed(170, 10);
        Assert.Equal(2, angle.fLerpTotalTime, 1e-4f); // 20 degrees at 10 a second
    }

    [Fact]
    public void A_vector_moves_at_its_speed_and_tiny_moves_end_at_once()
    {
        var point = new LinearVector3();
        point.StartBySpeed(new(0, 4, 0), 2);
        point.DoUpdate(0.5f);
        Assert.Equal(new(0, 1, 0), point.fCur);
        point.StartByTime(point.fCur + new Vector3(0.003f, 0, 0), 5);
        Assert.False(point.DoUpdate(1));
    }

    [Fact]
    public void A_colour_without_time_changes_at_once()
    {
        var color = new EaseOutColor(Color.Black);
        color.Animate(Color.White, 0);
        color.DoUpdate(0);
        Assert.Equal((Color.White, false), (color.vCur, color.bEnabled));
    }

    [Fact]
    public void A_spline_passes_through_its_points()
    {
        var spline = new SplineV3();
        Assert.Equal((default, false), (spline.GetPoint(1), spline.IsOK));
        spline.SetSplinePoints([default, new(1, 0, 0), new(1, 0, 1)]);
        // The parameter counts points and is clamped to both ends. At 0.5 the four weights are
        // -1/16, 9/16, 9/16 and -1/16 with the first point doubled, so z is -1/16 of the third
        // point.
        Assert.Equal(
            [default, new(0.5f, 0, -0.0625f), new(1, 0, 0), new(1, 0, 1)],
            new[] { -1, 0.5f, 1, 9 }.Select(spline.GetPoint)
        );
    }

    [Fact]
    public void A_trail_keeps_its_newest_points()
    {
        var trail = new SplineDyn();
        trail.SetPointNumMax(3);
        for (int i = 1; i <= 4; i++)
            trail.PushFront(new(i, 0, 0));
        Assert.Equal((3, 4), (trail.PointNum, trail.PointNumHistory));
        Assert.Equal([4, 3, 2], new[] { 0f, 1, 2 }.Select(p => trail.GetPoint(p).X));
    }

    [Fact]
    public void A_range_is_read_from_one_or_two_numbers()
    {
        string Range(string text) => ValueRange.Parse(text, 1) is var r ? $"{r.v1} {r.v2}" : "";
        // One number serves as both ends and a third is ignored. The default 1 is for an empty
        // text only; an unreadable part becomes 0.
        Assert.Equal(["1 1", "0.8 0.8", "0.8 1.2", "0 2"], new[] { "", "0.8", "0.8,1.2,5", "x,2" }.Select(Range));
    }

    [Fact]
    public void A_field_of_values_is_filled_blurred_and_copied()
    {
        var field = new ValueField(4, 4);
        // The rectangle is clipped to the field, but the last column and row stay empty.
        field.AddRect(-1, 0, 10, 10, 13);
        Assert.Equal((13f, 0f, 0f), (field.Get(2, 2), field.Get(3, 2), field.Get(2, 3)));
        var blurred = new ValueField(4, 4);
        // With radius 1 the result is the mean of a cell and its four neighbours, of which three
        // hold 13, hence 0.6. Radius 2 takes 13 cells, and places outside repeat the edge: the
        // corner (3, 3) sees a single 13 and becomes 1.
        field.ComputeBlur(blurred, 1);
        Assert.Equal(13 * 0.6f, blurred.Get(2, 2), 1e-4f);
        field.ComputeBlur(blurred, 2);
        Assert.Equal((13, 1), (MathF.Round(blurred.Get(0, 0), 4), MathF.Round(blurred.Get(3, 3), 4)));
        // The sizes differ, so nothing is copied.
        field.CopyFrom(new(2, 2));
        Assert.Equal(13, field.Get(0, 0));
    }
}
