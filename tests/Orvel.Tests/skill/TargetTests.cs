namespace Orvel.Tests;

public sealed class TargetTests : ActStage
{
    [Fact]
    public void Targets_take_turns_and_the_dead_are_none()
    {
        var targets = new PlayerTargetMgr(player);
        PlayerObj a = NewPlayer(2, 2),
            b = NewPlayer(3, 2),
            c = NewPlayer(4, 2);
        targets.SetTarget([a, b]);
        targets.WrapTarget();
        Assert.Same(a, targets.GetTarget());
        targets.SetTarget([a, b, c]);
        targets.WrapTarget();
        Assert.Equal([b, c, a], [targets.At(0), targets.At(1), targets.GetTargetByIndex_Wrap(5)]);
        Assert.Null(targets.GetTargetByIndex_Wrap(-1));

        targets.SetLastHitPlayer(b);
        targets.SetLastAttacker(b);
        b.SetHP(0);
        Assert.Equal((null, 3), (targets.GetTarget(), targets.Count));
        targets.DoUpdate(0.5f);
        Assert.Equal(
            (c, 2, b, 0.5f),
            (targets.GetTarget(), targets.Count, targets.GetLastAttacker(), targets.GetLastBeHitEllaps())
        );
        Engine.Destroy(b.Node);
        engine.Step(0.02f);
        Assert.Equal((null, null), (targets.GetLastAttacker(), targets.GetLastHitPlayer()));

        // When another hero of the same user takes over, he becomes the target.
        c.bIsLogicActive = false;
        c.mBattleUser = new() { mCurPlayer = a };
        targets.ValidateTarget(0);
        Assert.Same(a, targets.GetTarget());
    }

    [Fact]
    public void Teams_are_bits()
    {
        Assert.Equal(
            (4u, ~4u),
            (
                PlayerTargetSelectParam.TargetTeamToBitMask(2, false),
                PlayerTargetSelectParam.TargetTeamToBitMask(2, true)
            )
        );
        Assert.Equal(
            (true, false),
            (PlayerTargetSelectParam.CheckTeam(34, 4), PlayerTargetSelectParam.CheckTeam(1, 4))
        );
    }
}
