/*
 * Fires projectiles at a victim and counts the steps in which it loses health. At puts a single
 * projectile right onto the victim, so that only attack boxes, triggers and hit records decide,
 * and Hits steps the fight and counts. Later tests use Three to fill the projectile manager for
 * searches and removal, and the last one measures the memory that a busy step takes.
 */
using Vorn.Tests;

namespace Orvel.Tests;

/// <summary>Whom projectiles hit, how often, and what their fight knows of them.</summary>
public sealed class ShootHitTests : ShootRange
{
    /// <summary>Puts the projectile where the victim is.</summary>
    const string There = """<Target/><Motion type="teleport" frame="999"/>""";
    const string Bounds = """<Box HitPro="1" Min="-1,-1,-1" Max="1,2,1"/>""";

    /// <summary>
    /// Older projectiles are removed and the victim is healed, so several shots in one test can be
    /// counted apart. What the owner remembers, such as its hit groups, is not reset.
    /// </summary>
    ShootObj At(string parts)
    {
        Shoots.Clear();
        victim.SetHPToMax();
        return Fire($"""<State id="1">{There}{parts}</State>""", victim, archer);
    }

    /// <summary>How often the victim was hit in these steps.</summary>
    int Hits(ShootObj shoot, int steps)
    {
        int hits = 0;
        for (int i = 0; i < steps; i++)
        {
            // A hit is known by the loss of health within a step, so several hits in the same step
            // count as one.
            float before = victim.GetHP();
            Step();
            if (victim.GetHP() < before)
                hits++;
        }
        return hits;
    }

    [Fact]
    public void Each_attack_box_hits_once()
    {
        // The box is open in all ten steps and touches the victim the whole time, yet it hits
        // once. A second box with its own time hits again.
        Assert.Equal(1, Hits(At($"""<AttackBox TimeRange="0,10">{Bounds}</AttackBox>"""), 10));
        Assert.Equal(
            2,
            Hits(
                At(
                    $"""<AttackBox TimeRange="0,3">{Bounds}</AttackBox><AttackBox TimeRange="5,8">{Bounds}</AttackBox>"""
                ),
                10
            )
        );
    }

    [Fact]
    public void Only_the_first_two_attack_boxes_at_one_time_hit()
    {
        // The first two boxes contain no Box and cannot hit anything, but they take both places
        // for this time. The third would hit and never gets its turn.
        var shoot = At(
            $"""<AttackBox TimeRange="0,9"/><AttackBox TimeRange="0,9"/><AttackBox TimeRange="0,9">{Bounds}</AttackBox>"""
        );
        Assert.Equal(0, Hits(shoot, 5));
    }

    [Fact]
    public void An_attack_box_for_friends_hits_no_enemy()
    {
        var shoot = At(
            """<AttackBox TimeRange="0,9"><Box HitPro="1" Min="-1,-1,-1" Max="1,2,1" CanHit="3"/></AttackBox>"""
        );
        Assert.Equal(0, Hits(shoot, 5));
    }

    [Theory, MemberData(nameof(FrameRates))]
    public void A_fast_projectile_hits_at_any_rate_with_the_steps_of_the_sample_game(int rate)
    {
        // The projectile covers 40 m in 50 frames, which is 0.8 m in a step of 0.02 s, but its box
        // is only 0.6 m long. Testing just the places where it stops would leave gaps of 0.2 m, so
        // the way between them has to count.
        ClientSettings.fBattleLogicUpdateMaxIntervalPerIterate = 0.02f;
        // Moving the victim on by 0.2 m at a time covers more than one whole stride of 0.8 m, so
        // it also stands in the gaps.
        for (float away = 5; away < 7; away += 0.2f)
        {
            victim.SetPos(new(0, 0.08f, away));
            victim.SetHPToMax();
            Fire(
                """<State id="1"><Motion type="line"><pt pos="0,0,0" f="0"/><pt pos="0,0,40" f="50"/></Motion><AttackBox TimeRange="0,50"><Box HitPro="1" Min="-0.3,-0.3,-0.3" Max="0.3,0.3,0.3"/></AttackBox></State>""",
                null,
                archer
            );
            // Half a second takes the projectile 20 m, well past the victim, at any rate.
            Frames(rate / 2, 1f / rate);
            Assert.True(victim.GetHPR() < 1, $"missed at {away} m");
        }
    }

