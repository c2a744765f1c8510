/*
 * Checks the state machine of Animator: starting, chaining, blending and stopping states, and who
 * advances its time. The constructor builds one panel whose states play three clips that change
 * only its scale, each in a range of its own. Tests start a state, advance time with Engine.Step
 * or animator.Advance, and read Size to learn which clip is posed and how far it has come.
 */
namespace Vorn.Tests;

public class AnimatorTests : World
{
    readonly Node panel;
    readonly Animator animator;

    public AnimatorTests()
    {
        // Makes a clip that scales the node itself (the path is empty) from `from` to `from` + 1.
        // The ranges don't overlap: idle covers 0 to 1, show 10 to 11 and hide 20 to 21, so a size
        // of 10.8 can only be show at 80 percent.
        Clip Grow(string name, float from, float length)
        {
            var clip = new Clip(name, length);
            clip.Add("", TrackKind.Scale, [0, length], [new(from), new(from + 1)]);
            return clip;
        }
        // The states cover the cases the tests need: looping, passing on to a next state, double
        // speed, blending in, and no clip at all. Idle must stay first, because the animator
        // starts in it.
        var states = ClipReader.ReadStates(
            """
            { "states": [ { "name": "Idle", "clip": "idle", "loop": true }, { "name": "Show", "clip": "show", "next": "Idle", "blend": 9 },
                          { "name": "Hide", "clip": "hide", "speed": 2 }, { "name": "Soft", "clip": "idle", "loop": true, "blend": 0.4 },
                          { "name": "Ease", "clip": "hide", "next": "Soft" }, { "name": "Empty" } ] }
            """,
            "form",
            name =>
                name switch
                {
                    "idle" => Grow(name, 0, 1),
                    "show" => Grow(name, 10, 0.5f),
                    _ => Grow(name, 20, 1),
                }
        );
        panel = new Node("panel");
        animator = panel.Add<Animator>();
        animator.States = states;
    }

    float Size => panel.LocalScale.X;

    [Fact]
    public void An_animator_starts_in_its_first_state_and_playing_that_again_does_not_restart_it()
    {
        Engine.Step(0.3f);
        Assert.Equal(("Idle", true, 1f), (animator.State, animator.Loops, animator.Length));
        Assert.True(animator.Play("Idle"));
        Near(0.3f, animator.Normalized);
    }

    [Fact]
    public void The_current_state_can_be_played_from_another_time()
    {
        Engine.Step(0.3f);
        Assert.True(animator.Play("Idle", 0.5f));
        // Play only moves the time; the pose on the node stays until the next advance, for which
        // Advance(0) is enough.
        Assert.Equal(0.3f, Size, 3);
        animator.Advance(0);
        Near(0.5f, Size);
        Engine.Step(0.1f);
        Near(0.6f, Size);
    }

    [Fact]
    public void Playing_an_unknown_state_changes_nothing_and_is_logged_once()
    {
        Assert.False(animator.Play("Gone"));
        Assert.False(animator.Play("Gone"));
        Assert.Equal(["Animator states 'form' have no 'Gone'."], Log);
        Assert.Equal("Idle", animator.State);
    }

    [Fact]
    public void A_state_that_ends_passes_the_time_left_over_to_its_next_state()
    {
        animator.Play("Show");
        Engine.Step(0.4f);
        // 0.4 of 0.5 seconds is 80 percent of the clip. The blend of 9 seconds plays no part when
        // the state is started by Play.
        Near(10.8f, Size);
        Engine.Step(0.3f);
        Assert.Equal("Idle", animator.State);
        // Show had 0.1 seconds left, so the other 0.2 of the step must go to Idle and not get
        // lost.
        Near(0.2f, Size);
    }

    [Fact]
    public void A_state_without_a_next_one_holds_its_end_and_an_empty_state_keeps_that_pose()
    {
        animator.Play("Hide");
        // The clip lasts 1 second, but the state runs at speed 2. The four steps below add up to
        // 0.8 seconds, well past this end.
        Assert.Equal(0.5f, animator.Length);
        for (int i = 0; i < 4; i++)
            Engine.Step(0.2f);
        Near(21, Size);
        Assert.True(animator.Normalized >= 1);
        animator.Play("Empty");
        // A state without a clip counts as finished at once, with no length to divide by.
        Assert.Equal((1f, 0f), (animator.Normalized, animator.Length));
        Engine.Step(0.2f);
        Near(21, Size);
    }

    [Fact]
    public void A_following_state_comes_in_over_its_blend_time()
    {
        animator.Play("Ease");
        Engine.Step(1f);
        var clips = new List<Clip>();
        animator.CurrentClips(clips);
        Assert.Equal("Soft idle,hide", $"{animator.State} {string.Join(',', clips.Select(c => c.Name))}");
        // Ease ends exactly with this step, so Soft is current but has no weight yet. Its blend of
        // 0.4 seconds then runs: halfway, idle stands at 0.2 and hide at 21, giving 10.6.
        Near(21, Size);
        Engine.Step(0.2f);
        Near((21 + 0.2f) / 2, Size);
        Engine.Step(0.2f);
        Near(0.4f, Size);
    }

    [Fact]
    public void An_animator_that_is_advanced_by_hand_is_not_advanced_again_in_that_frame()
    {
        animator.Play("Idle", 0);
        // Advances the animator from another component's step, as game code may do. If the engine
        // then advanced it too, the size would be 0.6 and not 0.1.
        var stepper = Make(
            "stepper",
            null,
            (_, hook) =>
            {
                if (hook == "step")
                    animator.Advance(0.1f);
            }
        );
        Engine.Step(0.5f);
        Near(0.1f, Size);
        stepper.Active = false;
        Engine.Step(0.1f);
        Near(0.2f, Size);
    }

    [Fact]
    public void An_animator_goes_on_where_it_was_when_its_node_is_active_again_and_restarts_only_on_demand()
    {
        animator.Play("Idle", 0.2f);
        panel.Active = false;
        Engine.Step(0.5f);
        panel.Active = true;
        animator.Speed = 0.5f;
        Engine.Step(0.2f);
        // The 0.5 seconds spent inactive don't count: 0.2 + 0.2 * 0.5 speed = 0.3.
        Near(0.3f, Size);
        Assert.True(animator.Restart());
        // Restart sets the time back; the node shows it only after an advance.
        animator.Advance(0);
        Near(0, Size);
    }

    static void Near(float expected, float actual) => Assert.Equal(expected, actual, 0.001f);
}
