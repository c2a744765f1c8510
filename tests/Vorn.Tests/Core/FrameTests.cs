/*
 * Pins down the order in which the engine runs component hooks, delayed calls, destruction, scene
 * changes and posted work within a frame. Tests build nodes with tracer components, which write
 * "name.hook" into the shared Trace, then call Engine.Step by hand and compare the text from
 * TakeTrace. TakeTrace also empties the trace, so a bare call to it drops the setup's entries
 * before the part under test. A callback given to Make runs inside the hooks and lets a test
 * change the tree while the engine is walking it.
 */
namespace Vorn.Tests;

public class FrameTests : World
{
    [Fact]
    public void Hooks_run_inside_the_creating_call_and_the_first_step_later()
    {
        var parent = new Node("p") { Active = false };
        Make("a", parent);
        Make("b", parent.Child(0));
        Assert.Equal("", TakeTrace());

        // Activating the parent runs "created" for the whole subtree before the first "on", so an
        // "on" hook can count on its neighbours having been created.
        parent.Active = true;
        Assert.Equal("a.created b.created a.on b.on", TakeTrace());
        Engine.Step(0.02f);
        Assert.Equal("a.first b.first a.step b.step a.late b.late", TakeTrace());
        Engine.Step(0.02f);
        Assert.Equal("a.step b.step a.late b.late", TakeTrace());
    }

    [Fact]
    public void A_component_made_in_a_phase_of_the_frame_takes_part_from_the_next_one_on()
    {
        Make(
            "a",
            null,
            (t, hook) =>
            {
                // The frame number keeps each creation to the first frame; without it the hooks
                // would make another component every frame.
                if (hook == "step" && Clock.Frame == 1)
                    Make("b");
                if (hook == "late" && Clock.Frame == 1)
                    Make("c");
            }
        );
        TakeTrace();
        Engine.Step(0.02f);
        // A component made in the step phase gets its first hook before the late phase and joins
        // that phase, but not the step under way. One made in the late phase gets only "created"
        // and "on"; its first hook waits for the next frame.
        Assert.Equal("a.first a.step b.created b.on b.first a.late c.created c.on b.late", TakeTrace());
        Engine.Step(0.02f);
        Assert.Equal("c.first a.step b.step c.step a.late b.late c.late", TakeTrace());
    }

    [Fact]
    public void The_hooks_for_on_and_off_run_at_once_and_strictly_alternate()
    {
        var a = Make("a");
        Make("b", a.Node);
        TakeTrace();
        a.Node.Active = false;
        a.Node.Active = true;
        // A component is on only while both it and its node are active. Switching it off twice
        // gives one "a.off", and switching off the node afterwards adds only "b.off". Setting
        // a.Active under the inactive node gives nothing until the node comes back.
        a.Active = false;
        a.Active = false;
        a.Node.Active = false;
        a.Active = true;
        a.Node.Active = true;
        Assert.Equal("a.off b.off a.on b.on a.off b.off a.on b.on", TakeTrace());
    }

    [Fact]
    public void Calls_wait_for_their_node_and_come_in_their_order()
    {
        var page = new Node("page") { Active = false };
        var (a, b) = (Make("a", page), Make("b", page));
        // A waiting call is known by its component and its name. The later "fill" of a replaces
        // this one and takes its place in the queue at the later request, so "first" of b comes
        // before "second".
        a.WhenLive("fill", () => Trace.Add("outdated"));
        b.WhenLive("fill", () => Trace.Add("first"));
        a.WhenLive("fill", () => Trace.Add("second"));
        // This call deactivates the page in the middle of the queue, so "show" stays waiting and
        // runs at the next activation.
        a.WhenLive("hide", () => page.Active = false);
        b.WhenLive("show", () => Trace.Add("third"));

        page.Active = true;
        Assert.Equal("a.created b.created a.on b.on first second a.off b.off", TakeTrace());
        page.Active = true;
        // The page is live now, so the call runs at once and is not repeated when the page is
        // switched off and on again.
        b.WhenLive("show", () => Trace.Add("now"));
        page.Active = false;
        page.Active = true;
        Assert.Equal("a.on b.on third now a.off b.off a.on b.on", TakeTrace());
    }