    [Fact]
    public void A_hit_group_hits_once_for_all_projectiles_of_its_owner()
    {
        const string grouped = $"""<AttackBox TimeRange="0,9" HitGroup="5">{Bounds}</AttackBox>""";
        // The second projectile is a new one and the victim has full health again. Only the group
        // number shared through the owner can keep it from hitting.
        Assert.Equal((1, 0), (Hits(At(grouped), 3), Hits(At(grouped), 3)));
    }

    [Theory]
    [InlineData("""<Motion type="teleport" frame="10"/><TimeEnd><Action type="state" id="1"/></TimeEnd>""")]
    [InlineData(
        """<Motion type="teleport" frame="99"/><TimeTrigger frame="9"><Action type="state" id="1"/></TimeTrigger>"""
    )]
    public void A_state_that_begins_again_hits_again(string again)
    {
        // The state starts anew about every ten steps, which makes four starts in 35 steps and a
        // hit for each. At is not used because its motion of 999 frames would not end in time.
        var fire = Fire(
            $"""<State id="1"><Target/>{again}<AttackBox TimeRange="0,10">{Bounds}</AttackBox></State>""",
            victim,
            archer
        );
        Assert.Equal(4, Hits(fire, 35));
    }

    /// <summary>
    /// Here the hit itself starts the state again while the victim is still inside the box. Were
    /// the record simply forgotten as with a restart by time, the victim would be hit over and
    /// over.
    /// </summary>
    [Theory]
    [InlineData("""<HitPlayerN count="1"><Action type="state" id="1"/></HitPlayerN>""")]
    [InlineData("""<HitPlayer><Action type="state" id="1"/></HitPlayer>""")]
    public void A_state_that_begins_again_with_its_hit_spares_whom_it_still_touches(string again) =>
        Assert.Equal(1, Hits(At($"""<AttackBox TimeRange="0,99">{Bounds}</AttackBox>{again}"""), 10));

    [Fact]
    public void A_hit_that_ends_its_state_is_the_last_of_it()
    {
        var other = Fighter(3, 2, victim.GetPos());
        // With this value a dodge cannot be the reason why the second fighter stays unharmed.
        other.mAttr!.mBattleAttr.dodge = -1;
        Frames(20);
        float before = other.GetHP();
        var shoot = Fire(
            $"""
            <State id="1">{There}<AttackBox TimeRange="0,9">{Bounds}</AttackBox><HitPlayerN count="1"><Action type="state" id="2"/></HitPlayerN></State>
            <State id="2">{There}</State>
            """,
            victim,
            archer
        );
        // One hit is enough to go to state 2, which begins without a record of hits. The other
        // fighter stands in the same box but must be spared, because state 1 is over before its
        // turn.
        Assert.Equal((1, 2, 0), (Hits(shoot, 3), shoot.GetState(), shoot.mHitHist.GetHitCount()));
        Assert.Equal(before, other.GetHP());
    }

    [Fact]
    public void Hits_are_counted_for_the_triggers()
    {
        const string counted =
            $"""<AttackBox TimeRange="0,9">{Bounds}</AttackBox><HitPlayerN count="1"><Action type="destroy"/></HitPlayerN><HitPlayerN count="1"><Action type="state" id="9"/></HitPlayerN>""";
        var shoot = At(counted);
        Assert.Equal(1, Hits(shoot, 1));
        // Both triggers wait for the first hit, but the first of them destroys the projectile. The
        // second must not act any more, so the state stays 1.
        Assert.Equal((true, 1, victim), (shoot.bWaitDestroy, shoot.GetState(), shoot.GetLastHit()));

        shoot = At(counted);
        // Blacklisting the victim prevents the hit and does not set off a trigger by itself.
        shoot.AddBlackListPlayer(victim);
        Assert.Equal((0, false), (Hits(shoot, 3), shoot.bWaitDestroy));
        shoot = At(counted);
        shoot.AddBlackListPlayer(archer);
        // Adding the archer to the blacklist has counted as the first hit. The victim is the second, which triggers
        // nothing.
        Assert.Equal((1, false), (Hits(shoot, 3), shoot.bWaitDestroy));
    }

