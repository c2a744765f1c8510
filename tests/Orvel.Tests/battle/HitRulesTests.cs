/*
 * Deals the same configured hits once directly, as an act does, and once through a projectile, and
 * compares what they do to victim and attacker. Victim makes a target whose act calls the Lua
 * function Guard, Hit chooses the way of delivery, and Outcome prepares a kind of victim, hits him
 * and reads one value. For the order of steps, the Lua function Step keeps a list: before each
 * name it adds "damage" or "reaction" if the target's health or state has changed since the
 * previous step. All tests share the attacker made in the constructor, and the Lua globals stay
 * set between hits.
 */
using static Orvel.ClientDef;

namespace Orvel.Tests;

/// <summary>The same hit from an act and from a projectile, side by side.</summary>
public sealed class HitRulesTests : FightState
{
    /// <summary>
    /// These are the ids of the HitPro entries below, and have to be kept in line with them.
    /// </summary>
    const int Push = 1;
    const int Lift = 2;
    const int Nudge = 3;
    const int Throw = 4;

    const string Hits = """
        <Root><HitProList>
          <HitPro id="1">
            <Damage Attack="1"/>
            <CallScript PreProc="1" module="pub" function="Early"/>
            <CallScript module="pub" function="Late"/>
            <HitProc type="Default" DestState="30" HitSlip="4" Turn="1" PassiveTimeScale="0.5"/>
          </HitPro>
          <HitPro id="2"><HitProc type="Default" DestState="30" HitSlip="4" HitSlipY="2"/></HitPro>
          <HitPro id="3"><HitProc type="Default" DestState="30" HitSlip="0.05"/></HitPro>
          <HitPro id="4"><HitProc type="Default" DestState="31" FlySpeedY="5"/></HitPro>
        </HitProList></Root>
        """;

    /// <summary>The victim's act calls "Guard" for each hit, which may block it.</summary>
    const string Scripts = """
        local steps, target, hp, state = {}
        local function Step(name)
          if target and hp ~= target:GetHP() then steps[#steps + 1] = "damage" end
          if target and state ~= target:GetState() then steps[#steps + 1] = "reaction" end
          if target then hp, state = target:GetHP(), target:GetState() end
          steps[#steps + 1] = name
        end
        function Steps() return table.concat(steps, ", ") end
        function Early(victim)
          target, hp, state = victim, victim:GetHP(), victim:GetState()
          Step("early")
        end
        function Late() Step("late") end
        function Heard() Step("heard") end
        local members = {Fire = function(self, player, fps)
          local by = player.mTargetMgr:GetLastAttacker()
          Step(fps:GetS("name") .. (by and " by " .. by:GetID() or ""))
        end}
        ItemTrigger = {new = function() return {mt = members} end}
        RolePubAct = {Guard = function(victim, result)
          Step("guard")
          if blocks then result.eBeHitType = eBattlePlayerBeHitType.bati end
          result.fAttHitLagDur, result.fAttHitLagAnmFrame = 1, 3
        end}
        """;

    readonly PlayerObj attacker;

    public HitRulesTests()
        : base(("HitPro", Hits), ("ShootConf", """<Shoots><Shoot id="1"><State id="1"/></Shoot></Shoots>"""))
    {
        // The scripts define what triggers and acts look up by name, so they are loaded before any
        // character exists. Fighters need the stage that Enter builds.
        Lua(Scripts);
        Enter();
        attacker = Fighter(1, Teams.Own);
    }

    PlayerObj Victim(int id)
    {
        // The id is also the x position, so victims with different ids do not stand inside each
        // other.
        var victim = Fighter(id, Teams.Enemy, new(id, 0, 3));
        victim.mAttr!.mBattleAttr.dodge = -1;
        // Facing 90 makes a turn visible: a hit that turns him leaves him at 180, against the push
        // along z.
        victim.SetFaceForce(90);
        // Lets him pass from coming in to standing, so that the override below goes onto the
        // timeline of the standing act.
        Frames(20);
        victim.GetTimeLine()!.mConf!.arBehitOverride =
        [
            new()
            {
                // Reaches far past the frames these tests use, so that Guard is called whenever
                // the hit lands.
                fEndFrame = 999,
                sModule = "pub",
                sFunction = "Guard",
            },
        ];
        return victim;
    }

