/*
 * Plays the same movements at several frame rates and compares the places where they end. The
 * constructor enters a fight with one hero and lets him settle. Pass turns seconds into whole
 * frames, so a test states a duration and gets the matching number of frames. Many tests also set
 * the longest step of a battle before they play, since a long frame may be split into shorter
 * steps. Tolerances are mostly given as the way of a frame or two, and so shrink as the rate
 * rises.
 */
namespace Orvel.Tests;

/// <summary>How a hero moves must not depend on the frame rate.</summary>
public sealed class FrameRateTests : FightState
{
    /// <summary>
    /// Act, speed and way repeat what Arena writes: act 200 carries its character 2 units in 30
    /// frames, which at 50 frames a second is 0.6 seconds. They have to change together.
    /// </summary>
    const int Punch = 200;
    const float Speed = 4;
    const float PunchWay = 2;
    const float PunchSeconds = 0.6f;
    const float Hover = 0.1f;
    const int Bound = 1;

    /// <summary>The longest step of a battle in the sample game.</summary>
    const float SampleStep = 0.02f;

    readonly PlayerObj hero;

    /// <summary>Frames a second, and the longest step of a battle: that of the sample game and the default.</summary>
    public static MatrixTheoryData<int, float> Rates => new([20, 30, 40, 60], [SampleStep, 0.1f]);

    public FrameRateTests()
        : base(("Ustate", $"<Ustates><Ustate id=\"{Bound}\"><Logic type=\"BindToCaster\"/></Ustate></Ustates>"))
    {
        Enter();
        fight.mBattleUserSelf.AddPlayer(hero = Fighter(1, 1));
        fight.SetPlayerSelf(hero);
        Frames(10);
    }

    /// <summary>
    /// Rounding keeps a quotient such as 59.99 from being cut to 59 frames.
    /// </summary>
    void Pass(float seconds, float frame) => Frames((int)MathF.Round(seconds / frame), frame);

    [Theory]
    [InlineData(20)]
    [InlineData(40)]
    [InlineData(60)]
    [InlineData(144)]
    public void A_walk_and_a_punch_end_at_the_same_place_at_any_rate(int rate)
    {
        float frame = 1f / rate,
            from = hero.GetPos().X;
        Steer(hero, 1, 0);
        Pass(1.5f, frame);
        Steer(hero, 0, 0);
        Pass(0.5f, frame);
        // The expected way is 1.5 * 4 = 6 units. At 20 frames a second a frame is worth 0.2, so
        // 5.6 to 6.4 is accepted.
        float walked = hero.GetPos().X - from;
        // Input counts from the next frame on, and the last step of a walk is a whole one.
        Assert.InRange(walked, 1.5f * Speed - 2 * Speed * frame, 1.5f * Speed + 2 * Speed * frame);

        // At 20 frames a second the last frame is 0.05 of the 0.6 seconds, so at least about 1.83
        // of the 2 units is asked for.
        hero.SetAction(Punch, 0);
        Pass(1, frame);
        // The next act takes over in the last frame of the punch, so the way of that frame is missing.
        Assert.InRange(
            hero.GetPos().X - from - walked,
            PunchWay * (1 - frame / PunchSeconds) - 0.01f,
            PunchWay + 0.01f
        );
        Assert.Equal((int)ePlayerState.stand, hero.GetState());
        Assert.InRange(hero.GetPos().Y, -0.01f, Hover);
    }

    [Fact]
    public void A_frame_of_a_second_is_cut_and_carries_nobody_through_a_wall()
    {
        Steer(hero, 1, 0);
        Frames(10);
        float from = hero.GetPos().X;
        // One frame that lasts a whole second: he may walk only as far as the longest interval
        // allows.
        Frames(1, 1);
        Assert.Equal(ClientSettings.fBattleLogicUpdateMaxInterval * Speed, hero.GetPos().X - from, 0.01);

        // The near face of the wall is 0.8 ahead of him and the wall is just 0.1 thick. The lower
        // bound below is the place where he stands now, so he may not be thrown back either.
        float wall = hero.GetPos().X + 0.8f;
        Ground(new(wall + 0.05f, 1, 0), new(0.1f, 4, 20));
        for (int i = 0; i < 5; i++)
            Frames(1, 1);
        Assert.InRange(hero.GetPos().X, wall - 0.8f, wall);
        Assert.InRange(hero.GetPos().Y, -0.01f, Hover);
    }

    [Theory, MemberData(nameof(FrameRates))]
    public void A_hero_pushes_a_standing_enemy_ahead(int rate)
    {
        ClientSettings.fBattleLogicUpdateMaxIntervalPerIterate = SampleStep;
        var enemy = Fighter(2, 2, hero.GetPos() + new Vector3(1.5f, 0, 0));
        // In two seconds he would walk 8 units, far past an enemy 1.5 ahead, so the final distance
        // shows that the enemy was moved along.
        Steer(hero, 1, 0);
        Pass(2, 1f / rate);
        Assert.InRange(enemy.GetPos().X - hero.GetPos().X, 0.5f, 1);
    }