    [Fact]
    public void A_direct_hit_needs_no_box_and_leaves_no_record()
    {
        // The action hits the target with row 2 although there is no attack box. As the hit is not
        // recorded, HitPlayerN does not see it and the projectile lives on.
        var shoot = At(
            """<TimeTrigger frame="1"><Action type="hittarget" id="2"/></TimeTrigger><HitPlayerN count="1"><Action type="destroy"/></HitPlayerN>"""
        );
        Assert.Equal((1, 0, false), (Hits(shoot, 3), shoot.mHitHist.GetHitCount(), shoot.bWaitDestroy));
        // The missing target is reported once, however often it happens.
        shoot.HitDirect(null, 2);
        shoot.HitDirect(null, 2);
        Assert.Equal(["ShootObj.HitDirect: missing target"], log.Errors);
        // After the end of the battle a direct hit must do no more damage.
        fight.mState = (int)Battle.State.end;
        float before = victim.GetHP();
        shoot.HitDirect(victim, 2);
        Assert.Equal(before, victim.GetHP());
    }

    [Fact]
    public void A_projectile_still_hits_after_its_owner_has_left_the_battle()
    {
        // The state that the Aurora gives has to exist as a row, so the table is replaced and read
        // again before the shot.
        FillConfig(("Ustate", """<Root><Ustate id="1"/></Root>"""));
        UstateConfigMgr.Instance.ReloadConf();
        var shoot = At(
            $"""<AttackBox TimeRange="0,9">{Bounds}</AttackBox><HitPlayer><Aurora Ustate="1" Dur="9" Radius="9" Target="Enemy"/></HitPlayer>"""
        );
        // The owner leaves before the first step. The projectile must still know whose enemies to
        // hit, both for its box and for the Aurora.
        archer.mOwner.Release(false);
        Assert.Equal((1, true), (Hits(shoot, 3), victim.mUstateMgr!.UstateExist(1)));
    }

    /// <summary>Two projectiles of the archer and one without an owner, which all wait where they are.</summary>
    (ShootObj First, ShootObj Second, ShootObj Loose) Three() =>
        (
            Fire("""<State id="1"><Motion type="teleport" frame="999"/></State>""", null, archer),
            Fire(1, null, archer),
            Fire(1)
        );

    [Fact]
    public void Projectiles_are_found_by_owner_number_tag_row_and_position()
    {
        var (first, second, loose) = Three();
        // The projectiles of an owner are numbered from 1. The one without an owner has number 0
        // and is found under player 0.
        Assert.Equal([1, 2, 0], Shoots.lstShoot.Select(static shoot => shoot.nUniqueIDByPlayer));
        Assert.Equal(
            (second, loose, null),
            (Shoots.GetShootByPlayerAndID(1, 2), Shoots.GetShootByPlayerAndID(0, 0), Shoots.GetShootByPlayerAndID(1, 3))
        );
        // Searching for a null tag finds nothing, even though the archer has projectiles.
        Assert.Equal(
            (first, null, loose),
            (
                Shoots.FindAShootByPlayerAndTag(1, "t"),
                Shoots.FindAShootByPlayerAndTag(1, null),
                Shoots.FindAShootByPlayerAndIdx(0, 1)
            )
        );
        // The last search shows that the radius itself still counts: the projectiles are exactly 2
        // m from the point, so 2 finds all three, and 1.9 finds none below.
        Assert.Equal(
            (2, 2, 3),
            (
                Shoots.FindShootListByPlayerAndTag(1, "t").Count,
                Shoots.FindShootListByPlayerAndIdx(1, 1).Count,
                Shoots.FindShootListByPosAndTag(new(0, 1, 2), 2, "t").Count
            )
        );
        Assert.Equal(
            (first, null),
            (
                Shoots.FindAShootByPosAndTag(first.GetPos(), 0, "t"),
                Shoots.FindAShootByPosAndTag(new(0, 1, 2), 1.9f, "t")
            )
        );
    }

