/*
 * Lets one attacker hit one victim through BattleDamage.PlayerHitPlayer and checks the result, the
 * life lost and the victim's new state. The constructor loads three hits and one ustate and sets
 * the two fighters 3 apart, the victim with 1000 life and facing the attacker. Tests then change
 * the attributes of either side and hit by way of Hit, Draws or Again. The fight's random cache is
 * shared by all of these: rewinding it makes hits repeatable, and its cursor tells how many
 * numbers a hit has used.
 */
using BeHit = Orvel.eBattlePlayerBeHitType;
using Damage = Orvel.eBattlePlayerDamageType;

namespace Orvel.Tests;

/// <summary>
/// Hits: whether they count, and how much damage they do. Unless a test says otherwise nobody dodges, and random
/// numbers only vary the damage a little.
/// </summary>
public sealed class DamageTests : FightState
{
    const int Punch = 1;
    const int FieryLaunch = 2;
    const int Hex = 3;
    /// <summary>
    /// Has no row in the table below, so a hit with it cannot be looked up.
    /// </summary>
    const int Unknown = 99;

    /// <summary>
    /// Hit 1 is a plain blow. Hit 2 is of the element fire, throws its victim, reaches those who
    /// lie and breaks armour below its level of 3. Hit 3 does no damage but has three ustates, each
    /// with an even chance. Changing a number here changes expected values in many tests.
    /// </summary>
    const string Hits = """
        <Root><Tags names="fire"/><HitProList>
          <HitPro id="1"><Damage Attack="2"/><HitProc type="Default" DestState="30" HitSlip="3" Turn="1"/></HitPro>
          <HitPro id="2" AntiBatiLevel="3"><Damage Attack="2" tag="fire"/><Target HitLie="1"/><HitProc type="Default" DestState="31" FlySpeedX="3" FlySpeedY="12"/></HitPro>
          <HitPro id="3"><Damage Attack="0"/><UstateSelf id="9" Prob="0.5"/><Ustate id="9" Prob="0.5"/><Ustate id="9" Prob="0.5" PreProc="1"/><HitProc type="Default" DestStateParam="300"/></HitPro>
        </HitProList></Root>
        """;

    readonly PlayerObj attacker;
    readonly PlayerObj victim;

    public DamageTests()
        : base(("HitPro", Hits), ("Ustate", """<Root><UstateList><Ustate id="9"/></UstateList></Root>"""))
    {
        Enter();
        attacker = Fighter(1, Teams.Own);
        victim = Fighter(2, Teams.Enemy, new(0, 0, 3));
        victim.SetFaceForce(180);
        // A chance below zero cannot be met by any random number, so no hit misses.
        victim.mAttr!.mBattleAttr.dodge = -1;
        victim.mAttr.mBattleAttr.hpmax = 1000;
        victim.mAttr.bEnableHitFlyProtection = false;
        // Has to follow the new maximum, because expected values count down from 1000.
        victim.SetHPToMax();
        victim.mAttr.mBattleAttr.def = 2;
        Frames(20);
    }

    PlayerHitResult? Hit(int id = Punch, SkillItem? skill = null) =>
        BattleDamage.PlayerHitPlayer(attacker, victim, id, attacker, 0, skill, 0);

    ePlayerState VictimState => (ePlayerState)victim.GetState();

    /// <summary>
    /// Gives the count of random numbers that an action takes. The cursor starts at the beginning
    /// after the rewind, so its final position is that count. Fights stay reproducible only as long
    /// as these counts do not change unnoticed.
    /// </summary>
    int Draws(Action what)
    {
        fight.mRandCache.Rewind();
        what();
        fight.mRandCache.GetInternalState(out _, out int cursor);
        return cursor;
    }

    [Fact]
    public void The_damage_is_attack_less_defence_times_the_hit_and_varies_a_little()
    {
        PlayerHitResult? hit = null;
        // The first two numbers decide the type of the damage. The third, At(2), varies it between
        // 95 and 105 percent.
        Assert.Equal(3, Draws(() => hit = Hit()));
        // 10 attack, 2 defence, a hit of 2
        float expected = 16 * (0.95f + 0.1f * fight.mRandCache.At(2));
        Assert.Equal(expected, hit!.fDamage);
        Assert.Equal(0, hit.fDamageExtra);
        Assert.Equal((Damage.normal, BeHit.normalhit), (hit.DamageType, hit.BeHitType));
        Assert.Equal(1000 - expected, victim.GetHP(), 3);
        Assert.Same(attacker, victim.mTargetMgr!.GetLastAttacker());
        Assert.Equal(expected, attacker.mStatistics!.fTotalDamage, 3);
    }