    [Theory, MemberData(nameof(Rates))]
    public void A_hero_walks_down_stairs(int rate, float longestStep)
    {
        const int Steps = 14;
        const float Rise = 0.25f;
        const float Tread = 0.5f;
        ClientSettings.fBattleLogicUpdateMaxIntervalPerIterate = longestStep;
        // The slabs share their left end at x = -20, and slab i ends at 0.5 * i with its top at
        // 0.25 * (14 - i). The stairs thus go down from 3.5 at x = 0 to 0.25 at x = 6.5.
        for (int i = 0; i < Steps; i++)
            Ground(new(-10 + Tread * i / 2, Rise * (Steps - i - 0.5f), 0), new(20 + Tread * i, Rise, 10));
        hero.SetPos(new(-1, Steps * Rise + Hover, 0));
        Frames(10);

        // Eight units from x = -1 lead to 7, past the last step and onto the floor.
        AssertWalks(2, 1f / rate);
        Assert.Equal(Hover, hero.GetPos().Y, 0.3f);
    }

    /// <summary>Walks along x and asserts that the hero never stops on the way.</summary>
    void AssertWalks(float seconds, float frame, Action? eachFrame = null)
    {
        float from = hero.GetPos().X;
        Steer(hero, 1, 0);
        for (int i = 0; i < MathF.Round(seconds / frame); i++)
        {
            // Runs before the frame, so a lift has already moved when the hero takes his step.
            eachFrame?.Invoke();
            Frames(1, frame);
            Assert.True(hero.mCharCtrl!.isGrounded, $"in the air at {hero.GetPos()}");
        }
        Assert.Equal(seconds * Speed, hero.GetPos().X - from, 2 * Speed * frame);
        Steer(hero, 0, 0);
    }

    [Theory, MemberData(nameof(Rates))]
    public void A_hero_walks_on_a_lift(int rate, float longestStep)
    {
        ClientSettings.fBattleLogicUpdateMaxIntervalPerIterate = longestStep;
        foreach (float speed in (float[])[0.5f, 1, 1.5f, 3, -1, -3])
        {
            var lift = Lift(20);
            // From -5 he walks 8 units to 3 and stays on the deck, which reaches from -10 to 10.
            hero.SetPos(lift.Position + new Vector3(-5, Hover, 0));
            Frames(10);
            AssertWalks(2, 1f / rate, () => lift.Position += new Vector3(0, speed / rate, 0));
            Assert.Equal(lift.Position.Y + 0.08f, hero.GetPos().Y, 0.05f);
            lift.Active = false;
        }
    }

    /// <summary>A platform that carries whoever stands on it. Its top is at the node's own height.</summary>
    static Node Lift(float height)
    {
        GameContext.mClient ??= new Client();
        var lift = new Node("lift") { Position = new(0, height, 0), Layer = Layers.Number("Ground") };
        var deck = lift.Add<BoxSolid>()!;
        deck.Center = new(0, -0.1f, 0);
        deck.Size = new(20, 0.2f, 10);
        // The 10 and 5 are half the length and width of the deck, so the zone covers it to its
        // edges.
        lift.Add<GameSceneCarrierZone>()!.vExt = new(10, 2, 5);
        return lift;
    }

    [Theory, MemberData(nameof(Rates))]
    public void Whoever_falls_through_a_pit_is_reported_once(int rate, float longestStep)
    {
        ClientSettings.fBattleLogicUpdateMaxIntervalPerIterate = longestStep;
        var pit = new Node("pit") { Position = new(50, 0, 0) }.Add<SceneFallZone>()!;
        fight.mGameScene!.lstSceneZone.Add(pit);
        // Different heights let him cross the zone at different points of a frame. The arena's
        // floor ends at x = 30, so nothing catches him here.
        for (float height = 10; height < 11; height += 0.1f)
        {
            hero.SetPos(new(50, height, 0));
            hero.ClearVelocity();
            // Takes away what was reported before this fall, so that the count below covers one
            // fall alone.
            Told();
            Pass(1.5f, 1f / rate);
            Assert.Single(Told().Split(' '), "OnPlayerFall");
        }
    }

    [Theory, MemberData(nameof(Rates))]
    public void Others_move_a_character_also_while_its_own_time_stands_still(int rate, float longestStep)
    {
        ClientSettings.fBattleLogicUpdateMaxIntervalPerIterate = longestStep;
        float frame = 1f / rate;
        // Both start on the same spot with their own time stopped, so the 0.8 between them comes
        // from being pushed apart.
        var other = Fighter(2, 2, hero.GetPos());
        other.mActTiming!.SetHitLag(2, 0);
        hero.mActTiming!.SetHitLag(2, 0);
        Pass(3, frame);
        Assert.Equal(0.8f, Vector3.Distance(hero.GetPos(), other.GetPos()), 0.1f); // pushed apart

        var lift = Lift(0.02f);
        hero.mActTiming.SetHitLag(2, 0);
        for (int i = 0; i < 3 * rate; i++)
        {
            lift.Position += new Vector3(0, frame, 0);
            Frames(1, frame);
        }
        Assert.Equal(lift.Position.Y + 0.08f, hero.GetPos().Y, 0.05f); // lifted

        // The other one is the caster, so the hero has to follow him while his own time stands
        // still.
        hero.mUstateMgr!.AddUstate(Bound, 9, 1, 1, other, null);
        hero.mActTiming.SetHitLag(2, 0);
        Steer(other, 1, 0);
        Pass(1, frame);
        Assert.Equal(0, Vector3.Distance(hero.GetPos(), other.GetPos()), 0.35f); // bound
    }
}
