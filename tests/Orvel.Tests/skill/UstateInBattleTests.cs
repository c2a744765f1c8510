/*
 * Follows ustates from their text to their result in a running fight. The constructor enters a
 * battle and sets up an attacker and a victim with fixed attributes. Give writes a ustate for each
 * of them, reloads the configuration and adds them, and Hit then runs one hit through
 * BattleDamage.PlayerHitPlayer. The tests compare HP, reactions, walking distance or values read
 * through a script with plain numbers. The tables of test data use the short notation that Give
 * translates.
 */
namespace Orvel.Tests;

/// <summary>From the text of a ustate to its effect on hits, walks and attributes.</summary>
public sealed class UstateInBattleTests : FightState
{
    /// <summary>
    /// Hit 1 pushes back by 3 and hit 2 throws into the air, each with a freeze of 20 frames, so
    /// the reaction tests can tell the two apart.
    /// </summary>
    const string Hits = """
        <Root><HitProList>
          <HitPro id="1" HurtFreeze="20"><Damage Attack="1"/><HitProc type="Default" DestState="30" HitSlip="3"/></HitPro>
          <HitPro id="2" HurtFreeze="20"><Damage Attack="1"/><HitProc type="Default" DestState="31" FlySpeedY="5"/></HitPro>
        </HitProList></Root>
        """;
    const int Push = 1;
    const int Launch = 2;

    readonly PlayerObj attacker;
    readonly PlayerObj victim;

    public UstateInBattleTests()
        : base(("HitPro", Hits))
    {
        _ = PlayerHitProMgr.Instance(); // before Give takes its text away
        Enter();
        attacker = Fighter(1, 1);
        victim = Fighter(2, 2, new(0, 0, 3));
        victim.SetFaceForce(180);
        // Attack 120 less defence 20 makes a plain hit of 100, from which the damage tables below
        // are counted. The negative dodge keeps hits from being lost to chance.
        foreach (var one in (PlayerObj[])[attacker, victim])
            one.mAttr!.OverrideBattleAttr(
                new()
                {
                    lvl = 1,
                    hp = 1000,
                    atk = 120,
                    def = 20,
                    dodge = -1,
                }
            );
        // Halfway between 0 and 1000, so that both a gain and a loss of the attacker can be seen
        // in full.
        attacker.SetHP(500);
        Frames(20);
    }

    /// <summary>Logics are written "kind=value", or "kind=value:parameter=text", with spaces between.</summary>
    void Give(string toAttacker, string toVictim)
    {
        // "SKCCRIR=1:chain=2" splits into four parts and gives a logic with the parameter chain 2,
        // while "AC=30" splits into two. An empty text has one part and gives nothing, so a
        // character without logics still gets an empty ustate. Any other shape, such as two
        // parameters, is dropped silently.
        static string Logic(string text) =>
            text.Split('=', ':') switch
            {
                [var kind, var value, var name, var said] =>
                    $"<Logic type='{kind}' ValueConst='{value}'><Params {name}='{said}' dam='1'/></Logic>",
                [var kind, var value] => $"<Logic type='{kind}' ValueConst='{value}'/>",
                _ => "",
            };
        static string Kind(int id, string logics) =>
            $"<Ustate id='{id}'>{string.Concat(logics.Split(' ').Select(Logic))}</Ustate>";

        FillConfig(("Ustate", $"<Ustates>{Kind(1, toAttacker)}{Kind(2, toVictim)}</Ustates>"));
        // The manager has to read the text that was just filled in before the ustates are added,
        // because they are looked up by the numbers 1 and 2.
        UstateConfigMgr.Instance.ReloadConf();
        attacker.mUstateMgr!.AddUstate(1, 99, 1, 1, null, null);
        victim.mUstateMgr!.AddUstate(2, 99, 1, 1, null, null);
    }

    /// <summary>A hit by a skill of slot 2, and the factor by which chance has varied its damage.</summary>
    PlayerHitResult Hit(int id, out float chance)
    {
        // The factors of 1 leave the damage as it is. Skill type 2 is what the chain=2 parameters
        // fit and chain=3 does not.
        var row = new SkillDetailConf
        {
            skilltype = 2,
            dam_pve = 1,
            dam_ref = 1,
        };
        var skill = new SkillItem
        {
            skdetail = row,
            skdetail_base = row,
            skattr = new() { damrate = 1 },
        };
        // The random values are rewound so that the hit draws them from the start, and the one at
        // 2 is read ahead to learn the variation, from 0.95 to 1.05. This relies on the order of
        // draws in the damage code: one draw more or less before the variation makes the damage
        // tests fail.
        fight.mRandCache.Rewind();
        chance = 0.95f + 0.1f * fight.mRandCache.At(2);
        return BattleDamage.PlayerHitPlayer(attacker, victim, id, attacker, 2, skill, 0)!;
    }