    [Fact]
    public void A_hit_draws_only_the_random_numbers_that_it_needs()
    {
        PlayerHitResult? hit = null;
        // Elemental hits neither miss nor are critical, and a hit without damage has none to vary.
        Assert.Equal(1, Draws(() => hit = Hit(FieryLaunch)));
        Assert.Equal(1, hit!.nDamageElememt);
        Assert.Equal(2 + 3, Draws(() => hit = Hit(Hex))); // two for the type of the damage, one for each ustate
        Assert.Equal(0, hit!.fDamage);
    }

    /// <summary>
    /// Chances of 1 are certain, and those of 0 or below do not come true, so each row has one
    /// outcome. A miss wins over the other two. With criv at 2 a critical hit doubles 16 to 32, and
    /// penetrating as well changes the type to dcr but not the amount.
    /// </summary>
    [Theory]
    [InlineData(1f, 1f, 1f, Damage.miss, 16)] // a miss is only marked as such, and keeps its damage
    [InlineData(-1f, 1f, 1f, Damage.dcr, 32)]
    [InlineData(-1f, 1f, 0f, Damage.critical, 32)]
    [InlineData(-1f, 0f, 1f, Damage.des, 16)]
    public void Dodged_critical_and_penetrating_hits_have_their_own_damage(
        float dodge,
        float critical,
        float through,
        Damage type,
        float damage
    )
    {
        var own = attacker.mAttr!.mBattleAttr;
        victim.mAttr!.mBattleAttr.dodge = dodge;
        own.crir = critical;
        own.desr = through;
        own.criv = 2;
        var hit = Hit()!;
        Assert.Equal(type, hit.DamageType);
        // The random numbers are not rewound here, so the whole range of the variation is allowed.
        Assert.InRange(hit.fDamage, damage * 0.95f, damage * 1.05f);
    }

    /// <summary>The damage of a hit as it is before it is varied at random.</summary>
    float Base(PlayerHitResult hit) => MathF.Round(hit.fDamage / (0.95f + 0.1f * fight.mRandCache.At(2)), 2);

    /// <summary>Hits, with the same random numbers at every call.</summary>
    PlayerHitResult Again(SkillItem? with = null)
    {
        // Base depends on this rewind. It divides by the factor from At(2), and that is the number
        // the hit has used only if the hit began at the start of the cache.
        fight.mRandCache.Rewind();
        return Hit(Punch, with)!;
    }

    [Fact]
    public void A_skill_changes_the_damage_by_its_own_numbers()
    {
        var skill = new SkillItem
        {
            skattr = new() { damrate = 0.5f, damadd = 6 },
            skdetail = new()
            {
                skilltype = 1,
                dam_pve = 3,
                dam_ref = 2,
            },
        };
        Assert.Equal(30, Base(Again(skill))); // (8 * 0.5 + 6) * 3 / 2, and twice that for the hit
        // A dam_ref of zero switches the ratio off instead of dividing by it, which leaves (8 *
        // 0.5 + 6) * 2.
        skill.skdetail.dam_ref = 0;
        Assert.Equal(20, Base(Again(skill))); // without the factor of 3 / 2
    }

    [Fact]
    public void The_damage_has_a_lower_and_an_upper_limit()
    {
        // Attack less defence is far below zero. The result is 5 and not 10, so the lower limit is
        // applied after the hit's factor of 2, and the random variation comes after that.
        victim.mAttr!.mBattleAttr.def = 9999;
        Assert.Equal(5, Base(Again())); // never below the attacker's level
        victim.mAttr.mBattleAttr.def = 2;
        victim.mUstateMgr!.mUstateAttr.fBehitDamageClampMax = 0.001f;
        // The upper limit is compared without Base: it is applied after the variation and gives
        // exactly a thousandth of the 1000 life.
        Assert.Equal(0.001f * 1000, Again().fDamage);
    }

