/*
 * Drives a character's attack boxes by hand: the constructor builds the box manager on the
 * player's node and keeps its first box, and the tests offer that box bodies instead of running
 * physics. SetCurAttackBox arms the box with a record, OnCustomTriggerEnter lets a body enter, and
 * nTotalHitCount tells how many victims were counted. The last test leaves the boxes aside and
 * steps the act timing alone.
 */
namespace Orvel.Tests;

public sealed class AttackBoxTests : ActStage
{
    readonly PlayerAttackBox box;

    public AttackBoxTests()
    {
        var boxes = player.mAttBoxMgr = player.Node.Add<PlayerAttackBoxMgr>();
        boxes.mPlayer = player;
        boxes.DoStart();
        box = boxes.arAttBox[0];
    }

    static GameColliderBox BodyOf(Component owner)
    {
        var body = owner.Node.Add<GameColliderBox>();
        body.mParams.compOwner = owner;
        return body;
    }

    /// <summary>
    /// The three bodies are the owner, a team mate and an opponent. The ally filter gives 2 because
    /// the owner counts as his own ally.
    /// </summary>
    [Theory]
    [InlineData(PlayerDef.eTargFilter.enemy, 1)]
    [InlineData(PlayerDef.eTargFilter.noself, 2)]
    [InlineData(PlayerDef.eTargFilter.all, 3)]
    [InlineData(PlayerDef.eTargFilter.ally, 2)]
    public void An_attack_box_hits_each_character_that_its_record_allows_once(PlayerDef.eTargFilter filter, int count)
    {
        GameColliderBox[] bodies = [BodyOf(player), BodyOf(NewPlayer(2, 1)), BodyOf(NewPlayer(3, 2))];
        var record = new PlayerActAttackBoxConf { mBox = { nTargFilter = (int)filter } };
        for (int round = 0; round < 2; round++)
        {
            // The second round repeats the record with no empty call in between, and the total
            // must stay the same and not double.
            player.mAttBoxMgr!.SetCurAttackBox([record], 1);
            foreach (var body in bodies)
                box.OnCustomTriggerEnter(body);
            Assert.Equal(count, box.nTotalHitCount);
        }
        player.mAttBoxMgr!.SetCurAttackBox([], 0);
        player.mAttBoxMgr.SetCurAttackBox([record], 1);
        Assert.Equal(0, box.nTotalHitCount);
    }

    [Fact]
    public void A_hit_limit_counts_victims_and_not_the_parts_of_a_large_one()
    {
        var large = NewPlayer(2, 2);
        var part = new Node("horn", large.Node).Add<PlayerAdditionalHitBox>();
        player.mAttBoxMgr!.SetCurAttackBox([new() { nMaxHitPlayerCount = 2 }], 1);
        // Horn and body are one victim, the third body is the second, and the fourth comes after
        // the limit of 2.
        foreach (var body in new[] { BodyOf(part), BodyOf(large), BodyOf(NewPlayer(3, 2)), BodyOf(NewPlayer(4, 2)) })
            box.OnCustomTriggerEnter(body);
        Assert.Equal(2, box.nTotalHitCount);
    }

    [Fact]
    public void A_hit_lag_slows_the_character_until_its_time_is_over()
    {
        var timing = player.mActTiming!;
        timing.fUstateTimeScaleA = 2;
        timing.SetHitLag(0.1f, -0.5f);
        var scales = new List<float>();
        for (int i = 0; i < 3; i++)
        {
            // Two steps of 0.05 use up the lag of 0.1, so the third step is back at the ustate's
            // scale of 2.
            timing.Update(0.05f);
            scales.Add(timing.CurFrameTimeScaleRecorded);
        }
        Assert.Equal([-0.5f, -0.5f, 2], scales);
        // A negative scale without a lag stops time and does not run it backwards.
        timing.fUstateTimeScaleA = -1;
        timing.Update(0.05f);
        Assert.Equal(0, timing.DeltaTime);
    }
}
