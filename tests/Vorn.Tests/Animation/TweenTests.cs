namespace Vorn.Tests;

public class TweenTests : World
{
    readonly Node node;

    public TweenTests() => node = new Node("n");

    [Fact]
    public void It_runs_to_its_end_once_and_can_be_begun_again_by_who_hears_of_it()
    {
        var tween = TweenPosition.Begin(node, 1, new(10, 0, 0));
        tween.Delay = 0.5f;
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
        Engine.Step(0.5f);
        Near(5);
        Assert.Same(tween, node.Get<TweenPosition>());
        Engine.Step(0.6f);
        Assert.Equal(("", false), (TakeTrace(), tween.Active));
    }

    [Fact]
    public void Without_a_duration_it_is_at_its_end_at_once_and_off()
    {
        var alpha = node.Add<CanvasGroup>();
        Assert.False(TweenAlpha.Begin(node, 0, 0.25f).Active);
        Assert.Equal(0.25f, alpha.Alpha);
        var fade = TweenAlpha.Begin(node, 1, 1);
        fade.Jump(0.5f, false);
        Assert.Equal(0.625f, alpha.Alpha);
    }

    void Near(float x) => Assert.Equal(x, node.LocalPosition.X, 0.001f);
}