    [Fact]
    public void A_hit_from_behind_adds_extra_damage_and_a_rate_below_zero_lowers_the_damage_itself()
    {
        // At 0 the victim looks along Z, away from the attacker at the origin, so the blow comes
        // from behind.
        victim.SetFaceForce(0);
        attacker.mUstateMgr!.mUstateAttr.arSpecFlagAddDam[(int)eHitResultSpecFlag.HitFromBack] = 0.5f;
        var behind = Again();
        Assert.Equal(16, Base(behind));
        Assert.Equal(0.5f, behind.fDamageExtra / behind.fDamage, 0.001f);
        attacker.mAttr!.mBattleAttr.damaddr = -1;
        // Turned away again, because a hit with Turn can change the way the victim faces.
        victim.SetFaceForce(0);
        behind = Again();
        // The rates add up to -1 + 0.5 = -0.5. A negative sum is taken off the damage itself, 16
        // to 8, and leaves no extra part. A positive sum, as above, is reported as extra and
        // leaves the 16 alone.
        Assert.Equal((16 * (1 - 1 + 0.5f), 0), (Base(behind), behind.fDamageExtra));
    }

    [Fact]
    public void Hits_that_do_not_count_leave_everything_as_it_was()
    {
        // Sets up a reason for refusal, hits, and undoes it, so that the cases do not influence
        // each other. A refused hit may return null or a result of type none or invincipal. It
        // must draw no random numbers, or it would shift those of all later hits.
        int Refused(Action set, Action back, int id = Punch)
        {
            set();
            int draws = Draws(() => Assert.True(Hit(id) is null or { BeHitType: BeHit.none or BeHit.invincipal }));
            back();
            return draws;
        }
        Assert.Equal(0, Refused(() => victim.SetTeam(Teams.Own, false), () => victim.SetTeam(Teams.Enemy, false)));
        Assert.Equal(
            0,
            Refused(() => fight.mState = (int)Battle.State.end, () => fight.mState = (int)Battle.State.run)
        );
        Assert.Equal(
            0,
            Refused(
                () => victim.mUstateMgr!.mUstateAttr.bInvincipal = true,
                () => victim.mUstateMgr!.mUstateAttr.bInvincipal = false
            )
        );
        // Nothing is undone here: the victim has to stay on the ground for the launch below, whose
        // HitLie lets it reach him where the punch cannot.
        Assert.Equal(0, Refused(() => victim.mStateMgr!.SetStateByType((int)ePlayerState.groundlie), () => { }));
        Assert.Equal(1000, victim.GetHP());
        Assert.True(GameUtils.TestBit(Hit(FieryLaunch)!.nSpecFlag, (int)eHitResultSpecFlag.HitLie));
        Assert.Equal(0, Refused(() => { }, () => { }, Unknown));
        Assert.Contains("HitPro not found:99", log.Errors);
    }

    [Fact]
    public void A_victim_turns_slides_and_staggers_and_a_heavy_hit_throws_it()
    {
        var hit = Hit()!;
        Assert.Equal(ePlayerState.hurtback, VictimState);
        Assert.Equal(180, victim.GetFace());
        // The table's HitSlip of 3 becomes a slide of 3 along Z, away from the attacker, spread
        // over 8 frames. After 5 of them the victim must have left its place at 3.
        Assert.Equal((8, new Vector3(0, 0, 3)), (hit.nTargSlipF, hit.vTargSlip));
        Frames(5);
        Assert.True(victim.GetPos().Z > 3.1f);

        hit = Hit(FieryLaunch)!;
        Assert.Equal((ePlayerState.hurtfly, ActIds.HurtFly, 12f), (VictimState, hit.nDestStateParam, hit.vFlySpeed.Y));
        Frames(5);
        Assert.True(victim.GetPos().Y > 0.5f);
        Assert.True(GameUtils.TestBit(hit.nSpecFlag, (int)eHitResultSpecFlag.HitHigh));
    }