    void Hit(PlayerObj victim, int hit, bool byShoot)
    {
        if (!byShoot)
        {
            BattleDamage.PlayerHitPlayer(attacker, victim, hit, default, null, null);
            return;
        }
        // Starts at the origin and points along z, so that the projectile pushes the same way as
        // the attacker's own hit.
        var start = new ShootCreateParam
        {
            mPlayer = attacker,
            mPro = ShootConfMgr.Instance().GetPro(1),
            vInitPos = default,
            vDir = Vector3.UnitZ,
            fDamageScale = 1,
            compTarget = null,
            mSkSS = default,
            fps = null,
        };
        // HitDirect delivers the hit without any flight, so the result can be read at once, as
        // with an act.
        fight.mShootMgr!.CreateShoot(start)!.HitDirect(victim, hit);
    }

    /// <summary>
    /// Hits a new victim of this kind, and returns one effect that this has on him or on the attacker.
    /// </summary>
    float Outcome(string what, int hit, string kind, int id, bool byShoot)
    {
        var victim = Victim(id);
        var attr = victim.mAttr!;
        // Each kind sets one condition and resets the others; "standing" matches none of them and
        // is the plain case.
        attr.bBati = kind == "in armour";
        attr.bNoHitBack = kind == "rooted";
        attr.fHitBackXModifier = kind == "heavy" ? 0.5f : 1;
        // The carried one gets the id plus 10, such as 12 for victim 2, which keeps him clear of
        // the other victims.
        if (kind == "carrying")
            victim.mGrab!.GrabOther(Fighter(id + 10, Teams.Enemy));
        // The Lua global outlives the call, so it is written for both answers.
        Lua($"blocks = {(kind == "blocking" ? "true" : "false")}");

        // The attacker is shared: the act's hit leaves 3 here, which the projectile's hit would
        // otherwise seem to have caused.
        attacker.mStateMgr!.mStateMgrBattleAttr.sModelAnmHitOverrideFrame = 0;
        var before = victim.GetPos();
        Hit(victim, hit, byShoot);
        // Everything is read straight after the hit, with no frame in between that could use up
        // the slip or move the victim. The last case is the attacker's held frame, which Guard
        // sets to 3.
        return what switch
        {
            "slip" => victim.mCharCtrl!._vForceInFrameAccumulate.Z,
            "launch" => victim.mStateMgr!.mCurStateStartParamCached.vSpeed.Y,
            "rise" => victim.GetPos().Y - before.Y,
            "face" => victim.GetFace(),
            "pace" => victim.GetTimeLine()!.fStateTimeScale,
            _ => attacker.mStateMgr.mStateMgrBattleAttr.sModelAnmHitOverrideFrame,
        };
    }

    /// <summary>
    /// The first number is for the act, the second for the projectile. With a slip of 4, a heavy
    /// victim's modifier of 0.5 counts just for the projectile, giving 4 and 2; armour leaves 2 and
    /// 0.15. A slip as small as 0.05 is dropped by the act and kept by the projectile.
    /// </summary>
    [Theory]
    [InlineData("slip", Push, "standing", 4, 4)]
    [InlineData("slip", Push, "heavy", 4, 2)]
    [InlineData("slip", Push, "in armour", 2, 0.15f)]
    [InlineData("slip", Push, "carrying", 0, 4)]
    [InlineData("slip", Push, "rooted", 0, 0)]
    [InlineData("slip", Lift, "rooted", 0, 4)]
    [InlineData("slip", Nudge, "standing", 0, 0.05f)]
    [InlineData("launch", Throw, "standing", 5, 5)]
    [InlineData("launch", Throw, "carrying", 0, 5)]
    [InlineData("rise", Throw, "standing", 0.1f, 0)]
    [InlineData("face", Push, "standing", 180, 180)]
    [InlineData("face", Push, "in armour", 90, 90)]
    [InlineData("face", Push, "blocking", 90, 180)]
    [InlineData("pace", Push, "standing", 0.5f, 1)]
    [InlineData("held frame of the attacker", Push, "standing", 3, 0)]
    public void The_same_hit_can_do_something_else_from_an_act_than_from_a_projectile(
        string what,
        int hit,
        string victim,
        float byAct,
        float byShoot
    )
    {
        // Each way gets a new victim, as the first hit has already changed the state of the other.
        Assert.Equal(byAct, Outcome(what, hit, victim, 2, false), 0.01f);
        Assert.Equal(byShoot, Outcome(what, hit, victim, 3, true), 0.01f);
    }

