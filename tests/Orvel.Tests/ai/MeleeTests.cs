/*
 * Checks the decisions of PlayerAIBrain_DefaultMelee: approaching, choosing attacks, answering
 * hits, spending fury and roaming. Most tests place an enemy and a hero, replace some cells of the
 * AI's parameter row through Change, and then either step time or call one state or event
 * directly. Direct calls isolate a single decision, while stepping shows how decisions follow one
 * another. Results are read from the action, the countdowns, the position, the target and the text
 * in mAIOutput.
 */
using Vorn.Tests;

namespace Orvel.Tests;

/// <summary>The brain of ordinary enemies.</summary>
public class MeleeTests : Fight
{
    /// <summary>
    /// Ustate 7 has no effect of its own. It exists so that the fury test can find it on the enemy.
    /// </summary>
    public MeleeTests()
        : base(("Ustate", """<Ustates><Ustate id="7"/></Ustates>""")) { }

    static PlayerHitResult Hit(PlayerObj by) =>
        new()
        {
            plAttacker = by,
            eBeHitType = 1,
            nDestStateParam = 300,
        };

    static PlayerAIBrain_DefaultMelee Brain(PlayerObj enemy) => Assert.IsType<PlayerAIBrain_DefaultMelee>(enemy.mAI);

    /// <summary>
    /// Reads a whole new parameter set made of the Fighter cells and the given ones, so a test
    /// names just what matters to it. The enemy needs a running AI first, because the set is stored
    /// there.
    /// </summary>
    static void Change(PlayerObj enemy, params (int, object)[] cells) =>
        enemy.mAI!.mParam = AIParam.Read(new(Row([.. Fighter, .. cells])));

    [Fact]
    public void An_enemy_comes_closer_faces_its_target_strikes_and_strikes_again_after_a_pause()
    {
        var hero = Hero(at: new(8, 0, 0));
        var enemy = Enemy("fighter", hero);
        Step(1, enemy, hero);
        Assert.Equal("move to targ", enemy.mAI!.mAIOutput);
        float struck = 0;
        // Stops at the first blow and keeps the distance at that moment. If no blow falls within
        // 100 rounds, struck stays 0 and fails the range check below.
        for (int i = 0; i < 100 && struck == 0; i++)
        {
            Step(Frame * 2, enemy, hero);
            if (enemy.GetAction() == 200)
                struck = Vector3.Distance(enemy.GetPos(), hero.GetPos());
        }
        Assert.InRange(struck, 0.5f, 2);
        Assert.Equal(90, enemy.GetFace(), 1f);
        Assert.InRange(enemy.GetCountDown(200), 2, 3);
        Step(1, enemy, hero);
        // The countdown was at most 3 when the blow fell. After 4 seconds in all it would have run
        // out, so a value of at least 0.5 at the end proves a second blow.
        Assert.True(enemy.GetCountDown(200) > 1);
        Assert.NotEqual(200, enemy.GetAction()); // it has to wait before the next blow
        Step(3, enemy, hero);
        Assert.InRange(enemy.GetCountDown(200), 0.5f, 3);
    }

    [Fact]
    public void Without_a_target_an_enemy_roams_around_the_place_where_it_began()
    {
        var enemy = Enemy(at: new(5, 0, 5));
        enemy.StartAI("fighter");
        float farthest = 0;
        // Watches for 10 seconds in quarters. The lower bound shows that the enemy really left its
        // place, the upper one that it did not stray, and height is left out of the distance.
        for (int i = 0; i < 40; i++)
        {
            Step(0.25f, enemy);
            farthest = MathF.Max(farthest, Vector3.Distance(enemy.GetPos() with { Y = 0 }, new(5, 0, 5)));
        }
        Assert.InRange(farthest, 0.5f, 5);
        Assert.Equal("Idle-patrol", enemy.mAI!.mAIOutput);
    }

    [Theory]
    [InlineData(1.5f, 0, 200)]
    [InlineData(3.5f, 0, 210)]
    [InlineData(2.5f, 0, 0)] // out of range of both attacks
    [InlineData(1.5f, 1, 0)] // the only attack in range is cooling down
    public void An_enemy_chooses_an_attack_that_reaches_and_is_ready(float distance, float wait, int expected)
    {
        var hero = Hero(at: new(distance, 0, 0));
        var enemy = Enemy("fighter", hero);
        // Adds act 210 with a reach from 3 to 4. A target at 3.5 then calls for 210 and one at 1.5
        // for 200, while 2.5 falls into the gap between them.
        Change(enemy, (31, 1), (32, "3,4"), (34, 1), (35, 210));
        enemy.SetCountDown(200, wait);
        // Empties the queue, so that what is in it afterwards comes from this one decision.
        enemy.mAI!.Clear();
        enemy.mAI.CallAIState("Attack");
        Assert.Equal(expected == 0, enemy.mAI.mActionQueue.IsEmpty());
        if (expected != 0)
            Assert.Equal(expected == 210 ? "no attack act:210" : "attack", enemy.mAI.mAIOutput);
    }

