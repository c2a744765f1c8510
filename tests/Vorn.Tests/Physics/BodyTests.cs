/*
 * Throws a crate with a Body at a wall and follows it for 6 s, until it lies still on the ground.
 */
namespace Vorn.Tests;

public class BodyTests : Stage
{
    [Fact]
    public void A_pushed_prop_flies_stays_before_walls_and_comes_to_rest_on_the_ground()
    {
        Box(new(0, -0.5f, 0), new(40, 1, 40));
        Box(new(4, 2, 0), new(1, 4, 40));
        var crate = Box(new(0, 0.5f, 0), Vector3.One);
        var body = crate.Node.Add<Body>();
        Assert.Same(body, crate.Body);

        body.Push(new(6, 4, 0), default);
        float highest = 0f;
        for (int i = 0; i < 300; i++)
        {
            Engine.Step(0.02f);
            highest = MathF.Max(highest, crate.Node.Position.Y);
            // The near face of the wall is at 4 - 0.5 = 3.5; the crate's centre must not pass it
            // in any step.
            Assert.InRange(crate.Node.Position.X, -20, 3.5f);
        }
        Assert.InRange(highest, 1, 1.5f);
        Assert.Equal(0.5f, crate.Node.Position.Y, 0.001f);
        var rest = crate.Node.Position;
        Engine.Step(0.02f);
        Assert.Equal(rest, crate.Node.Position);
    }
}
