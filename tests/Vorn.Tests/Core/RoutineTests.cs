/*
 * Checks when routines go on, what ends them and what becomes of those waiting for them. Host
 * offers small iterators that write to Trace between their waits. Run executes an iterator up to
 * its first wait within the call itself, and Engine.Step then carries it from wait to wait. The
 * tests compare the trace after each step, so a routine that goes on a frame early or late is
 * noticed.
 */
namespace Vorn.Tests;

public class RoutineTests : World
{
    sealed class Host : Component
    {
        public IEnumerator<Wait> Frames(string name, int n)
        {
            Trace.Add(name + "0");
            for (int i = 1; i <= n; i++)
            {
                yield return Wait.Frame;
                Trace.Add(name + i);
            }
        }

        public IEnumerator<Wait> After(Wait wait, string name)
        {
            yield return wait;
            Trace.Add(name);
        }

        /// <summary>
        /// Ends itself from within: the code up to the next wait still runs, so "finished" is
        /// traced, but nothing after that wait.
        /// </summary>
        public IEnumerator<Wait> SwitchOff()
        {
            yield return Wait.Frame;
            Node.Active = false;
            Trace.Add("finished");
            yield return Wait.Frame;
            Trace.Add("never");
        }

        public IEnumerator<Wait> Cleans()
        {
            try
            {
                // The wait is far longer than the test, so the finally block can only run because
                // the engine disposes of the iterator.
                yield return Wait.Seconds(100);
            }
            finally
            {
                Trace.Add("cleaned");
            }
        }
    }

    readonly Host host;

    public RoutineTests() => host = new Node("host").Add<Host>();

    [Fact]
    public void A_routine_runs_its_first_part_in_the_call_and_the_next_part_a_frame_later()
    {
        var r = host.Run(host.Frames("a", 2))!;
        Assert.Equal("a0", TakeTrace());
        Engine.Step(0.02f);
        Assert.Equal("a1", TakeTrace());
        Engine.Step(0.02f);
        Assert.Equal(("a2", true), (TakeTrace(), r.IsDone));
    }

    [Theory]
    [InlineData(0.1f, 0.02f, 5)]
    [InlineData(0.1f, 1f / 60, 6)]
    [InlineData(0f, 0.02f, 1)]
    public void A_wait_for_seconds_ends_in_the_frame_that_reaches_them(float seconds, float delta, int frames)
    {
        host.Run(host.After(Wait.Seconds(seconds), "due"));
        for (int i = 1; i < frames; i++)
            Engine.Step(delta);
        Assert.Equal("", TakeTrace());
        Engine.Step(delta);
        Assert.Equal("due", TakeTrace());
    }

    [Fact]
    public void A_deactivated_node_ends_its_routines_and_those_that_wait_for_them_go_on()
    {
        var other = new Node("other").Add<Host>();
        var inner = host.Run(host.SwitchOff());
        var waiting = host.Run(host.Cleans());
        // The waiting routines live on another node, so the deactivation does not end them too.
        other.Run(other.After(Wait.For(inner), "went on"));
        other.Run(other.After(Wait.For(waiting), "this one too"));
        Engine.Step(0.02f);
        // Those waiting go on in the same frame, even before the finally block of the ended
        // routine runs.
        Assert.Equal("finished went on this one too cleaned", TakeTrace());
        // Activating the node again does not bring its routines back.
        host.Node.Active = true;
        Engine.Step(0.02f);
        Assert.Equal("", TakeTrace());
        host.Node.Active = false;
        Assert.Null(host.Run(host.Frames("a", 1)));
        Assert.Null(host.Every(0, 1, () => { }));
    }

    [Fact]
    public void An_inactive_component_keeps_its_routines_and_a_destroyed_one_loses_them()
    {
        host.Run(host.Frames("a", 9));
        host.Active = false;
        Engine.Step(0.02f);
        Assert.Equal("a0 a1", TakeTrace());
        Engine.Destroy(host);
        // The destroyed component lasts until the end of this frame, so its routine still reaches
        // "a2". The step after it adds nothing, and the node itself lives on.
        Engine.Step(0.02f);
        Engine.Step(0.02f);
        Assert.Equal("a2", TakeTrace());
        Assert.True(host.Node.IsLive);
    }

    [Fact]
    public void Every_calls_in_the_same_frame_and_then_at_its_interval()
    {
        host.Every(0, 0.1f, () => Trace.Add("tick" + Clock.Frame));
        for (int i = 0; i < 11; i++)
            Engine.Step(0.02f);
        // The interval counts from the call to Every, not from the first tick: 0.1 s is reached in
        // frame 5 and 0.2 s in frame 10.
        Assert.Equal("tick1 tick5 tick10", TakeTrace());
        host.StopRoutines();
        for (int i = 0; i < 11; i++)
            Engine.Step(0.02f);
        Assert.Equal("", TakeTrace());
    }

    [Fact]
    public void Frame_end_comes_after_the_late_steps()
    {
        Make(
            "t",
            null,
            (t, hook) =>
            {
                // The frame number applies to both hooks, since the pattern binds more tightly
                // than the "and". Without it each frame would start new routines.
                if (hook is "step" or "late" && Clock.Frame == 2)
                    t.Run(At(hook));
            }
        );
        Engine.Step(0.02f);
        TakeTrace();
        Engine.Step(0.02f);
        Assert.Equal("t.step t.late end:step end:late", TakeTrace());
        Engine.Step(0.02f);
        Assert.Equal("t.step t.late next:step next:late", TakeTrace());

        static IEnumerator<Wait> At(string hook)
        {
            yield return Wait.FrameEnd;
            Trace.Add("end:" + hook);
            // This wait begins at the end of a frame and therefore lasts until the end of the next
            // one, after its late steps.
            yield return Wait.FrameEnd;
            Trace.Add("next:" + hook);
        }
    }

    [Fact]
    public void A_failing_routine_ends_and_its_waiter_goes_on()
    {
        var bad = host.Run(Fails());
        // A failure counts as an end for the one waiting, which goes on in the same step instead
        // of being stuck.
        host.Run(host.After(Wait.For(bad), "went on"));
        Engine.Step(0.02f);
        Assert.Equal("went on", TakeTrace());
        Assert.Contains("Host at host", Assert.Single(Log));

        static IEnumerator<Wait> Fails()
        {
            yield return Wait.Frame;
            throw new InvalidOperationException("broken");
        }
    }
}
