/*
 * Steps tweens by hand and compares the node's X position, or the alpha of its canvas group, with
 * values worked out from duration, delay and target. Begin starts a run, Engine.Step moves it on
 * and Finished reports its end.
 */
namespace Vorn.Tests;

public class TweenTests : World
{
    readonly Node node;

    public TweenTests() => node = new Node("n");

    [Fact]
    public void A_tween_ends_once_and_its_listener_can_begin_it_again()
    {
        var tween = TweenPosition.Begin(node, 1, new(10, 0, 0));
        tween.Delay = 0.5f;
        // The listener serves the first run only: the end of the second, in the last step, leaves
        // no trace.
        tween.Finished.Add(t =>
        {
            Trace.Add("done");
            TweenPosition.Begin(node, 1, Vector3.Zero);
        });
        Engine.Step(0.5f);
        Engine.Step(0.25f);
        Near(2.5f);
        Engine.Step(1);
        Near(10);
        Assert.Equal("done", TakeTrace());
        // The second run starts from 10 and without the old delay, so half of its second gives 5.
        Engine.Step(0.5f);
        Near(5);
        Assert.Same(tween, node.Get<TweenPosition>());
        Engine.Step(0.6f);
        Assert.Equal(("", false), (TakeTrace(), tween.Active));
    }

    [Fact]
    public void A_tween_without_a_duration_ends_at_once()
    {
        var alpha = node.Add<CanvasGroup>();
        Assert.False(TweenAlpha.Begin(node, 0, 0.25f).Active);
        Assert.Equal(0.25f, alpha.Alpha);
    }

    [Fact]
    public void A_tween_can_jump_to_a_fraction_of_its_way()
    {
        var alpha = node.Add<CanvasGroup>();
        alpha.Alpha = 0.25f;
        var fade = TweenAlpha.Begin(node, 1, 1);
        fade.Jump(0.5f, false);
        Assert.Equal((0.25f + 1) / 2, alpha.Alpha);
    }

    void Near(float x) => Assert.Equal(x, node.LocalPosition.X, 0.001f);
}