    /// <summary>
    /// Added values come before ratios: (120 + 30) * 2 - 20 = 280 for the attack, 120 - (20 + 10) *
    /// 2 = 60 for the defence. A critical hit counts 1.5, so CRIV 1 gives 2.5 and CRIVRes 0.3 gives
    /// 1.2. Damage ratios of both sides add up: 1 + 0.2 + 0.1 + 0.3 = 1.6, without the 5 of chain
    /// 3. A sum below zero, 1 - 1.25, counts as 0 and does not heal, nor does it feed HPSteal.
    /// </summary>
    [Theory]
    [InlineData("", "", 100, 0)]
    [InlineData("AC=30 ACRatio=1", "", 280, 0)]
    [InlineData("", "DC=10 DCRatio=1", 60, 0)]
    [InlineData("CRIR=1 CRIV=1", "", 250, 0)]
    [InlineData("CRIR=1", "CRIVRes=0.3", 120, 0)]
    [InlineData("CRIR=1", "CRIRRes=1", 100, 0)]
    [InlineData("SKCCRIR=1:chain=2 SKCCRIV=0.5:chain=2", "", 200, 0)]
    [InlineData("DRatio=0.2 SKCDamR=0.1:chain=2 SKCDamR=5:chain=3", "DRatioSelf=0.3", 160, 0)]
    [InlineData("", "DRatioSelf=-0.4", 60, 0)]
    [InlineData("HPSteal=0.5", "DRatioSelf=-1.25", 0, 0)]
    [InlineData("HPSteal=0.5", "", 100, 50)]
    [InlineData("", "DamRebound=0.2", 100, -20)]
    [InlineData("", "Inv=0", 0, 0)]
    public void Ustates_change_the_damage(string onAttacker, string onVictim, float lost, float attackerGains)
    {
        Give(onAttacker, onVictim);
        Hit(Push, out float chance);
        Assert.Equal(lost * chance, 1000 - victim.GetHP(), 0.01f);
        Assert.Equal(attackerGains * chance, attacker.GetHP() - 500, 0.01f);
    }

    /// <summary>
    /// The plain damage lies between 95 and 105, above the cap of 0.05 * 1000 = 50 and below the
    /// shield of 0.2 * 1000 = 200. The results are therefore exact, whatever chance brings.
    /// </summary>
    [Theory]
    [InlineData("BehitDamageClampMax=0.05", 950)]
    [InlineData("HPClamp=0:Min=990", 990)]
    [InlineData("ShieldByHP=0.2", 1000)]
    public void Ustates_limit_what_a_hit_takes(string onVictim, float left)
    {
        Give("", onVictim);
        Hit(Push, out _);
        Assert.Equal(left, victim.GetHP());
    }

    /// <summary>
    /// A rate of 1 makes the outcome certain, and a resistance of 1 brings it back to 0.
    /// Penetrating and critical together have a type of their own.
    /// </summary>
    [Theory]
    [InlineData("DESR=1", "", eBattlePlayerDamageType.des)]
    [InlineData("DESR=1 CRIR=1", "", eBattlePlayerDamageType.dcr)]
    [InlineData("DESR=1", "DESRes=1", eBattlePlayerDamageType.normal)]
    public void Ustates_make_hits_penetrate(string onAttacker, string onVictim, eBattlePlayerDamageType type)
    {
        Give(onAttacker, onVictim);
        Assert.Equal(type, Hit(Push, out _).DamageType);
    }

    /// <summary>
    /// The freeze is lowered before it is multiplied: (20 - 5) * 2 = 30. With NoHitFly a launch
    /// falls back to the reaction of a push. In the rows with act 100 the victim neither reacts nor
    /// freezes. RemoveBati cancels Bati, but a RemoveBatiLB of 2 is too little against a BatiLB of
    /// 3.
    /// </summary>
    [Theory]
    [InlineData("", "", Push, 300, 20, 3)]
    [InlineData("", "NoHitBack=0", Push, 300, 20, 0)]
    [InlineData("", "HurtFreezeDec=5 HurtFreezeRAdd=1", Push, 300, 30, 3)]
    [InlineData("", "", Launch, 310, 20, 0)]
    [InlineData("", "NoHitFly=0", Launch, 300, 20, 0)]
    [InlineData("", "Bati=1", Launch, 100, 0, 0)]
    [InlineData("RemoveBati=1", "Bati=1", Launch, 310, 20, 0)]
    [InlineData("RemoveBatiLB=2", "BatiLB=3", Launch, 100, 0, 0)]
    public void Ustates_change_the_reaction(
        string onAttacker,
        string onVictim,
        int hit,
        int act,
        float freeze,
        float slip
    )
    {
        Give(onAttacker, onVictim);
        var result = Hit(hit, out _);
        Assert.Equal(
            (act, freeze, slip),
            (victim.GetAction(), victim.GetTimeLine()!.mStartParam.fHurtFreezeFrame, result.vTargSlip.Z)
        );
    }