    [Fact]
    public void All_projectiles_of_one_owner_and_row_are_removed_with_the_next_step()
    {
        var (first, _, loose) = Three();
        // The number 7 is taken from the caller and not from the archer's own counter, which is at
        // 4 afterwards and does not jump past 7.
        Assert.Equal(7, Shoots.SyncCreateShoot(first.mStartParam with { mPlayer = archer }, 7)!.nUniqueIDByPlayer);
        Assert.Equal(4, archer.nShootIDGen);
        Shoots.RemoveShootByPlayerAndShootIdx(archer, 1);
        // Removal only marks the projectiles, so they can still be found until the next step takes
        // them out. The loose one has the same row but no owner and stays.
        Assert.Same(first, Shoots.GetShootByPlayerAndID(1, 1));
        Step();
        Assert.Equal([loose], Shoots.lstShoot);
    }

    [Fact]
    public void Projectiles_end_by_a_record_or_when_the_battle_starts_over()
    {
        var loose = Three().Loose;
        Shoots.RecvShootDie(null);
        // Player 0 and number 0 name the projectile without an owner. The null record before it
        // has to be ignored.
        Shoots.RecvShootDie(new() { Player = 0, Shootid = 0 });
        Assert.True(loose.bWaitDestroy);
        // A fresh projectile is added that is not yet marked, so the refill has something to end.
        Fire(1);
        Shoots.ProcShootRefill(null, 0);
        Assert.All(Shoots.lstShoot, static shoot => Assert.True(shoot.bWaitDestroy));
    }

    [Fact]
    public void A_projectile_without_a_row_is_not_created_and_is_logged()
    {
        // A default start parameter carries no row, so the result is null and a log entry.
        Assert.Null(Shoots.CreateShoot(default));
        Assert.Contains(log.Errors, static line => line.Contains("_CreateShootImp: pro is null"));
    }

    [Fact]
    public void A_step_of_many_projectiles_allocates_nothing()
    {
        // Brings tracking, an attack box, a force field and a raycast into one state, all open for
        // 99999 frames. With arrivekill at 0 the projectile survives reaching its owner.
        Fire(
            $"""
            <State id="1" effect="none"><Target type="owner"/><Motion type="track" frame="99999" speedinit="1" arrivekill="0"/><AttackBox TimeRange="0,99999"><Box HitPro="1" Min="-1,-1,-1" Max="1,1,1"/></AttackBox>
              <ForceField TimeRange="0,99999"><Area extends="2,2,2"/><Force strengthz="0.1"/></ForceField><Raycast TimeRange="0,99999" dir="0,-1,0" dist="0.01"/></State>
            """,
            null,
            archer
        );
        for (int i = 0; i < 30; i++)
            Fire(1, null, archer);
        // What is allocated only once, in the first steps, is done with before the measuring
        // begins.
        Step(5);
        Assert.Equal(
            0,
            Steady.Bytes(() =>
            {
                // The fields are cleared first and applied last, as in a frame, so they do not
                // pile up while the steps are measured.
                fight.mForceFieldMgr!.OnFrameBegin();
                Step();
                Shoots.UpdateVisualFrame(Frame);
                fight.mForceFieldMgr.OnUpdate(Frame);
            })
        );
        // All 31 are still there, the first and the 30 of the loop, so the zero was not measured
        // on an empty list.
        Assert.Equal(31, Shoots.lstShoot.Count);
    }
}
