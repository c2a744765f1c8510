/*
 * Checks number helpers against fixed expected values: turns and angles, rounding, random numbers,
 * curves and gradients. The tests call static functions of Num and Rng, or build their own Curve
 * or Gradient, and compare vectors through AssertNear because they carry rounding error. Rng keeps
 * its state between calls, so its test seeds it before each sequence it checks.
 */
namespace Vorn.Tests;

public class NumTests
{
    static void AssertNear(Vector3 expected, Vector3 actual, float within = 1e-3f) =>
        Assert.True(Vector3.Distance(expected, actual) < within, $"expected {expected}, got {actual}");

    [Fact]
    public void Euler_angles_turn_by_roll_then_pitch_then_yaw()
    {
        AssertNear(new(0, -0.5f, 0.8660f), Vector3.Transform(Vector3.UnitZ, Num.Euler(30, 0, 0)));
        AssertNear(new(0, 1, 0), Vector3.Transform(Vector3.UnitX, Num.Euler(0, 0, 90)));
        AssertNear(new(1, 0, 0), Vector3.Transform(Vector3.UnitZ, Num.Euler(0, 90, 0)));
        // Roll takes X to (0.866, 0.5, 0), pitch then gives (0.866, 0.492, 0.087), and yaw gives
        // the expected vector. Another order of the three turns would end elsewhere.
        AssertNear(new(0.8435f, 0.4924f, -0.2146f), Vector3.Transform(Vector3.UnitX, Num.Euler(10, 20, 30)));
        AssertNear(new(1.380f, 12.606f, -29.380f), Vector3.Transform(new(0, 0, -32), Num.Euler(23.2f, -2.69f, 0)));
        var q = Num.Euler(10, 20, 30);
        // Compares the components, so the sign counts too: the negated quaternion is the same turn
        // but would fail here.
        Assert.True((q - new Quaternion(0.127679f, 0.144878f, 0.239298f, 0.951549f)).Length() < 1e-5f, q.ToString());
    }

    /// <summary>
    /// With x at -90, yaw and roll turn about the same axis, so only their sum can be read back: 40
    /// + 15 comes out as y = 55 and z = 0.
    /// </summary>
    [Theory]
    [InlineData(0, -90, 0, 0, 270, 0)]
    [InlineData(10, 20, 30, 10, 20, 30)]
    [InlineData(-30, 200, 350, 330, 200, 350)]
    [InlineData(90, 40, 0, 90, 40, 0)]
    [InlineData(-90, 40, 15, 270, 55, 0)]
    public void Euler_angles_read_back_between_0_and_360_degrees(
        float x,
        float y,
        float z,
        float rx,
        float ry,
        float rz
    ) => AssertNear(new(rx, ry, rz), Num.ToEuler(Num.Euler(x, y, z)), 0.05f);

    [Fact]
    public void Halves_round_to_the_even_number() =>
        Assert.Equal([2, 4, -2], new[] { Num.Round(2.5f), Num.Round(3.5f), Num.Round(-2.5f) });

    [Fact]
    public void Numbers_are_near_when_only_rounding_tells_them_apart()
    {
        Assert.True(Num.Near(0.1f + 0.2f, 0.3f));
        Assert.True(Num.Near(0, 0));
        Assert.False(Num.Near(1, 1.00001f));
    }

    /// <summary>
    /// The range includes -180 but not 180: 540 - 360 = 180 comes back as -180.
    /// </summary>
    [Fact]
    public void Angles_wrap_to_half_a_turn_to_either_side() =>
        Assert.Equal([-180f, 170f, -170f], new[] { Num.WrapAngle(540), Num.WrapAngle(-190), Num.WrapAngle(190) });

    [Fact]
    public void A_number_moves_toward_its_target_and_stops_there() =>
        Assert.Equal([3f, 5f], new[] { Num.Toward(1, 9, 2), Num.Toward(9, 5, 40) });

    [Fact]
    public void The_unit_vector_of_nearly_nothing_is_zero() =>
        Assert.Equal(default, Num.Unit(new Vector3(1e-6f, 0, 0)));

    [Fact]
    public void Directions_that_give_no_unique_turn_stay_sound()
    {
        Assert.Equal(Quaternion.Identity, Num.LookRotation(default));
        // Straight up and down leave the heading open, and -Z lies opposite the start, so the axis
        // of the half turn is open. The last direction is an ordinary one that is not of unit
        // length.
        foreach (var dir in new[] { Vector3.UnitY, -Vector3.UnitY, -Vector3.UnitZ, new(1, 2, -3) })
        {
            AssertNear(Vector3.Normalize(dir), Vector3.Transform(Vector3.UnitZ, Num.LookRotation(dir)));
            AssertNear(Vector3.Normalize(dir), Vector3.Transform(Vector3.UnitZ, Num.FromTo(Vector3.UnitZ, dir)));
        }
        Assert.Equal(180f, Num.AngleBetween(Vector3.UnitX, -Vector3.UnitX), 0.001f);
    }

    [Fact]
    public void Random_numbers_are_the_same_on_every_machine()
    {
        Rng.Seed(0);
        Assert.Equal([3894649422u, 2055130073u], new[] { Rng.Next(), Rng.Next() });
        Rng.Seed(-1);
        Assert.Equal(1690806306u, Rng.Next());
        Rng.Seed(12345);
        Assert.Equal(3, Rng.Range(3, 3)); // draws nothing
        Assert.Equal([21537, 48297, 51281, 37125], Enumerable.Range(0, 4).Select(_ => Rng.Range(0, 65536)));
        // The span of this range is 2^32 - 1, too large for an int. The upper bound itself is
        // excluded.
        Assert.InRange(Rng.Range(int.MinValue, int.MaxValue), int.MinValue, int.MaxValue - 1);
    }

    [Fact]
    public void Curves_pass_their_keys_hold_their_ends_and_stay_smooth()
    {
        var curve = new Curve();
        Assert.Equal(0, curve.At(5));
        curve.Add(2, 4);
        curve.Add(0, 0);
        // Add returns the index at which the key was sorted in: time 1 falls between the keys at 0
        // and 2.
        Assert.Equal(1, curve.Add(1, 2));
        Assert.Equal(
            [0f, 1f, 2f, 3f, 4f],
            new[] { curve.At(-1), curve.At(0.5f), curve.At(1), curve.At(1.5f), curve.At(9) }
        );
        // Keys made this way are flat at both ends, so the curve gives 0.15625 at a quarter where
        // a straight line would give 0.25.
        var eased = new Curve(new CurveKey(0, 0), new CurveKey(1, 1));
        Assert.Equal(0.15625f, eased.At(0.25f), 1e-6f); // 3 * t² - 2 * t³
    }

    [Fact]
    public void Gradients_mix_colour_and_alpha_apart()
    {
        var g = new Gradient();
        // Colour and alpha have keys at different times. At 0.25 the alpha is still held at its
        // first key, while the colour is already a quarter of the way.
        g.SetKeys([(0, Color.Black), (1, Color.White)], [(0.5f, 1), (1, 0)]);
        Assert.Equal(new Color(0.25f, 0.25f, 0.25f, 1), g.At(0.25f));
        Assert.Equal(new Color(0.75f, 0.75f, 0.75f, 0.5f), g.At(0.75f));
        Assert.Equal(new Color(1, 1, 1, 0), g.At(2));
    }
}