    [Fact]
    public void Super_armour_holds_until_the_hit_breaks_it_or_kills()
    {
        // The punch has no AntiBatiLevel and fails against a bound of 2, while the launch has 3
        // and breaks through. Armour that holds still lets the damage in. It keeps the victim
        // standing and shortens the slide from 8 frames to 5.
        victim.mUstateMgr!.mUstateAttr.fBatiLowerBound = 2;
        var hit = Hit()!;
        Assert.Equal(BeHit.bati, hit.BeHitType);
        Assert.Equal(ePlayerState.stand, VictimState);
        Assert.Equal(5, hit.nTargSlipF);
        Assert.Equal(0, hit.nDestStateParam);
        Assert.True(victim.GetHP() < 1000);
        Assert.Equal(BeHit.normalhit, Hit(FieryLaunch)!.BeHitType);

        victim.mStateMgr!.SetStateByType((int)ePlayerState.stand);
        // One point of life is less than any punch takes here. The result is still reported as
        // bati, but death overrides the armour and changes the state.
        victim.SetHP(1);
        Told();
        hit = Hit()!;
        Assert.Equal((BeHit.bati, true, ePlayerState.dead), (hit.BeHitType, hit.bIsDead, VictimState));
        Assert.Equal((1, "OnPostPlayerDie"), (fight.mStatistics!.nEnemyDieCount, Told()));
        // The victim is dead by now, and a further blow must not pass as a normal hit, whether it
        // returns null or another type.
        Assert.NotEqual(BeHit.normalhit, Hit()?.BeHitType);
    }

    [Fact]
    public void Ustates_can_turn_damage_back_on_the_attacker_or_into_life_for_him()
    {
        attacker.SetHP(50);
        victim.mUstateMgr!.mUstateAttr.fDamRebound = 0.5f;
        float damage = Hit()!.fDamage;
        Assert.Equal(50 - damage / 2, attacker.GetHP(), 3);
        // The sum below has no term for this rate, so a rebound as small as 0.05 costs the
        // attacker nothing, while 0.5 above cost him half the damage.
        victim.mUstateMgr.mUstateAttr.fDamRebound = 0.05f;
        attacker.mUstateMgr!.mUstateAttr.fHPSteal = 1;
        Assert.Equal(50 - damage / 2 + Hit()!.fDamage, attacker.GetHP(), 3);
    }

    [Fact]
    public void A_hit_that_lands_after_its_attacker_has_died_gives_him_no_life()
    {
        attacker.mUstateMgr!.mUstateAttr.fHPSteal = 1;
        attacker.SetHP(0);
        // With a steal rate of 1 the whole damage would come back as life. The death has to be
        // complete before the hit lands, as with a shot that outlives its shooter.
        attacker.OnHPZero(true);
        Hit();
        Assert.Equal(0, attacker.GetHP());
    }

    [Fact]
    public void Users_count_what_their_heroes_land_and_take()
    {
        var own = fight.mBattleUserSelf;
        own.AddPlayer(attacker);
        Hit();
        Hit(FieryLaunch);
        // With this bound the third blow meets armour. It is not counted as landed, which leaves
        // two, and one of those, the launch, counts as high.
        victim.mUstateMgr!.mUstateAttr.fBatiLowerBound = 9;
        Hit();
        Assert.Equal(
            (2, 0, 1),
            (own.mStatistics.nSelfHitTimes, own.mStatistics.nSelfBeHitTimes, own.mStatistics.nHitHighCount)
        );

        // The enemy has no user, so only the hero's user counts this hit, as a hit taken.
        attacker.mAttr!.mBattleAttr.dodge = -1;
        attacker.SetHPToMax();
        BattleDamage.PlayerHitPlayer(victim, attacker, Punch, victim, 0, null, 0);
        Assert.Equal((2, 1), (own.mStatistics.nSelfHitTimes, own.mStatistics.nSelfBeHitTimes));
        // A new start of the battle clears the user's counts, so nothing is carried over from the
        // fight before.
        fight.BattleStart();
        Assert.Equal((0, 0f), (own.mStatistics.nSelfBeHitTimes, own.mStatistics.fTotalDamage));
    }

    [Fact]
    public void An_act_of_the_victim_may_cancel_a_hit()
    {
        // The override covers the act up to frame 999, so the hit surely falls into it. The module
        // pub leads to the Lua table RolePubAct, and the text by=wrist arrives there as parameters
        // read by key. The function writes 0 into the result, which is BeHit.none. It runs before
        // the life is taken, so the victim keeps all 1000.
        victim.GetTimeLine()!.mConf!.arBehitOverride =
        [
            new()
            {
                fEndFrame = 999,
                sModule = "pub",
                sFunction = "Parry",
                fps = new("by=wrist"),
            },
        ];
        Lua("RolePubAct = {Parry = function(victim, result, fps) parried = fps:GetS('by') result.eBeHitType = 0 end}");
        Assert.Equal((BeHit.none, "wrist", 1000f), (Hit()!.BeHitType, Lua("return parried"), victim.GetHP()));
    }
}
