/*
 * Checks the list of targets that a player keeps: how it rotates, drops the dead, follows a change
 * of hero and filters by team. Each test starts from a new target manager and three fighters of
 * team 2, changes them directly and asks the manager again. Some answers change at once and others
 * only after DoUpdate, ValidateTarget or an engine step, so the order of these calls is part of
 * what is tested.
 */
namespace Orvel.Tests;

public sealed class TargetTests : ActStage
{
    readonly PlayerTargetMgr targets;
    readonly PlayerObj a;
    readonly PlayerObj b;
    readonly PlayerObj c;

    public TargetTests()
    {
        targets = new(player);
        (a, b, c) = (NewPlayer(2, 2), NewPlayer(3, 2), NewPlayer(4, 2));
    }

    [Fact]
    public void Three_targets_take_turns_but_not_two()
    {
        targets.SetTarget([a, b]);
        targets.WrapTarget();
        Assert.Same(a, targets.GetTarget());
        targets.SetTarget([a, b, c]);
        targets.WrapTarget();
        // Wrapping moves the first target to the end, a b c becoming b c a. Index 5 wraps to 5 mod
        // 3 = 2, which is a, but a negative index gives null.
        Assert.Equal([b, c, a], [targets.At(0), targets.At(1), targets.GetTargetByIndex_Wrap(5)]);
        Assert.Null(targets.GetTargetByIndex_Wrap(-1));
    }

    [Fact]
    public void A_dead_target_is_removed_with_the_next_update()
    {
        targets.SetTarget([b, c, a]);
        targets.SetLastHitPlayer(b);
        targets.SetLastAttacker(b);
        b.SetHP(0);
        // A target without health is hidden at once, yet stays in the list until DoUpdate removes
        // it.
        Assert.Equal((null, 3), (targets.GetTarget(), targets.Count));
        targets.DoUpdate(0.5f);
        Assert.Equal(c, targets.GetTarget());
        Assert.Equal(2, targets.Count);
        // Death alone does not clear the last attacker; that takes the destruction of its node
        // below.
        Assert.Equal(b, targets.GetLastAttacker());
        Assert.Equal(0.5f, targets.GetLastBeHitEllaps());
        Engine.Destroy(b.Node);
        engine.Step(0.02f);
        Assert.Equal((null, null), (targets.GetLastAttacker(), targets.GetLastHitPlayer()));
    }

    [Fact]
    public void When_another_hero_of_a_user_takes_over_he_becomes_the_target()
    {
        targets.SetTarget([c, a]);
        // Inactive but not dead: the entry is replaced by the user's current hero instead of being
        // removed.
        c.bIsLogicActive = false;
        c.mBattleUser = new() { mCurPlayer = a };
        targets.ValidateTarget(0);
        Assert.Same(a, targets.GetTarget());
    }

    [Fact]
    public void A_mask_of_teams_has_a_bit_for_each_team()
    {
        Assert.Equal(
            (4u, ~4u),
            (
                PlayerTargetSelectParam.TargetTeamToBitMask(2, false),
                PlayerTargetSelectParam.TargetTeamToBitMask(2, true)
            )
        );
        // Team 34 passes a mask for team 2, because a shift of 32-bit numbers uses only the low
        // five bits: 34 mod 32 = 2. Team 1 has bit 2, which is not in the mask 4.
        Assert.Equal(
            (true, false),
            (PlayerTargetSelectParam.CheckTeam(34, 4), PlayerTargetSelectParam.CheckTeam(1, 4))
        );
    }
}
