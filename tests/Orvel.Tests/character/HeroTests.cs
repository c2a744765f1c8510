/*
 * Puts a hero into an arena and follows him frame by frame through standing, walking, running,
 * being thrown, falling and flying, and through a punch. The tests feed him through Steer or
 * SetAction, move the simulation on with Step, and then read his state, position and animation.
 * Input takes effect only in later frames, so each check depends on the number of frames stepped
 * before it. A second has 50 frames: 50 frames at a speed of 4 bring him 4 units along.
 */
using Vorn.Tests;

namespace Orvel.Tests;

public class HeroTests : Arena
{
    static ePlayerState State(PlayerObj hero) => (ePlayerState)hero.GetState();

    [Fact]
    public void A_hero_stands_walks_turns_runs_and_stops()
    {
        var hero = Hero();
        Assert.Equal(ePlayerState.stand, State(hero));
        Assert.True(hero.mCharCtrl!.isGrounded);
        Assert.Equal(0, hero.GetPos().X, 0.001);

        Steer(hero, 1, 0);
        Step(hero, 52); // one frame until the controller has it, one to set off
        Assert.Equal(ePlayerState.move, State(hero));
        Assert.Equal(90, hero.GetFace(), 0.01);
        Assert.Equal(4, hero.GetPos().X, 0.1);
        Assert.Equal(4, hero.GetLastFrameSpeed().X, 0.1);

        float from = hero.GetPos().X;
        // Act 120 is started while he is already walking, and the distance is counted from here:
        // 50 frames then bring him 6 units instead of 4.
        Assert.True(hero.SetAction(120, 0));
        Step(hero, 50);
        Assert.Equal(ePlayerState.movefast, State(hero));
        Assert.Equal(6, hero.GetPos().X - from, 0.2);

        Steer(hero, 0, 0);
        Step(hero, 2);
        Assert.Equal(ePlayerState.stand, State(hero));
        Assert.True(hero.mModel!.anmMain!.Find("105run")!.On); // it fades out
        Assert.Empty(log.Errors);
    }

    [Fact]
    public void A_hero_thrown_by_a_hit_falls_lies_gets_up_and_stands()
    {
        var hero = Hero();
        Assert.True(
            hero.mStateMgr!.SetState(
                new()
                {
                    nState = 31,
                    nStateParam = 310,
                    vSpeed = new(0, 6, 3),
                }
            )
        );
        Step(hero, 10);
        Assert.Equal(ePlayerState.hurtfly, State(hero));
        Assert.True(hero.GetPos().Y > 0.5f);
        Assert.False(hero.SetAction(110, 0)); // a thrown hero cannot walk
        Assert.True(hero.CheckCanAct(3));

        var seen = new List<ePlayerState>();
        for (int i = 0; i < 150; i++)
        {
            // Only a change of state is noted, so a state that lasts for many frames gives one
            // entry, and one that came back would give another. That makes the comparison below
            // check the order as well.
            Step(hero, 1);
            if (seen.Count == 0 || seen[^1] != State(hero))
                seen.Add(State(hero));
        }
        Assert.Equal([ePlayerState.hurtfly, ePlayerState.groundlie, ePlayerState.standup, ePlayerState.stand], seen);
        Assert.True(hero.GetPos().Z > 1);
        Assert.Equal(0.08f, hero.GetPos().Y, 0.01); // the gap that the engine keeps between a mover and the ground
    }

    [Fact]
    public void A_hero_who_walks_over_an_edge_falls_and_lands()
    {
        // The slab reaches from 2 to 3 in height and ends at X = 2, so the hero starts just above
        // it and half a unit from its edge.
        Ground(new(0, 2.5f, 0), new(4, 1, 4));
        var hero = Hero(1, new(1.5f, 3.1f, 0));
        Steer(hero, 1, 0);
        var seen = new HashSet<ePlayerState>();
        for (int i = 0; i < 100; i++)
        {
            Step(hero, 1);
            seen.Add(State(hero));
        }
        Assert.Contains(ePlayerState.fall, seen);
        Assert.Equal(ePlayerState.move, State(hero)); // he walks on
        Assert.True(hero.GetPos().Y < 0.1f);
    }

    [Fact]
    public void A_hero_whose_acts_fly_stands_and_walks_in_the_air()
    {
        var hero = Hero();
        OwnActs(
            hero,
            """<Anm id="100"><SubAct TimeRange="0,50" MoveMode="fly"/></Anm><Anm id="110"><SubAct TimeRange="0,50" MoveMode="fly"/></Anm>"""
        );
        // The stand act is started anew, so that the hero takes it from the acts just given to
        // him.
        hero.SetAction(ActIds.Stand, ActOverride.Always);
        hero.SetPos(new(0, 1.5f, 0));
        foreach (var state in (ePlayerState[])[ePlayerState.stand, ePlayerState.move])
        {
            for (int i = 0; i < 60; i++)
            {
                // The 60 frames outlast the 50 of the act, so the check also covers what happens
                // once its time range has run out.
                Step(hero, 1);
                Assert.Equal(state, State(hero));
            }
            // The first pass sets up the walk that the second one watches. Two frames go by
            // unchecked because the input needs them to take effect.
            Steer(hero, 1, 0);
            Step(hero, 2);
        }
        Assert.Equal(1.5f, hero.GetPos().Y, 0.01f);
        Assert.True(hero.GetPos().X > 4);
    }

    [Fact]
    public void A_punch_carries_the_hero_as_its_animation_goes()
    {
        var hero = Hero();
        // Facing 90 degrees turns his forward way into the X axis, which is why the way of the
        // punch is read from X.
        hero.SetFaceForce(90);
        hero.SetAction(200, 0);
        Step(hero, 40);
        Assert.Equal(ePlayerState.stand, State(hero));
        Assert.InRange(hero.GetPos().X, 1.8f, 2.01f);
        // The way has gone into the hero's own position, so the root of the skeleton must stay at
        // zero or it would show twice.
        Assert.Equal(0, hero.mModel!.trSkelRoot!.LocalPosition.Z, 0.001);
    }

    [Fact]
    public void The_model_shows_the_frame_of_the_act()
    {
        var hero = Hero();
        hero.SetAction(200, 0);
        Step(hero, 11);
        var playing = hero.mModel!.anmMain!.Find("105punch")!;
        Assert.True(playing.On);
        // The clip does not run by itself. Its time is set from the frame of the act, so frame 11
        // shows it at 11 / 50 = 0.22 seconds.
        Assert.Equal(0, playing.Speed);
        Assert.Equal(hero.mStateMgr!.fCurAnmFrame / 50, playing.Time, 0.001);
        Assert.Equal(hero.mStateMgr.fCurAnmFrame, hero.mModel.FindBone("Chest")!.LocalEuler.X, 1);
    }

    [Fact]
    public void Walking_allocates_nothing()
    {
        var hero = Hero();
        float angle = 0;
        void Walk()
        {
            for (int i = 0; i < 50; i++)
            {
                angle += 0.05f;
                // Sine and cosine keep the steering at full length while its direction changes, so
                // he walks and turns in each frame.
                Steer(hero, MathF.Sin(angle), MathF.Cos(angle));
                hero.OnUpdate(Frame);
            }
        }
        // The first round is not measured, so that what is created just once on the way does not
        // count.
        Walk();
        Assert.Equal(0, Steady.Bytes(Walk));
        Assert.Equal(ePlayerState.move, State(hero));
    }
}