    [Fact]
    public void A_call_that_a_hook_asks_for_waits_for_all_hooks()
    {
        var page = new Node("page") { Active = false };
        Tracer? row = null;
        // The callback may use row although it is still null here: the page is inactive, so no
        // hook runs before row is set. It asks in "created" and again in "on"; the second request
        // replaces the first, which leaves "filled.on" alone.
        Make("a", page, (_, hook) => row!.WhenLive("fill", () => Trace.Add("filled." + hook)));
        row = Make("row", page);
        page.Active = true;
        Assert.Equal("a.created row.created a.on row.on filled.on", TakeTrace());
    }

    [Fact]
    public void A_hook_may_deactivate_move_and_destroy_nodes_whose_hooks_come_later()
    {
        var top = new Node("top") { Active = false };
        var aside = new Node("aside") { Active = false };
        Tracer? off = null,
            moved = null,
            gone = null;
        Make(
            "a",
            top,
            (_, hook) =>
            {
                // The first "created" hook changes three siblings whose own hooks are still due,
                // so the engine has to check each one again before calling it. None of the three
                // shows up in the trace of this activation.
                if (hook != "created")
                    return;

                off!.Node.Active = false;
                moved!.Node.MoveUnder(aside, false);
                Engine.DestroyNow(gone!.Node);
            }
        );
        off = Make("off", top);
        moved = Make("moved", top);
        gone = Make("gone", top);
        Make(
            "z",
            top,
            (t, hook) =>
            {
                if (hook == "on")
                    t.Node.Active = false;
            }
        );

        top.Active = true;
        Assert.Equal("a.created z.created a.on z.on z.off", TakeTrace());
        // The moved component lost its turn under top but not its hooks: they run once its new
        // parent becomes active.
        aside.Active = true;
        Assert.Equal("moved.created moved.on", TakeTrace());
        Assert.False(gone.IsAlive());
    }

    [Fact]
    public void A_destroyed_node_cannot_be_found_any_more_and_lives_until_the_end_of_the_frame()
    {
        var a = Make("a");
        var child = Make("child", a.Node);
        // This component is never live, so "created" does not run for it, and the destruction
        // below gives it neither "off" nor "removed".
        Make("never", new Node("off", a.Node) { Active = false });
        Engine.Step(0.02f);
        TakeTrace();

        // Destroying only marks the node until the end of the frame. The second request adds no
        // second set of hooks, and null is ignored.
        Engine.Destroy(a.Node);
        Engine.Destroy(a.Node);
        Engine.Destroy(null);
        Assert.True(a.IsAlive());
        Assert.True(a.Node.IsAlive());
        Assert.True(a.IsLive);
        // Searches from outside skip a marked node and its children at once, while lookups that
        // start inside the marked tree still work, so its last hooks can reach their relatives.
        Assert.Null(Scenes.Find("a"));
        Assert.Null(Scenes.Find("child"));
        Assert.Same(child.Node, a.Node.Find("child"));
        Assert.Same(a, child.Node.Above<Tracer>());
        Engine.Step(0.02f);
        // The marked nodes still take part in the whole frame. Then "off" runs for the tree before
        // the first "removed".
        Assert.Equal("a.step child.step a.late child.late a.off child.off a.removed child.removed", TakeTrace());
        Assert.False(a.IsAlive());
        Assert.False(a.Node.IsAlive());
        Assert.False(child.IsAlive());
        Assert.False(child.Node.IsAlive());
        Engine.Step(0.02f);
        Assert.Equal("", TakeTrace());
    }

    [Fact]
    public void A_child_that_a_last_hook_moves_out_of_the_tree_lives_on()
    {
        Tracer? saved = null;
        var a = Make(
            "a",
            null,
            (_, hook) =>
            {
                // By now "saved" has had its "off" hook, but it is not dead yet. Moving it out
                // from under the dying node spares it, and it gets "on" without a second
                // "created".
                if (hook == "removed")
                    saved!.Node.MoveUnder(null, true);
            }
        );
        saved = Make("saved", a.Node);
        TakeTrace();
        Engine.DestroyNow(a.Node);
        Assert.Equal("a.off saved.off a.removed saved.on", TakeTrace());
        Assert.True(saved.IsLive);
    }

