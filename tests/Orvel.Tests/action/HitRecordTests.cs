/*
 * Checks what is remembered about hits. PlayerBehitRec turns the attacks a victim has taken into a
 * protection level that weakens later launches and freezes, and PlayerHitRec knows which victims a
 * group of boxes has struck. PlayerHitResult holds the data of one hit and can be reset, and
 * PlayerHitSpecFlagMgr tells listeners about special flags. Apart from one test that plays acts to
 * change the character's state, the tests call these objects directly.
 */
namespace Orvel.Tests;

public sealed class HitRecordTests : ActStage
{
    /// <summary>
    /// Gives the player a fresh record and strikes it once per attack, so no level carries over
    /// from an earlier call. The record is returned and also stays in player.mBehitRec.
    /// </summary>
    PlayerBehitRec Juggled(params float[] attacks)
    {
        var rec = player.mBehitRec = new(player);
        foreach (float attack in attacks)
            rec.BeHit(new() { HitPro = new() { mDamage = { fAttackDamage = attack } } });
        return rec;
    }

    [Fact]
    public void A_victim_that_is_hit_on_and_on_is_launched_and_frozen_less()
    {
        var rec = player.mBehitRec = new(player);
        rec.BeHit(
            new()
            {
                fDamage = 3,
                fDamageExtra = 2,
                HitPro = new() { mDamage = { fAttackDamage = 5 / 6f } },
            }
        );
        Assert.Equal((2, 0.6f, 2f), (rec.GetProtectLevel(), rec.fBeHitSpeedYDec, rec.fBeHitFreezeDec));
        // The order inside the tuple matters: Juggled replaces the player's record first, and the
        // two values after it are read from that new record.
        Assert.Equal(
            (10, 1f, 10f),
            (Juggled(4).GetProtectLevel(), player.mBehitRec.fBeHitSpeedYDec, player.mBehitRec.fBeHitFreezeDec)
        );
    }

    [Fact]
    public void Protection_levels_past_the_end_of_a_setting_have_its_last_entry()
    {
        // Level 10 lies far beyond a list of one entry, so its last value, 0.5, applies. With an
        // empty list of ground limits the level stays 0, however strong the attack.
        ClientSettings.fPassiveProtect_Ground = [2, 4];
        ClientSettings.fPassiveProtect_ForceYDec = [0.5f];
        Assert.Equal((10, 0.5f), (Juggled(1).GetProtectLevel(), player.mBehitRec!.fBeHitSpeedYDec));
        ClientSettings.fPassiveProtect_Ground = [];
        Assert.Equal(0, Juggled(9).GetProtectLevel());
    }

    [Fact]
    public void Protection_ends_after_a_while_on_ones_feet()
    {
        // The two acts are there for the lying and the standing state to play.
        Play("""<Anm id="130"><SubAct TimeRange="0,9"/></Anm><Anm id="100"><SubAct TimeRange="0,9"/></Anm>""");
        var rec = Juggled(1);
        states.SetStateByType((int)ePlayerState.groundlie);
        // Five seconds on the ground do not count. Only time on one's feet does, and 1.9 + 0.1
        // makes the 2 seconds that clear the level.
        rec.Update(5);
        Assert.Equal(3, rec.GetProtectLevel());
        states.SetStateByType((int)ePlayerState.stand);
        rec.Update(1.9f);
        Assert.Equal(3, rec.GetProtectLevel());
        rec.Update(0.1f);
        Assert.Equal((0, 0f), (rec.GetProtectLevel(), rec.mRecBeHitGround.fProtectPAcc));
    }

    [Fact]
    public void A_group_of_boxes_hits_a_victim_once_until_the_record_is_cleared()
    {
        var (victim, other, rec) = (NewPlayer(2, 2), NewPlayer(3, 2), new PlayerHitRec(player));
        rec.NotifyHitOther(new() { plTarget = victim, nAttBoxGroup = 3 });
        // Group 0 leaves no record, so this victim can be struck again, even when asked for with
        // group 0.
        rec.NotifyHitOther(new() { plTarget = other, nAttBoxGroup = 0 });
        Assert.True(rec.HasRecForABGroup(victim, 3));
        Assert.False(rec.HasRecForABGroup(victim, 2));
        Assert.False(rec.HasRecForABGroup(other, 3));
        Assert.False(rec.HasRecForABGroup(other, 0));
        rec.Clear();
        Assert.False(rec.HasRecForABGroup(victim, 3));
    }

    [Fact]
    public void A_hit_result_is_as_new_after_a_reset()
    {
        var result = new PlayerHitResult();
        // Fills the public fields by type, so a newly added field takes part by itself, and the
        // last loop names the one that Reset forgot. A field type without a parameterless
        // constructor needs a branch of its own here.
        foreach (var field in typeof(PlayerHitResult).GetFields())
            field.SetValue(
                result,
                field.FieldType == typeof(float) ? 7f
                    : field.FieldType == typeof(int) ? 7
                    : field.FieldType == typeof(bool) ? true
                    : field.FieldType == typeof(string) ? "x"
                    : field.FieldType == typeof(Vector3) ? Vector3.One
                    : field.FieldType == typeof(SkillStartSrcSt) ? new SkillStartSrcSt { nSkChain = 1 }
                    : field.FieldType.IsInstanceOfType(player) ? player
                    : field.FieldType == typeof(Node) ? player.Node
                    : Activator.CreateInstance(field.FieldType)
            );
        // The copy is checked before the reset, while the values are still there to be copied.
        Assert.Equal(7, result.Clone().fAttHitLagAnmFrame);
        result.Reset();
        var fresh = new PlayerHitResult();
        foreach (var field in typeof(PlayerHitResult).GetFields())
            Assert.Equal((field.Name, field.GetValue(fresh)), (field.Name, field.GetValue(result)));
    }

    sealed class Flags : PlayerHitSpecFlagMgr.Listener
    {
        public readonly List<int> Told = [];

        public void OnHitSpecFlagTrigger(PlayerObj? pl, int flag, int overlap) => Told.Add(flag);
    }

    [Fact]
    public void Listeners_are_notified_of_the_lowest_of_several_special_hit_flags()
    {
        var (mgr, flags) = (new PlayerHitSpecFlagMgr(new()), new Flags());
        mgr.AddListener(flags);
        // Bits 4 and 7 are set, and the listener gets 4: the index of the lowest bit, not the
        // mask, and only one call.
        mgr.NotifyHitOther(new() { HitPro = new(), nSpecFlag = 1 << 4 | 1 << 7 });
        mgr.NotifyHitOther(
            new()
            {
                HitPro = new() { bIgnoreHitSpecFlag = true },
                nSpecFlag = 1 << 4,
            }
        );
        // Bit 0 alone tells the listeners nothing, so 4 stays the only entry.
        mgr.NotifyHitOther(new() { HitPro = new(), nSpecFlag = 1 });
        Assert.Equal([4], flags.Told);
    }
}
