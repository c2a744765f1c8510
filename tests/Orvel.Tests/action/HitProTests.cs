/*
 * Feeds hit records as XML text to the hit manager and checks what it makes of them: derived
 * records for flying and lying victims, defaults for missing attributes, and bad input. Load wraps
 * the records in a root with a list of tags, fills the configuration and reloads the manager. That
 * manager is one shared instance, so each test loads its own records first.
 */
namespace Orvel.Tests;

public sealed class HitProTests : CleanState
{
    static PlayerHitProMgr Load(string inside)
    {
        FillConfig(("HitPro", $"""<Root><Tags names="fire,,ice"/><HitProList>{inside}</HitProList></Root>"""));
        PlayerHitProMgr.Instance().Reload();
        return PlayerHitProMgr.Instance();
    }

    [Theory]
    [InlineData(299, 0)]
    [InlineData(305, 310)]
    [InlineData(310, 0)]
    public void Victims_in_the_air_and_on_the_ground_take_a_hit_in_their_own_way(int act, int flyAct)
    {
        var pro = Load(
                $"""<HitPro id="1"><HitProc type="Default" DestStateParam="{act}" HitSlip="3" HeightRef="2"/></HitPro>"""
            )
            .Find(1)!;
        // The 0 stands for no act of its own in the air; of the three acts only 305 leads to one,
        // 310.
        Assert.Equal(flyAct, pro.mHitProForFly?.nTargetDestStateParam ?? 0);
        var lying = pro.mHitProForLie!;
        Assert.Equal((ePlayerState.hurtlie, 320), (lying.eTargetDestState, lying.nTargetDestStateParam));
        Assert.Equal(3, lying.fHitSlip);
        // The record for lying victims keeps the slip of 3 but drops the height.
        Assert.Equal(0, lying.fHeightRef);
        Assert.Equal(1, lying.fPassiveTimeScale);
    }

    [Fact]
    public void The_attributes_of_a_hit_have_the_defaults_that_authors_rely_on()
    {
        var all = Load(
            """
            <HitPro id="1"><Damage tag="physical"/><Target/><HitProc type="Default" HitSlipAdjustDistY="1,2" HitSlipAdjustScale="0.5" AttackDir="expand_player"/></HitPro>
            <HitPro id="2"><Damage tag="fire"/><Target HitFlyLow="0"/><Ustate id="3"/><UstateSelf id="4"/><Effect><Obj file="a"/><Audio event="hit"/></Effect></HitPro>
            <HitPro id="3"><Damage tag="wind"/></HitPro><HitPro id="3" HurtFreeze="9"/>
            <HitPro id="4" DefendCounter="x" HurtFreeze="7"/>
            """
        );
        var (first, second, third) = (all.Find(1)!, all.Find(2)!, all.Find(3)!);
        // The number 0 belongs to physical, which the list does not name, so fire, the first in
        // the list, has 1. The unknown wind gets -1.
        Assert.Equal([0, 1, -1], [first.mDamage.nTag, second.mDamage.nTag, third.mDamage.nTag]);
        // HitFlyLow is true if Target is there without the attribute, but false if Target itself
        // is missing.
        Assert.Equal(
            [true, false, false],
            [first.mTarget.bHitFlyLow, second.mTarget.bHitFlyLow, third.mTarget.bHitFlyLow]
        );
        Assert.Equal(
            (0f, 0.5f, 2f),
            (
                first.mHitProDefault.fHitSlipAdjustScale,
                first.mHitProDefault.fHitSlipAdjustScaleY,
                first.mHitProDefault.fHitSlipAdjustDesiredDistY.v2
            )
        );
        Assert.Equal(eHitProAttackDir.expand_from_player, first.mHitProDefault.eDir);
        Assert.Equal(1, second.arUstateHit[0].nStack);
        Assert.Equal(1, second.arUstateHit[0].fProb);
        Assert.Equal(999, second.arUstateHit[0].nMaxTargetBati);
        Assert.Equal(0, second.arUstateSelf[0].nStack);
        var effect = second.mEffect.arEffObj[0];
        Assert.Equal(("a", 1f, 0.5f), (effect.file, effect.scale, effect.moveforward));
        Assert.Equal(("hit", 1f), (second.mEffect.audio_ev, second.mEffect.audio_vol));
        // The first record with id 3 stays, so its freeze is 0 and not 9. The unreadable
        // DefendCounter of record 4 does not keep the attribute after it from being read.
        Assert.Equal((0f, 7f), (third.fHurtFreeze, all.Find(4)!.fHurtFreeze));
        Assert.Contains(log.Errors, line => line.Contains("HitPro dup:3"));
        Assert.Contains(log.Errors, line => line.Contains("DefendCounter=\"x\""));
    }

    [Fact]
    public void A_broken_text_leaves_a_running_game_the_hits_that_it_had()
    {
        var all = Load("""<HitPro id="1"/>""");
        // This text breaks off inside a tag. Neither this load nor the reload after it may empty
        // the manager.
        Load("<HitPro");
        all.Reload();
        Assert.NotNull(all.Find(1));
    }
}
