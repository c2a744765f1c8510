namespace Vorn.Tests;

public class AnimatorTests : World
{
    readonly Node panel;
    readonly Animator animator;

    public AnimatorTests()
    {
        Clip Grow(string name, float from, float length)
        {
            var clip = new Clip(name, length);
            clip.Add("", TrackKind.Scale, [0, length], [new(from), new(from + 1)]);
            return clip;
        }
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
    public void It_begins_with_the_first_state_and_asks_for_the_current_one_change_nothing()
    {
        Engine.Step(0.3f);
        Assert.Equal(("Idle", true, 1f), (animator.State, animator.Loops, animator.Length));
        Assert.True(animator.Play("Idle"));
        Near(0.3f, animator.Normalized);
        Assert.True(animator.Play("Idle", 0.5f));
        Assert.Equal(0.3f, Size, 3);
        animator.Advance(0);
        Near(0.5f, Size);
        Engine.Step(0.1f);
        Near(0.6f, Size);

        Assert.False(animator.Play("Gone") || animator.Play("Gone"));
        Assert.Equal(["Animator states 'form' have no 'Gone'."], Log);
        Assert.Equal("Idle", animator.State);
    }

    [Fact]
    public void A_state_falls_back_to_its_next_with_what_time_is_left_over_or_holds_its_end()
    {
        animator.Play("Show");
        Engine.Step(0.4f);
        Near(10.8f, Size);
        Engine.Step(0.3f);
        Assert.Equal("Idle", animator.State);
        Near(0.2f, Size);

        animator.Play("Hide");
        Assert.Equal(0.5f, animator.Length);
        for (int i = 0; i < 4; i++)
            Engine.Step(0.2f);
        Near(21, Size);
        Assert.True(animator.Normalized >= 1);
        animator.Play("Empty");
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
        Near(21, Size);
        Engine.Step(0.2f);
        Near((21 + 0.2f) / 2, Size);
        Engine.Step(0.2f);
        Near(0.4f, Size);
    }

    [Fact]
    public void By_hand_is_not_twice_and_off_is_no_new_start()
    {
        animator.Play("Idle", 0);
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

        panel.Active = false;
        Engine.Step(0.5f);
        panel.Active = true;
        animator.Speed = 0.5f;
        Engine.Step(0.2f);
        Near(0.3f, Size);
        Assert.True(animator.Restart());
        animator.Advance(0);
        Near(0, Size);
    }

    static void Near(float expected, float actual) => Assert.Equal(expected, actual, 0.001f);
}