    /// <summary>
    /// The factor is the walk with the ustate divided by the walk without it. MovSCRatio -3 stops
    /// at 0 and does not reverse the walk, whereas Chaos does reverse it, hence -1.
    /// </summary>
    [Theory]
    [InlineData("MovSCRatio=0.5", 1.5f)]
    [InlineData("MovSCRatio=-3", 0)]
    [InlineData("AActSC=1", 2)]
    [InlineData("Chaos=0", -1)]
    [InlineData("Stun=0", 0)]
    [InlineData("LocIM=0", 0)]
    public void Ustates_change_how_far_a_character_walks(string logics, float factor)
    {
        // The five frames without steering let the character come to rest, so that the next walk
        // starts from standing.
        float Walk()
        {
            float from = attacker.GetPos().X;
            Steer(attacker, 1, 0);
            Frames(25);
            Steer(attacker, 0, 0);
            Frames(5);
            return attacker.GetPos().X - from;
        }

        // Measured before Give, so the result does not depend on the character's own speed.
        float plain = Walk();
        Give(logics, "");
        Assert.Equal(factor, Walk() / plain, 0.05f);
    }

    /// <summary>
    /// The expected number is the difference to the value before the ustate, so attributes that do
    /// not start at 0 need no special care.
    /// </summary>
    [Theory]
    [InlineData("HPMax=200", "mAttr:GetMaxHp()", 200)]
    [InlineData("SPChange=30", "mAttr:GetSP(0)", 30)]
    [InlineData("AttackRangeAdd=2", "GetAttackRadius(it)", 2)]
    [InlineData("PActSC=0.5", "mActTiming.fUstateTimeScaleP", 0.5f)]
    [InlineData("DESV=0.5", "mAttr.mBattleAttr.desv", 0.5f)]
    [InlineData("MovSC=2", "mAttr.mBattleAttr.MoveSpeedAdd", 2)]
    [InlineData("FuryOT=5", "mAttr.mBattleAttr.fFuryAddPerSec", 5)]
    [InlineData("HitBackXRAdd=1", "mUstateMgr.mUstateAttr.fHitBackXRatioAdd", 1)]
    [InlineData("SKCSP=3:chain=2", "mUstateMgr.mUstateAttr.arSkc[2].fSPCostChange", 3)]
    public void Ustates_raise_what_a_script_reads_of_the_character(string logics, string member, float more)
    {
        // The text is put behind "it.", so it can be a field, a method call with ":" or a function
        // that takes "it" itself. Convert accepts whatever number type the script returns.
        float Read() => Convert.ToSingle(Lua($"local it = Battle.Cur:GetPlayerByID(1) return it.{member}"), null);

        float plain = Read();
        Give(logics, "");
        Assert.Equal(more, Read() - plain, 0.01f);
    }

    [Theory]
    [InlineData("HideWeapon=0", "bHideWeapon")]
    [InlineData("LocSP=0", "bLockSP")]
    [InlineData("WaitCombo=0", "bWaitCombo")]
    public void Ustates_set_their_flag_on_their_bearer_alone(string logics, string flag)
    {
        // Player 2 has an empty ustate of its own and must keep the flag unset. The logics have
        // the value 0, so it is their presence that sets the flag.
        object? Read(int id) => Lua($"return Battle.Cur:GetPlayerByID({id}).mUstateMgr.mUstateAttr.{flag}");

        Give(logics, "");
        Assert.Equal((true, false), (Read(1), Read(2)));
    }

    [Fact]
    public void Damage_over_time_from_a_skill_goes_by_the_casters_attack()
    {
        Give("", "HPFSkillOT=-0.5");
        // Give adds the ustate without a caster, but this damage is reckoned from a caster's
        // attack, so it is replaced by one that the attacker has cast.
        victim.mUstateMgr!.RemoveAllQuiet();
        victim.mUstateMgr.AddUstate(2, 99, 1, 1, attacker, null);
        // Four steps of 0.51 s each pass one half-second tick. A tick takes 0.5 * 0.5 * 120 = 30,
        // which makes 120 in all.
        for (int tick = 0; tick < 4; tick++)
            victim.mUstateMgr.Update(0.51f);
        Assert.Equal(2 * 0.5f * 120, 1000 - victim.GetHP(), 3f);
    }

    [Theory]
    [InlineData("", true)]
    [InlineData("NoInterPlayerCollision=0", false)]
    [InlineData("CollideRadiusAdd=-0.25", false)]
    [InlineData("CollideMassAdd=1000", false)]
    public void Ustates_change_who_is_pushed_aside(string onVictim, bool pushed)
    {
        Give("", onVictim);
        // The attacker is put 0.6 to the left, close enough to overlap, so a push moves the victim
        // towards positive X. A radius smaller by 0.25 ends the overlap, and with 1000 more mass
        // the victim stays within the 0.02 that is allowed.
        attacker.SetPos(victim.GetPos() - new Vector3(0.6f, 0, 0));
        Frames(30);
        Assert.Equal(pushed, victim.GetPos().X > 0.02f);
    }
}