    [Fact]
    public void The_special_attack_waits_for_fury_and_for_wounds()
    {
        var hero = Hero(at: new(1, 0, 0));
        var enemy = Enemy("fighter", hero);
        // The first try has no fury. The second has the 10 it needs, but the enemy is unhurt. The
        // third comes at 40 percent health, below the limit of 0.5, and succeeds, leaving 10 - 4 =
        // 6 fury.
        Change(enemy, (18, 5), (19, 10), (20, -4), (21, 0.5f), (22, "0,5"), (24, 1), (25, 110), (29, 0));
        void Try() => enemy.mAI!.CallAIState("Attack");
        Try();
        enemy.mAttr!.ChangeFuryBy(10);
        Try();
        Assert.Equal(0, enemy.GetCountDown(110));
        enemy.SetHP(enemy.GetHP() * 0.4f);
        Try();
        Assert.Equal((5f, 6f), (enemy.GetCountDown(110), enemy.mAttr.fFury)); // the attack costs 4 of 10
    }

    [Fact]
    public void A_hit_makes_the_attacker_the_target_of_an_enemy()
    {
        var (hero, other) = (Hero(1, new(3, 0, 0)), Hero(2, new(-3, 0, 0)));
        var enemy = Enemy("fighter", hero);
        enemy.SetAction(300, 2);
        enemy.mAI!.OnBeHit(Hit(other));
        Assert.Same(other, enemy.mTargetMgr!.GetDefaultTarget());
        // Changing the target must not break off the hurt that is being played.
        Assert.Equal(300, enemy.GetAction());
    }

    [Fact]
    public void An_enemy_whose_target_falls_while_he_walks_goes_for_the_next_one()
    {
        PlayerObj first = Duellist(1, new(8, 0, 0));
        PlayerObj next = Duellist(1, new(0, 0, 9));
        PlayerObj enemy = Enemy("fighter", first);
        Step(1, enemy);
        // Makes sure that the enemy is still on its way when its target falls, having neither
        // stayed at the start nor reached the target.
        Assert.InRange(enemy.GetPos().X, 1, 5);
        first.SetHP(0);
        Step(1, enemy);
        Assert.Same(next, enemy.mTargetMgr!.GetDefaultTarget());
    }

    [Fact]
    public void A_hit_may_be_answered_within_the_same_call_but_not_by_a_released_AI()
    {
        PlayerObj hero = Hero(at: new(3, 0, 0));
        PlayerObj enemy = Enemy("fighter", hero);
        Change(enemy, (55, 1), (56, 200), (57, 4));
        enemy.SetAction(300, 2);
        enemy.mAI!.OnBeHit(Hit(hero));
        // No time passes between the hit and this check, so the act and its countdown of 4 must be
        // set inside OnBeHit.
        Assert.Equal((200, 4f), (enemy.GetAction(), enemy.GetCountDown(200)));

        // Clears the countdown left by the first answer. Otherwise the cooldown alone could
        // explain why the released AI does not strike.
        enemy.SetCountDown(200, 0);
        enemy.SetAction(300, 2);
        enemy.mAI.Release();
        enemy.mAI.OnBeHit(Hit(hero));
        Assert.Equal(300, enemy.GetAction());
    }

    [Fact]
    public void A_hit_may_be_answered_when_the_hurt_is_over()
    {
        // At 9 units the hero is out of reach of an ordinary blow, so act 200 can only be the
        // answer to the hits.
        PlayerObj hero = Hero(at: new(9, 0, 0));
        PlayerObj enemy = Enemy("fighter", hero);
        Change(enemy, (41, 1), (42, "1,1"), (45, 1), (46, 200), (47, 9));
        // Each hit starts the hurt again, and the answer has to wait: 0.1 seconds later action 300
        // must still be playing.
        for (int hit = 0; hit < 3; hit++)
        {
            enemy.SetAction(300, 2);
            enemy.mAI!.OnBeHit(Hit(hero));
            Step(0.1f, enemy);
            Assert.Equal(300, enemy.GetAction());
        }
        // Steps through the rest of the hurt (300) and any idle moment (100) and stops at the
        // first other action, or after 20 frames.
        for (int i = 0; i < 20 && enemy.GetAction() is 300 or 100; i++)
            Step(Frame, enemy);
        Assert.Equal(200, enemy.GetAction());
        Step(1, enemy);
        Assert.NotEqual(200, enemy.GetAction()); // it answers only once
    }

