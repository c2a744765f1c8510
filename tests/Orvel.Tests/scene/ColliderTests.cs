/*
 * Tests contacts between boxes as CColliderManager finds them in its Update. Box makes a ready
 * collider, which joins the manager of the current game mode, and Fist records whom it meets and
 * can run a handler in the middle of the step. Most tests place boxes, update once or more and
 * read Met, while handlers switch off, release or throw to disturb the running step.
 */
namespace Orvel.Tests;

public class ColliderTests : CleanState
{
    sealed class Fist : GameColliderBox
    {
        public readonly List<GameColliderBox> Met = [];
        public Action<GameColliderBox>? OnMet;

        public override void OnCustomTriggerEnter(GameColliderBox other)
        {
            // The contact is noted before the handler runs, so it counts even when the handler
            // throws.
            Met.Add(other);
            OnMet?.Invoke(other);
        }
    }

    readonly CColliderManager manager = new();

    /// <summary>
    /// The mode has to be set before any box is made, because boxes find their manager through it.
    /// Without a mode a box keeps the number 0.
    /// </summary>
    public ColliderTests() => GameContext.curGameMode = new Battle(null) { mAttackCollision = manager };

    static T Box<T>(Vector3 at, bool active, float turn = 0)
        where T : GameColliderBox, new()
    {
        var box = new Node("box") { Position = at, LocalEuler = new(0, turn, 0) }.Add<T>();
        // One wide, one deep and two high, with the node at the middle of the base; the distances
        // in the tests rest on these sizes.
        box.SetBounds(-0.5f, 0, -0.5f, 0.5f, 2, 0.5f);
        box.DoInit(new() { bIsActiveCollider = active, compOwner = box });
        box.SetEnabled(true);
        return box;
    }

    [Fact]
    public void A_contact_is_reported_once_until_the_attack_box_is_off_and_on_again()
    {
        var fist = Box<Fist>(default, true);
        var body = Box<GameColliderBox>(new(0.8f, 0, 0), false);
        for (int i = 0; i < 3; i++)
            manager.Update();
        Assert.Same(body, Assert.Single(fist.Met));

        // Switching off makes the box forget whom it has met, so the same body is reported a
        // second time.
        fist.SetEnabled(false);
        fist.SetEnabled(true);
        manager.Update();
        Assert.Equal(2, fist.Met.Count);
    }

    [Fact]
    public void The_next_blow_may_begin_with_the_contact_of_the_last_one_and_hits_too()
    {
        var fist = Box<Fist>(default, true);
        Box<GameColliderBox>(new(0.8f, 0, 0), false);
        fist.OnMet = _ =>
        {
            // The handler removes itself first, so the second contact does not restart the blow
            // again and the count stops at 2.
            fist.OnMet = null;
            fist.SetEnabled(false);
            fist.SetEnabled(true);
        };
        manager.Update();
        manager.Update();
        Assert.Equal(2, fist.Met.Count);
    }

    [Fact]
    public void A_box_is_not_met_while_its_owner_is_out_of_the_scene()
    {
        var fist = Box<Fist>(default, true);
        Box<GameColliderBox>(default, false).Node.Active = false;
        manager.Update();
        Assert.Empty(fist.Met);
    }

    [Fact]
    public void A_blow_that_fails_on_one_still_meets_the_next()
    {
        var fist = Box<Fist>(default, true);
        Box<GameColliderBox>(new(0.5f, 0, 0), false);
        Box<GameColliderBox>(new(-0.5f, 0, 0), false);
        fist.OnMet = static _ => throw new InvalidOperationException("broken");
        manager.Update();
        manager.Update();
        // Both bodies are met once although the handler throws each time, and the second update
        // reports neither again. The same failure twice leaves one error in the log.
        Assert.Equal((2, 1), (fist.Met.Count, log.Errors.Count));
    }

    /// <summary>
    /// Touching counts as meeting. Turned by 45 degrees, a corner reaches about 0.707, so 0.5 +
    /// 0.707 = 1.207 covers 1.1. In the last case the centres are about 1.34 apart: less than the
    /// circles' 1.414, but more than the 1.207 that the boxes reach along the diagonal.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 0, 0, true)] // side by side
    [InlineData(1.01f, 0, 0, 0, false)]
    [InlineData(0, 2, 0, 0, true)] // one upon the other
    [InlineData(0, 2.01f, 0, 0, false)]
    [InlineData(1.1f, 0, 0, 45, true)] // a corner reaches farther than a side
    [InlineData(0.95f, 0, 0.95f, 45, false)] // the circles meet, the boxes do not
    public void Boxes_meet_as_they_stand(float x, float y, float z, float turn, bool meet)
    {
        Assert.Equal(
            meet,
            GameColliderUtils.CheckCollideWithOther(Box<Fist>(default, true), Box<Fist>(new(x, y, z), true, turn))
        );
    }

    [Fact]
    public void Released_boxes_leave_with_the_next_step()
    {
        Fist first = Box<Fist>(default, true),
            second = Box<Fist>(default, true),
            third = Box<Fist>(default, true);
        Assert.Equal([1, 2, 3], manager.lstColliders.ConvertAll(box => box.nInstanceID));
        first.OnMet = other => third.Release();
        manager.Update();
        Assert.Equal([second], first.Met);
        Assert.Equal([first], second.Met);
        Assert.Empty(third.Met);
        // A box released during a step is no longer met or counted, but stays in the list until
        // the next Update, so the list is not changed while it is being walked.
        Assert.Equal((3, 2), (manager.lstColliders.Count, manager.GetColliderCount()));
        manager.Update();
        Assert.Equal("colm:r=2,c=2", manager.GetDebugInfo());
        // Numbers go on rising after a release; the freed 3 is not given out again.
        Assert.Equal(4, Box<Fist>(default, false).nInstanceID);
        Assert.Null(manager.FindRigidBody(4));

        GameContext.curGameMode = null;
        Assert.Equal(0, Box<Fist>(default, true).nInstanceID);
    }

    [Fact]
    public void A_box_that_a_blow_switches_off_is_met_when_it_is_on_again()
    {
        Fist first = Box<Fist>(default, true),
            second = Box<Fist>(default, false),
            third = Box<Fist>(default, false);
        first.bIsExecuteCallBackBoth = true;
        // Meeting the second box switches off the third before its turn, so it must not be noted
        // as met; otherwise the next step would pass over it.
        first.OnMet = _ => third.SetEnabled(false);
        manager.Update();
        first.OnMet = null;
        third.SetEnabled(true);
        manager.Update();
        Assert.Equal([second, third], first.Met);

        Box<Fist>(default, false);
        first.OnMet = static other => other.Release();
        manager.Update();
        // The handler releases the fourth box during the first one's callback. Although callbacks
        // go both ways here, the released box must not get its own.
        Assert.Equal((3, 0), (first.Met.Count, ((Fist)first.Met[2]).Met.Count));
    }

    [Fact]
    public void Collision_steps_allocate_nothing()
    {
        // Ten of the 30 boxes are active, and at 0.3 apart each overlaps its neighbours, so the
        // measured steps have real contacts to handle. A Fist would allocate by itself as its list
        // grows.
        for (int i = 0; i < 30; i++)
            Box<GameColliderBox>(new(i * 0.3f, 0, 0), i % 3 == 0);
        Assert.Equal(
            0,
            Steady.Bytes(() =>
            {
                for (int i = 0; i < 20; i++)
                    manager.Update();
            })
        );
    }
}
