/*
 * Checks the combo counter, the count of quick kills and the two grab links, mGrab and mGrab2, by
 * calling them directly. The class is itself the combo's listener and keeps the last report, so
 * that a total can be compared with what was told. The grab tests equip both characters, because
 * each side keeps its own end of the link.
 */
namespace Orvel.Tests;

public sealed class ComboGrabTests : ActStage, PlayerCombo.Listener
{
    (int, int) last;

    void PlayerCombo.Listener.OnComboUpdate(int combo, int damage) => last = (combo, damage);

    [Fact]
    public void A_combo_counts_hits_and_their_rounded_damage()
    {
        var combo = new PlayerCombo();
        combo.AddListener(this);
        foreach (float damage in new[] { 10.5f, 11.5f })
            combo.ProcPlayerCombo(new() { fDamage = damage, HitPro = new() });
        // A hit with bIgnoreComboAdd adds neither to the count nor to the damage.
        combo.ProcPlayerCombo(
            new()
            {
                fDamage = 99,
                HitPro = new() { bIgnoreComboAdd = true },
            }
        );
        Assert.Equal((2, 22), last); // 10 and 12: halves round to the even number
        // This adds to the total but tells no listener: the report stays at 22 while the total is
        // 27.
        combo.AccumulateComboDamage(5);
        Assert.Equal(((2, 22), 27), (last, combo.nTotalComboDam));
        // The sum would overflow, so the total stops at int.MaxValue. The next hit still raises
        // the count to 3.
        combo.AccumulateComboDamage(int.MaxValue);
        combo.ProcPlayerCombo(new() { fDamage = 9 });
        Assert.Equal((3, int.MaxValue), last);
        combo.Reset();
        // After a reset there is no combo to add to, so the 5 is dropped.
        combo.AccumulateComboDamage(5);
        Assert.Equal(((0, 0), 0), (last, combo.nTotalComboDam));
    }

    [Fact]
    public void Kills_count_together_within_a_moment_of_the_first()
    {
        var kills = new PlayerComboKillCalc();
        kills.Init(player);
        kills.NotifyKillOther(null, null);
        kills.DoUpdate(0.15f);
        kills.NotifyKillOther(null, null);
        Assert.Equal(2, kills.nComboKillCount);
        // The time runs from the first kill: 0.15 + 0.05 ends it, though the second kill is only
        // 0.05 old.
        kills.DoUpdate(0.05f);
        Assert.Equal(0, kills.nComboKillCount);
    }

    [Fact]
    public void A_grab_of_an_act_ends_on_both_sides_when_it_is_interrupted()
    {
        var victim = NewPlayer(2, 2);
        (player.mGrab2, victim.mGrab2) = (new(player), new(victim));
        player.mGrab2.GrabStartLink(victim);
        Assert.True(victim.mGrab2.IsBeingGrabbed());
        player.mGrab2.GrabInterrupt();
        Assert.Equal((false, false), (player.mGrab2.IsGrabing(), victim.mGrab2.IsBeingGrabbed()));
    }

    [Fact]
    public void A_carrier_no_longer_carries_a_victim_that_has_freed_itself()
    {
        var victim = NewPlayer(2, 2);
        (player.mGrab, victim.mGrab) = (new(player) { plGrabbing = victim }, new(victim) { plGrabBy = player });
        victim.mGrab.GrabByOtherEnd();
        Assert.False(player.mGrab.IsGrabing());
    }

    [Fact]
    public void A_grab_of_an_act_ends_when_its_victim_leaves_the_battle()
    {
        var victim = NewPlayer(2, 2);
        (player.mGrab2, victim.mGrab2) = (new(player), new(victim));
        player.mGrab2.GrabStartLink(victim);
        victim.mOwner.bRemoveFromMainLogic = true;
        // A step of 0 seconds is enough to notice that the victim has left.
        player.mGrab2.DoUpdate(0);
        Assert.Null(player.mGrab2.plActGrabbing);
    }
}