    [Theory]
    [InlineData("point", 5, 3)] // three units before the target
    [InlineData("axisz", 0, 3)] // only into its lane
    public void The_row_of_an_AI_decides_where_an_enemy_goes(string approach, float x, float z)
    {
        var enemy = Enemy("fighter", Hero(at: new(8, 0, 3)));
        // The target stands at (8, 3). "point" ends three units before it in the same lane, at (5,
        // 3), while "axisz" changes only Z and ends at (0, 3).
        Change(enemy, (5, approach), (11, 3));
        Step(4, enemy);
        Assert.InRange(Vector2.Distance(new(x, z), enemy.GroundPos()), 0, 0.5f);
    }

    [Fact]
    public void An_enemy_spends_its_fury_on_ustates_once_it_has_enough()
    {
        var enemy = Enemy("fighter", Hero(at: new(8, 0, 0)));
        // Ustate 7 is due at 10 fury, lasts 5 and costs 8. With 9 nothing may happen, and the
        // tenth point makes the same call succeed.
        Change(enemy, (63, 10), (64, -8), (65, "7,5,2"));
        enemy.mAttr!.ChangeFuryBy(9);
        enemy.mAI!.CallAIState("Alarm");
        Assert.Null(enemy.mUstateMgr!.Find(7));
        enemy.mAttr.ChangeFuryBy(1);
        enemy.mAI.CallAIState("Alarm");
        // The ustate costs 8 of 10.
        Assert.Equal((5f, 2f), (enemy.mUstateMgr.Find(7)!.mStartParam.fDuration, enemy.mAttr.fFury));
    }

    [Fact]
    public void A_script_can_choose_the_target_of_an_enemy()
    {
        var other = Hero(2, new(-3, 0, 0));
        var enemy = Enemy("fighter", Hero(1, new(3, 0, 0)));
        // Within the script, a is the enemy and b the other hero. The Lua table becomes the
        // parameter set that the event reads its Target from.
        Script("a.mAI:CallAIEvent('GAITarget', FunctionParamSet.AutoConvertFrom({Target = b}))", enemy, other);
        Assert.Same(other, enemy.mTargetMgr!.GetDefaultTarget());
    }

    [Fact]
    public void An_enemy_may_get_up_with_a_blow()
    {
        var enemy = Enemy("fighter", Hero(at: new(1, 0, 0)));
        Change(enemy, (50, 1), (51, 200));
        enemy.SetAction(140, 2);
        // The blow starts inside the SetAction call for getting up. The cached start parameter
        // must therefore belong to the blow, and must not be overwritten with 140 when the outer
        // call goes on.
        Assert.Equal((200, 200), (enemy.GetAction(), enemy.mStateMgr!.mCurStateStartParamCached.nStateParam));
    }

    [Fact]
    public void An_enemy_waits_before_it_approaches_a_suggested_place_and_follows_a_new_one_at_once()
    {
        var enemy = Enemy("fighter", Hero(at: new(8, 0, 0)));
        // The first suggestion leads to a wait once the enemy approaches. Another one that arrives
        // during this wait sets it moving at once, even though it names the same place.
        enemy.mAI!.CallAIEvent("GAIMove", new("x=-4;z=2"));
        enemy.mAI.CallAIState("Approach");
        Assert.Equal("Wait Suggest Move", enemy.mAI.mAIOutput);
        enemy.mAI.CallAIEvent("GAIMove", new("x=-4;z=2"));
        Assert.Equal("approach gai", enemy.mAI.mAIOutput);
        enemy.mAI.CallAIEvent("GAIEnd", null);
        Assert.Null(Brain(enemy).mSuggestedMove);
    }

    [Fact]
    public void An_unknown_AI_ends_the_old_one_and_leaves_the_character_standing()
    {
        var enemy = Enemy("fighter", Hero(at: new(8, 0, 0)));
        Step(0.5f, enemy);
        // Makes sure that the enemy is walking. Otherwise the zero steering after the change of AI
        // would prove nothing.
        Assert.NotEqual(0, enemy.mInput!.mfDirXOuter);
        var first = enemy.mAI!;
        enemy.StartAI("nobody");
        Assert.False(first.bAIInitOK);
        Assert.Equal(0, enemy.mInput.mfDirXOuter);
        Assert.Null(enemy.mAI);
        Assert.Contains(log.Errors.Concat(log.Warnings).Concat(log.Infos), line => line.Contains("\"nobody\""));
    }

    [Fact]
    public void Fighting_allocates_nothing()
    {
        var hero = Hero(at: new(3, 0, 0));
        var enemy = Enemy("fighter", hero);
        Change(enemy, (7, 0.3f), (8, "2,1.5"), (9, 0.2f), (10, 0.1f), (16, 0.4f), (15, 0.6f), (17, 0.1f));
        // Ten seconds of fighting first, so that one-time costs such as filling caches are paid
        // before allocations are counted.
        Step(10, enemy);
        Assert.Equal(0, Steady.Bytes(() => Step(2, enemy)));
    }
}