    [Fact]
    public void A_dead_object_answers_and_never_throws()
    {
        var parent = new Node("parent") { LocalPosition = new(1, 0, 0) };
        var a = Make("a", parent);
        a.Node.LocalPosition = new(0, 2, 0);
        Engine.DestroyNow(a.Node);
        // The parent moves after the destruction to show that the dead node keeps the world
        // position it had: (1, 0, 0) plus (0, 2, 0) gives (1, 2, 0). The write of (9, 9, 9) below
        // has no effect on it either.
        parent.LocalPosition = default;

        var node = a.Node;
        node.LocalPosition = new(9, 9, 9);
        node.Active = false;
        node.Active = true;
        node.MoveUnder(null, true);
        node.StopRoutines();
        a.Active = false;
        a.StopRoutines();
        Engine.Destroy(node);
        Engine.DestroyNow(a);
        Assert.Equal(("a", new Vector3(1, 2, 0), false), (node.Name, node.Position, node.IsLive));
        Assert.Null(a.Run(Body()));
        Assert.Null(Node.Spawn(node));
        Assert.Null(node.Add(typeof(Tracer)));
        Assert.False(node.Add<Tracer>().IsAlive());
        Assert.False(new Node("x", node).IsAlive());
        Assert.False(node.Send("Any"));
        Assert.Empty(Log);

        static IEnumerator<Wait> Body()
        {
            yield return Wait.Frame;
        }
    }

    /// <summary>
    /// The first value orders the step and the second the late step, so this component encloses the
    /// others in a frame although it is added between them.
    /// </summary>
    [StepOrder(StepOrderAttribute.First, StepOrderAttribute.Last)]
    sealed class Framework : Component
    {
        protected internal override void OnStep() => Trace.Add("framework.step");

        protected internal override void OnLateStep() => Trace.Add("framework.late");
    }

    [Fact]
    public void The_framework_object_steps_first_and_late_steps_last()
    {
        Make("a");
        new Node("f").Add<Framework>();
        Make("b");
        Engine.Step(0.02f);
        TakeTrace();
        Engine.Step(0.02f);
        Assert.Equal("framework.step a.step b.step a.late b.late framework.late", TakeTrace());
    }

    [Fact]
    public void One_failing_hook_ends_alone_and_is_logged_once_a_second()
    {
        // "bad" comes before "good" in each frame, so an exception that got out of its hook would
        // cost "good" its step.
        Make(
            "bad",
            null,
            (_, hook) =>
            {
                if (hook == "step")
                    throw new InvalidOperationException("broken");
            }
        );
        Make("good");
        // Six steps of 0.1 s stay within one second of the first failure, so the other five are
        // counted but not logged yet.
        for (int i = 0; i < 6; i++)
            Engine.Step(0.1f);
        string line = Assert.Single(Log);
        Assert.Contains("Tracer at bad: System.InvalidOperationException: broken", line);
        Assert.Equal(6, Trace.FindAll(t => t == "good.step").Count);
        for (int i = 0; i < 6; i++)
            Engine.Step(0.1f);
        Assert.Equal("Tracer at bad: broken (9 more)", Log[1]); // a failure every 0.1 s, counted for a second
    }

    [Fact]
    public void A_new_scene_keeps_the_persisting_nodes_and_the_last_of_two_requests_wins()
    {
        Scenes.Define("one", () => Make("old"));
        Scenes.Define(
            "two",
            () =>
            {
                Make("new");
                Trace.Add("active:" + Scenes.ActiveName);
            }
        );
        Scenes.Loaded += name => Trace.Add("loaded:" + name);
        Scenes.Load("one");
        Engine.Step(0.02f);
        var keeper = Make("keeper");
        keeper.Node.Persist();
        var inner = Make("inner", Scenes.Find("old"));
        // Persisting also takes the node out from under "old"; otherwise it would go down with its
        // parent when the scene changes.
        inner.Node.Persist();
        // This step uses up the first hooks of the persisting components, which leaves new.first
        // as the only one in the trace below.
        Engine.Step(0.02f);
        TakeTrace();

        Scenes.Load("one");
        Scenes.Load("two");
        // Load only notes the request. The change happens at the start of the next step, and the
        // second request has replaced the first by then.
        Assert.NotNull(Scenes.Find("old"));
        Engine.Step(0.02f);
        // The old scene is gone before the new one is built, and ActiveName still gives the old
        // name during the build. The new nodes come early enough to take a full part in the same
        // frame, after the persisting ones.
        Assert.Equal(
            "old.off old.removed new.created new.on active:one loaded:two new.first keeper.step inner.step new.step keeper.late inner.late new.late",
            TakeTrace()
        );
    }

