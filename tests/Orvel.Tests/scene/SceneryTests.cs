/*
 * Moves scenery for half a second and checks that only the looping axis wraps: from 9 at speed 4
 * it reaches 11, beyond 10, and reappears at 1.
 */
namespace Orvel.Tests;

public class SceneryTests : CleanState
{
    [Theory]
    [InlineData(9, 4, 1)]
    [InlineData(1, -4, 9)]
    [InlineData(3, 4, 5)]
    public void Scenery_that_moves_out_of_its_range_comes_back_at_the_other_end(float from, float speed, float to)
    {
        var loop = new Node("clouds") { LocalPosition = new(from, 7, 0) }.Add<GameSceneModelLoop>();
        loop.bLoopX = true;
        loop.vLoopSpeed = new(speed, speed, 0);
        loop.vLoopRangeMax = new(10, 10, 0);
        engine.Step(0.5f);
        Assert.Equal(new Vector3(to, 7, 0), loop.Node.LocalPosition);
    }
}