    /// <summary>
    /// When the shield breaks, a projectile has already been noted as coming from attacker 1, while
    /// an act has not; by BEHIT_3 both have.
    /// </summary>
    [Theory]
    [InlineData(false, "SHIELDBREAK")]
    [InlineData(true, "SHIELDBREAK by 1")]
    public void The_steps_of_a_hit_come_in_their_order(bool byShoot, string shieldBreak)
    {
        var victim = Victim(2);
        // Both characters listen for both sides of the hit, so a trigger that reached the two of
        // them would appear twice in the list.
        foreach (var who in (PlayerObj[])[attacker, victim])
        {
            Hear(who, ItemBattleTriggerType.TRIGGER_HIT_1, ItemBattleTriggerType.TRIGGER_BEHIT_1);
            Hear(who, ItemBattleTriggerType.TRIGGER_HIT_2, ItemBattleTriggerType.TRIGGER_BEHIT_2);
            Hear(who, ItemBattleTriggerType.TRIGGER_HIT_3, ItemBattleTriggerType.TRIGGER_BEHIT_3);
            Hear(who, ItemBattleTriggerType.TRIGGER_SHIELDBREAK);
            who.mBattleEvNotifier.AddLuaListener(Lua("return Heard"), null);
        }
        // A shield this small breaks under the hit, and the rest still reaches his health, which
        // the list shows as "damage".
        victim.mUstateMgr!.mUstateAttr.fShield = 1;
        Hit(victim, Push, byShoot);
        // "damage" and "reaction" are noted at the next step, so their place means that the change
        // came between the two names around them.
        Assert.Equal(
            $"early, HIT_1, BEHIT_1, guard, HIT_2, BEHIT_2, {shieldBreak}, damage, late, reaction, heard, heard, HIT_3, BEHIT_3 by 1",
            Lua("return Steps()")
        );
    }

    static void Hear(PlayerObj who, params ItemBattleTriggerType[] types)
    {
        foreach (var type in types)
        {
            // The trigger calls Fire with its own short name as a parameter: TRIGGER_HIT_1 becomes
            // "name=HIT_1", and Fire puts that into the list.
            var row = new ItemBattleTriggerConfItem
            {
                idx = (int)type,
                ttype = (int)type,
                opfunc = "Fire",
                opfps = $"name={type.ToString()["TRIGGER_".Length..]}",
            };
            who.mTriggerMgr!.AddTriggerNode(PlayerTriggerMgr.NewTriggerNodeFromTriggerConf(row)!);
        }
    }

    /// <summary>
    /// With an attacker named, armour keeps the victim standing and slips him by 2, as in the act's
    /// row above. Without one, the same armour type does not hold: he is hurt, and the slip is 0.
    /// </summary>
    [Theory]
    [InlineData(false, ePlayerState.hurtback, 0)]
    [InlineData(true, ePlayerState.stand, 2)]
    public void Armour_holds_against_a_made_up_hit_when_it_names_an_attacker(bool named, ePlayerState after, float slip)
    {
        var victim = Victim(2);
        var push = PlayerHitProMgr.Instance().Find(Push)!;
        // Filled in by hand and passed straight to the processing of results, so the steps that
        // normally fill it are skipped.
        var hit = new PlayerHitResult
        {
            plAttacker = named ? attacker : null,
            plTarget = victim,
            HitPro = push,
            HitProSub = push.mHitProDefault,
            BeHitType = eBattlePlayerBeHitType.bati,
        };
        Assert.True(BattleDamage.PlayerHitPlayer_ProcResult(hit));
        Assert.Equal(after, (ePlayerState)victim.GetState());
        Assert.Equal(slip, hit.vTargSlip.Length());
    }

    [Fact]
    public void A_script_can_have_somebody_else_take_the_blow()
    {
        var victim = Victim(2);
        // His id of 3 is what the script looks up below.
        var guard = Victim(3);
        // Replaces Guard for this test. The act names the function by text, so the new one is
        // found when the hit comes.
        Lua(
            """
            RolePubAct.Guard = function(victim, result)
              ReflectionUtils.ObjectSetMember(result, "plTarget", Battle.Cur:GetPlayerByID(3))
            end
            """
        );
        Hit(victim, Push, byShoot: false);
        // The first victim keeps full health, and the damage goes to the one whom the script put
        // in his place.
        Assert.Equal((1, true), (victim.GetHPR(), guard.GetHPR() < 1));
    }
}