    [Fact]
    public void An_unknown_scene_is_logged_and_the_old_one_stays()
    {
        Scenes.Define("one", () => { });
        Scenes.Load("one");
        Engine.Step(0.02f);
        Scenes.Load("none");
        Engine.Step(0.02f);
        Assert.Equal("one", Scenes.ActiveName);
        Assert.Contains("none", Assert.Single(Log));
    }

    [Fact]
    public void The_frame_after_a_scene_was_loaded_counts_as_one_of_usual_length()
    {
        Scenes.Define("one", () => { });
        Scenes.Load("one");
        Engine.Step(0.02f);
        // The clock puts 1/60 s in place of these 30 s. The usual limit for long frames would have
        // given 1 s.
        Engine.Step(30f);
        Assert.Equal(1f / 60, Clock.Delta);
    }

    [Fact]
    public void A_long_frame_counts_as_a_second_except_in_real_time()
    {
        Engine.Step(0.5f);
        // The 5 s are cut to 1 s for Delta and Now, which reaches 1.5, while Real takes them in
        // full and reaches 5.5.
        Engine.Step(5f);
        Assert.Equal(1, Clock.Delta);
        Assert.Equal(0.5f + 1, Clock.Now);
        Assert.Equal(0.5f + 5, Clock.Real);
        Assert.Equal(2, Clock.Frame);
    }

    [Fact]
    public void Posted_work_runs_at_the_start_of_the_next_frame()
    {
        Make("a");
        Engine.Step(0f);
        TakeTrace();
        var other = new Thread(() =>
            Engine.Post(() =>
            {
                Trace.Add("posted");
                // Work posted by posted work waits for the following frame, so a call that posts
                // itself again cannot hold up the current one.
                Engine.Post(() => Trace.Add("again"));
            })
        );
        other.Start();
        // Joining makes sure that the work is queued before the step; without it the result would
        // depend on the thread's timing.
        other.Join();
        Engine.Step(0f);
        Assert.Equal("posted a.step a.late", TakeTrace());
        Engine.Step(0f);
        Assert.Equal("again a.step a.late", TakeTrace());
    }

    [Fact]
    public void A_new_engine_starts_clean()
    {
        Make("a");
        Engine.Step(0.02f);
        using var next = new Engine(new EngineOptions());
        Assert.Null(Scenes.Find("a"));
        Assert.Equal((0, 0f), (Clock.Frame, Clock.Now));
        // Drops what was traced up to here, so that only hooks run by the step below could fail
        // the test.
        TakeTrace();
        Engine.Step(0.02f);
        Assert.Equal("", TakeTrace());
    }

    /// <summary>
    /// Puts the common per-frame work into one component: state changes, movement, a routine and a
    /// timer.
    /// </summary>
    sealed class Stepper : Component
    {
        public int nCount;

        protected internal override void OnStep() => nCount++;

        protected internal override void OnLateStep()
        {
            Node.Active = Node.Active;
            // An odd count switches the component off and on again in one frame, an even one
            // changes nothing. The routine and the timer go on either way, since they end with the
            // node's activity and not with the component's.
            Active = nCount % 2 == 0;
            Active = true;
            Node.LocalPosition += Vector3.UnitX;
        }

        IEnumerator<Wait> Loop()
        {
            while (true)
            {
                yield return Wait.Frame;
                yield return Wait.Seconds(0.01f);
            }
        }

        protected internal override void OnFirstStep()
        {
            Run(Loop());
            Every(0, 0.05f, () => nCount++);
        }
    }

    [Fact]
    public void A_steady_frame_allocates_nothing()
    {
        // Room for 64 entries means that collecting the 50 components never makes the list grow
        // while bytes are counted.
        var all = new List<Stepper>(64);
        for (int i = 0; i < 50; i++)
            new Node("n").Add<Stepper>();
        // The steps before the measurement run the first hooks, which create the routines and
        // timers and so do allocate.
        for (int i = 0; i < 100; i++)
            Engine.Step(0.02f);
        Assert.Equal(
            0,
            Steady.Bytes(() =>
            {
                for (int i = 0; i < 100; i++)
                {
                    Engine.Step(0.02f);
                    all.Clear();
                    Scenes.All(all);
                }
            })
        );
        Assert.Equal(50, all.Count);
    }
}
