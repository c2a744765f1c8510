/*
 * Plays a small battle through the Lua interface and checks the effect on the C# objects behind
 * it. The constructor feeds in tiny tables, enters the stage, and keeps the battle, one hero and
 * one enemy both as Lua globals and, for the two fighters, as C# fields. Tests then call scripts
 * through Script, which also demands an empty error log, or through Lua where an error is expected
 * or is not checked at once. Time passes in Frames, so whatever works over time shows after a
 * number of frames.
 */
using Vorn.Tests;

namespace Orvel.Tests;

/// <summary>What scripts do in a battle, called from Lua.</summary>
public sealed class ScriptedBattleTests : FightState
{
    /// <summary>
    /// Hit 1 is plain: twice the attack and an effect that a test overrides. Hit 2 carries the
    /// script calls, the trigger, the ustate, the slow motion and the vibration that a later test
    /// reads back one by one. Its SkillUstate id counts from 0 in the skill's own list, so in
    /// "8,5,1,1;9,5,1,1" the id 1 means ustate 9.
    /// </summary>
    const string Hits = """
        <Root><HitProList>
          <HitPro id="1"><Damage Attack="2"/><Effect><Obj file="nothing"/></Effect><HitProc type="Default" DestState="30"/></HitPro>
          <HitPro id="2">
            <Damage Attack="1"/>
            <CallScript PreProc="1" module="pub" function="Before" params="word=early"/>
            <CallScript module="rolepub" function="After" params="word=late"/>
            <TriggerTrigger idx="3" attr="1200"/>
            <SkillUstate id="1"/>
            <Effect><SlowMotion Duration="1" SlowRate="0.25"/><Vibrate type="2"/></Effect>
            <HitProc type="Default" DestState="30"/>
          </HitPro>
        </HitProList></Root>
        """;

    /// <summary>
    /// Trigger 3 fires on a kill, and gives its owner ustate 8. Trigger 4 fires at the start, and is lent by ustate 10.
    /// </summary>
    const string Triggers =
        "idx\n3\techo\t1200\t1\t0\t0\t0\t0\t0\t#TRIGGER_KILL\t\t0\t\t\t0\t8,5,1"
        + "\n4\tstart\t1200\t1\t0\t0\t0\t0\t0\t#TRIGGER_START\t\t0\tCount";

    /// <summary>
    /// The same object as the Lua global of this name, so a change made on either side is seen on
    /// the other.
    /// </summary>
    readonly PlayerObj hero;
    readonly PlayerObj enemy;

    /// <summary>
    /// The tables go to the base constructor, as Enter and the spawning of fighters below already
    /// need them. Ids such as 8 to 10, 12 and 401 in the tests refer to these rows.
    /// </summary>
    public ScriptedBattleTests()
        : base(
            ("HitPro", Hits),
            (
                "Ustate",
                """<Root><UstateList><Ustate id="8"/><Ustate id="9"/><Ustate id="10"><BattleTrigger id="4" lvl="1"/></Ustate></UstateList></Root>"""
            ),
            ("ItemTriggerBattle", Triggers),
            (
                "SceneObjConf",
                """<Root><SceneObj id="12"><HitConf CanBeHit="1"/><State id="1"><OnEnter><Action type="effect" content="spark"/></OnEnter></State></SceneObj></Root>"""
            ),
            ("DamageConfig", "lvl\tref\n1\t10\n2\t25"),
            ("BattleItemBase", "idx\n401\t1\tshell\n402\t1\tspike")
        )
    {
        GameContext.mEngineFramework!.Active = true; // it runs the curtain
        GiveHeroes(1);
        Enter();
        // The user must exist before the hero list is built for him in the next step.
        Script("battle = Battle.Cur battle:CreateSelfBattleUser(UserSelf.Cur)");
        hero = (PlayerObj)Script("hero = battle:BuildPVESelfPlayerList_Default(UserSelf.Cur) return hero")!;
        enemy = Fighter(2, Teams.Enemy, new(0, 0, 3));
        // Keeps chance out of the hits on this enemy: with a dodge of -1 he does not evade them.
        enemy.mAttr!.mBattleAttr.dodge = -1;
        Script("enemy = battle:GetPlayerByID(2)");
        Frames(20);
    }

    /// <summary>Runs the source, which may use assert; any error fails the test.</summary>
    object? Script(string source)
    {
        // The log is checked over the whole test so far, so an error left by an earlier step fails
        // the next call, too. A test that provokes an error has to call Lua directly.
        object? result = Lua(source);
        Assert.Empty(log.Errors);
        return result;
    }

    [Fact]
    public void Summoned_heroes_are_found_by_their_summoner_and_tag()
    {
        Fighter(3, Teams.Enemy);
        // The script itself sets the summoner and the tag, and the lookups then find the summon by
        // these values. With the hero, two enemies and the summon there are four characters; the
        // count of three main players leaves out the summon.
        Script(
            """
            local summon = battle:SpawnPlayerSummon(hero, Vector3.new(1, 0, 1), 90, 2, hero:GetRole())
            assert(summon:GetID() == 30001 and summon:GetTeam() == Teams.Own and summon:IsSummoned())
            summon.lSummonerID = hero:GetID()
            summon:SetVar("SummonTag", "twin")
            assert(battle:GetPlayerCountBySummoner(hero:GetID()) == 1)
            assert(battle:GetPlayerBySummonerAndTag(hero:GetID(), "twin") == summon)
            assert(battle:GetPlayerBySummonerAndTag(hero:GetID(), "other") == nil)
            assert(battle:GetAllAllys().Count == 2 and battle:GetAllMainPlayers().Count == 3)
            assert(battle:GetPlayerByModelName("1051") == hero and battle:GetPlayerByModelName("9") == nil)
            """
        );
        Assert.Same(hero.mOwner.ParentUser, Script("return battle:GetPlayingUsers()[0]"));
    }

    [Fact]
    public void Enemies_can_be_removed_with_or_without_a_death()
    {
        Fighter(3, Teams.Enemy);
        // The boss is found by the variable NPCType being "4", and no longer once his life is
        // zero. The kill takes the first enemy and the quiet removal clears away the other, so the
        // two ways can be told apart in the statistics.
        Script(
            """
            assert(battle:GetBoss() == nil)
            enemy:SetVar("NPCType", "4")
            assert(battle:GetBoss() == enemy)
            battle:InstantKillAEnemy()
            assert(enemy.IsHPZero and battle:GetBoss() == nil)
            battle:DestroyAllEnemyQuiet()
            assert(battle:GetPlayerByID(3) == nil and battle:GetAllEnemys().Count == 0)
            """
        );
        Frames(2);
        // Two enemies are gone but one death is counted: the quiet removal is not a death.
        Assert.Equal(1, fight.mStatistics!.nEnemyDieCount);
    }

    [Fact]
    public void A_trigger_that_a_ustate_has_lent_fires_once_at_the_start()
    {
        // Count is the name in the last column of trigger 4, which ustate 10 lends. The global
        // must be set before the battle starts, when the trigger calls it.
        Script(
            "starts = 0 ItemTrigger = {new = function() return {mt = ItemTrigger} end, Count = function() starts = starts + 1 end}"
        );
        // The new manager has to be in place before the ustate is added, so that the lent trigger
        // is entered in it.
        hero.mTriggerMgr = new(hero);
        hero.mUstateMgr!.AddUstate(10, 99, 1, 1, null, null);
        Script("battle:BattleStart()");
        // Lua integers arrive in C# as long, hence 1L.
        Assert.Equal(1L, Script("return starts"));
    }

    [Fact]
    public void Flags_that_a_script_has_thrown_away_begin_anew() =>
        Script(
            """
            battle.mFps = nil
            battle:SetFlags("FirstTime=1i")
            assert(battle.mFps:GetI("FirstTime", 0) == 1)
            """
        );

    [Fact]
    public void A_lent_hero_is_steered_in_the_next_stage()
    {
        // The change of stage waits for a curtain in the scene; without this node the fight would
        // stay where it is.
        new Node("curtain").Add<UICutScene>();
        // InitBattlePlayers runs while the next stage is being built, so lent is still nil when
        // this chunk returns. The braces pass a list with one row.
        Lua(
            """
            On = {InitBattlePlayers = function(battle)
              local row = TempLineupBaseConf.new()
              row.roleCls = 105
              lent = battle:BuildPlayerSelfByTempRoleConf{row}
            end}
            battle:CutSceneAndEnterNewScene(8, "none")
            """
        );
        Frames(6);
        var lent = Assert.IsType<PlayerMajorObj>(Lua("return lent"));
        // The count of 1 also shows that the hero of the stage before is no longer among the
        // player's own.
        Assert.Equal((lent, true, 1), (fight.GetSelfPlayer(), lent.bIsLogicActive, fight.GetPlayerMajorSelfCount()));

        // A destroyed hero drops out of the list, and an index beyond its end yields null instead
        // of an error.
        Engine.DestroyNow(lent.Node);
        Assert.Equal((0, null), (fight.GetPlayerMajorSelfList().Count, fight.GetPlayerMajorSelfByIndex(0)));
    }

    [Fact]
    public void A_stage_without_a_row_is_not_entered()
    {
        new Node("curtain").Add<UICutScene>();
        var run = GameContext.mClient!.mChapterRun;
        run.mBattleSave = new() { Lastscene = 7 };
        // Both ways into a stage are tried, and each logs its own error, which makes the two lines
        // counted below. Lua is used because Script would fail on them.
        Lua(
            "battle:CutSceneAndEnterNewScene(999, 'none') ScriptInterface.GameModule.BattleChapterRun:SwitchPVEInChapter(999)"
        );
        Frames(6);
        Assert.Equal((7, 7), (fight.SceneIdx, run.mBattleSave.Lastscene));
        Assert.Same(hero, fight.GetSelfPlayer());
        Assert.False(fight.mHoldBattleLogic);
        Assert.Equal(2, log.Errors.Count(line => line.Contains("no stage 999")));
    }

    [Fact]
    public void A_curtain_hides_a_change_of_the_model_and_opens_again()
    {
        UiStage.Download(
            "/ui/uicutscene.bytes",
            (
                $"{Battle.DefaultCurtain}.node.json",
                """{ "name": "Curtain", "rect": {}, "components": [ { "type": "UICutSceneEff" } ] }"""
            )
        );
        var curtain = new Node("curtain").Add<UICutScene>();
        // Taken before the change, since mModelRoot refers to the new model afterwards.
        var model = fight.mGameScene!.mModelRoot;
        // Place and action are set to values that the curtain has to undo: he stands again once it
        // has closed, and is back at x = 3 after the change of the model.
        hero.SetPos(new(9, 0, 9));
        hero.SetAction(200, 1);
        Script($"battle:CutSceneStart('{Battle.DefaultCurtain}', nil)");
        Frames(3);
        Assert.Equal((true, ePlayerState.stand), (curtain.effCutScene.IsAlive(), (ePlayerState)hero.GetState()));

        Script("battle:ForceChangeSceneModelBySceneIdx(8) battle:CutSceneOutOnBattleStart()");
        Frames(3);
        // Just the model comes from stage 8. The fight goes on as stage 7.
        Assert.Equal((7, 3f), (fight.SceneIdx, MathF.Round(hero.GetPos().X, 1)));
        Assert.False(model.IsAlive());
        Assert.False(curtain.effCutScene.IsAlive());
    }

    /// <summary>
    /// The outline is an L: a square of 4 without its upper right quarter. The point (3, 2.5) lies
    /// in that gap, 0.5 from the edge z = 2 and 1 from the edge x = 2, so it goes to (3, 2). The
    /// last point is inside and stays. The height of 7 is kept throughout.
    /// </summary>
    [Theory]
    [InlineData(9, 1, 4, 1)]
    [InlineData(1, 9, 1, 4)]
    [InlineData(3, 2.5f, 3, 2)] // in the notch of the L
    [InlineData(1, 3, 1, 3)]
    public void A_point_is_clamped_into_the_outline_of_the_focused_section(float x, float z, float toX, float toZ)
    {
        var root = new Node("sections");
        var outline = new Node("s0", root).Add<SceneSectionZonePolygon>();
        outline.polyZone.lstVtx = [new(0, 0), new(0, 4), new(2, 4), new(2, 2), new(4, 2), new(4, 0)];
        // The corners were replaced from outside, so the zone has to be told to take them up
        // before anything is clamped.
        outline.SetDirtyAndRefresh();
        fight.mGameScene!.mSections = root.Add<SceneSections>();

        var clamped = (Vector3)Script($"return battle:ClampPosInsideSections(Vector3.new({x}, 7, {z}), 2, false)")!;
        Assert.InRange(Vector3.Distance(clamped, new(toX, 7, toZ)), 0, 0.06f);
    }

    /// <summary>
    /// The first row names three NPCs and counts 3, with the repeated 301 counted twice. The second
    /// has as many parameters, but its last one, NoCount=1, takes it out of the count. The third
    /// breaks off after two parameters and is left out.
    /// </summary>
    [Theory]
    [InlineData(3, "301,301,302", "1", "", "", "", "", "", "")]
    [InlineData(0, "301,301", "1", "", "", "", "", "", "NoCount=1")]
    [InlineData(0, "301,301", "1")]
    public void Only_complete_spawn_instructions_count_towards_the_number_of_NPCs(int count, params string[] parameters)
    {
        var logic = fight.mGameScene!.mBC = new Node("logic").Add<BLLContainer>();
        var wave = new Node("wave");
        wave.Add<BLLInstructionComp>().lstInstruction =
        [
            new() { eType = eBLLInstructionType.spawn_npc_summon, arParams = parameters },
        ];
        var trigger = wave.Add<BLLTrigger>();
        trigger.DoAwakeInit(logic);
        // The trigger is entered by hand, since no stage file is loaded that would bring it along.
        logic.lstTrigger.Add(trigger);

        fight._CalcMaxNPC();
        Assert.Equal(count, fight.nNPCCount_Cached);
    }

    [Fact]
    public void A_script_can_give_the_camera_another_view_of_the_middle_between_all()
    {
        var eye = new Node("Eye").Add<Camera>();
        eye.IsMain = true;
        var camera = new Node("BattleMainCamPos").Add<BattleMainCamCtrl_TrackPlayersCenter>();
        // The controller takes its camera from here, so this must be set before InitMainCamera.
        camera.m_CamForInit = eye;
        fight.mGameScene!.InitMainCamera();

        Script("battle:GetScene():SetCameraRef(Vector3.new(0, 20, 0), Vector3.new(90, 0, 0))");
        var middle = (hero.GetPos() + enemy.GetPos()) / 2;
        Assert.InRange(Vector3.Distance(camera.Node.Position, middle + new Vector3(0, 20, 0)), 0, 0.1f);
        // A pitch of 90 degrees makes the camera look straight down, which is -1 in y, compared to
        // three decimals.
        Assert.Equal(-1, camera.Node.Forward.Y, 3);
    }

    [Fact]
    public void A_script_can_tint_the_picture()
    {
        var overlay = new Node("overlay").Add<EfOverlayRoot>();
        overlay.mDefaultBG = new Node("veil").Add<EfOverlayDefaultBG>();
        Script("battle:ScreenColorAnimate(2, Color.new(1, 0, 0, 1), Color.new(1, 0, 0, 0))");
        Assert.Equal(new(2, new(1, 0, 0, 1), new(1, 0, 0, 0)), overlay.mDefaultBG.mParams);
    }

    [Fact]
    public void A_hit_property_calls_scripts_fires_a_trigger_gives_a_ustate_of_the_skill_and_is_felt()
    {
        // Without this setting the vibration at the end would not reach the platform.
        ClientSettings.bEnableVibration = true;
        var trigger = ItemTriggerConf.Instance.GetConfByItemAndLevel_Lerp(3, 1200, 1);
        // The hit names trigger 3 with attribute 1200, the same pair as here. It goes off though
        // nobody is killed, and gives its owner, the hero, ustate 8.
        hero.mTriggerMgr!.AddTriggerNode(PlayerTriggerMgr.NewTriggerNodeFromTriggerConf(trigger)!);
        var skill = new SkillItem
        {
            skdetail = new() { dam_ref = 1, sHitUstate = "8,5,1,1;9,5,1,1" },
        };
        // Module "pub" finds a global function and "rolepub" one in RolePubAct, so the same Say
        // serves for both calls. It notes the word from params and whether damage is known yet.
        Script(
            """
            said = ""
            local function Say(victim, result, options) said = said .. options:GetS("word") .. " " .. tostring(result.fDamage > 0) .. " " end
            Before = Say
            RolePubAct = {After = Say}
            """
        );

        BattleDamage.PlayerHitPlayer(hero, enemy, 2, hero, 0, skill, 0);
        Frames(1);
        // The call with PreProc comes before the damage is worked out, hence false; the other one
        // comes after it.
        Assert.Equal("early false late true ", Script("return said"));
        // The skill's list names 8 and 9, but the hit picks its entry 1, so the enemy gets 9
        // alone. The hero's 8 is from the trigger.
        Assert.Equal(
            (true, false, true),
            (hero.mUstateMgr!.UstateExist(8), enemy.mUstateMgr!.UstateExist(8), enemy.mUstateMgr.UstateExist(9))
        );
        Assert.Equal(0.25f, fight.mModeTiming.fOverallTimeScale);
        Assert.Equal([2], ((NullPlatform)engine.Platform).Vibrations);
    }

    [Fact]
    public void A_script_can_give_the_ustates_of_a_hit_without_the_hit()
    {
        // The skill is made in C#, so the script defines a function that takes it as an argument
        // and is called by name below.
        Script(
            """
            function Curse(skill)
              local hit = PlayerHitProMgr.Instance():Find(2)
              BattleDamage.ProcHitUstate(hit, hero, enemy, hero, 0, skill, 0, false, PlayerHitResult.new())
            end
            """
        );
        var skill = new SkillItem { skdetail = new() { sHitUstate = "8,5,1,1;9,5,1,1" } };
        Assert.True(ScriptMgr.Instance.ScriptStaticCall("Curse", [skill]));
        Assert.True(enemy.mUstateMgr!.UstateExist(9));
    }

    [Fact]
    public void A_received_hit_is_shown_and_counted_but_deals_no_damage()
    {
        float life = enemy.GetHP();
        // The hit is filled in by hand, as if it had been worked out elsewhere. Its override
        // "spark" is shown in place of the file "nothing" that hit 1 names.
        Script(
            """
            local hit = PlayerHitResult.new()
            hit.plAttacker, hit.plTarget = hero, enemy
            hit.HitPro = PlayerHitProMgr.Instance():Find(1)
            hit.eBeHitType = eBattlePlayerBeHitType.normalhit
            hit.fDamage = 7
            hit.sHitEffectOverride = "spark"
            hit.vTargSlip, hit.nTargSlipF = Vector3.new(2, 0, 0), 8
            BattleDamage.PostProcPlayerDamage_Sync(hit)
            """
        );
        Assert.Equal("spark", Assert.Single(fight.mHitEffMgr!.lstActiveHitEff).Node.Name);
        Frames(10);
        // The 7 goes into the attacker's statistics while the enemy's life stays as it was.
        Assert.Equal((life, 7f), (enemy.GetHP(), hero.mStatistics!.fTotalDamage));
        // The slip of 2 along x is spread over time, so after ten frames the test asks just for a
        // clear move.
        Assert.True(enemy.GetPos().X > 0.1f);
    }

    [Fact]
    public void An_effect_can_link_two_characters()
    {
        Script("battle.mHitEffMgr:AddHitEffectLink('spark', hero, enemy)");
        var link = ((EfHitBase)Assert.Single(fight.mHitEffMgr!.lstActiveHitEff)).mStartParam!;
        Assert.Equal((hero.mModel!.trHitEffectBind, enemy.mModel!.trHitEffectBind), (link.trAtt, link.trTarg));
    }

    [Fact]
    public void The_public_effects_of_a_battle_can_be_cleared_at_once()
    {
        var effect = (Node)Script("return battle:SpawnPubEffect('spark', Vector3.new(0, 0, 0), 0)")!;
        Script("battle.mPubEffContainer:ForceClear()");
        Frames(1);
        Assert.False(effect.IsAlive());
    }

    [Fact]
    public void A_template_that_is_no_effect_leaves_nothing_behind()
    {
        // The call is expected to log an error, which Script would not allow.
        Lua("battle.mHitEffMgr:AddHitEffectSimple('Prefab/Player/PickItem', enemy)");
        Frames(1);
        Assert.Contains("effect without EfObj", Assert.Single(log.Errors));
        Assert.Null(Scenes.Find("PickItem"));
    }

    [Fact]
    public void A_script_may_strike_a_prop()
    {
        var crate = new Node("crate").Add<SceneObj>();
        crate.mOwner = new NPCSceneObj(12, Role(5), null, fight);
        crate.mOwner.mParamEx.bShowUIInfo = false;
        crate.InitComponents();
        crate.mAttr!.mBattleAttr.hpmax = 10;
        crate.SetHPToMax();

        Assert.True(BattleDamage._CalculatePlayerHitSceneObjResult(hero, crate, 1, Vector3.One, out var hit));
        // An attack of 10 times the hit's 2 makes 20, and the range leaves 1 on either side.
        Assert.InRange(hit.fDamage, 19, 21); // 10 attack, a hit of 2, and luck
        Assert.True(BattleDamage.ProcPlayerHitSceneObjResult(hero, crate, hit));
        crate.SetHP(0);
        // A prop without life can't be struck: the same call as before now answers false.
        Assert.False(BattleDamage._CalculatePlayerHitSceneObjResult(hero, crate, 1, Vector3.One, out _));
    }

    [Fact]
    public void The_effect_of_a_prop_ends_and_is_used_again_for_the_next_one()
    {
        // Entering state 1 starts the effect that the table gives to object 12. The second round
        // begins after the first effect has ended, so it can take over the idle one.
        for (int i = 0; i < 2; i++)
        {
            var crate = new Node("crate").Add<SceneObj>();
            crate.mOwner = new NPCSceneObj(12, Role(5), null, fight);
            crate.InitComponents();
            Assert.True(crate.SetState(1));
            Frames(2);
            var spark = Scenes.Find("spark")!;
            Assert.True(spark.IsLive);
            Frames(30);
            Assert.False(spark.Active);
        }
        var all = new List<EfHitBase>();
        // Inactive effects are listed as well, so a second one made for the second crate would be
        // found here.
        Scenes.All(all, true);
        Assert.Single(all);
    }

    [Fact]
    public void Scripts_see_what_the_run_has_gained()
    {
        Script(
            """
            local items = Battle.BattleItemMgr
            items:AddBattleItem(BattleItemConfigMgr.Instance:FindByIdx(401), 2, nil)
            items:AddPersistUstate(8, 1, 1, nil)
            assert(items.lstItems.Count == 1 and items.lstItems[0].stack == 2)
            assert(items.lstUstateItems.Count == 1 and items.lstUstateItems[0].idx == 8)
            """
        );
    }

    [Fact]
    public void Scripts_read_the_damage_table() =>
        Script(
            """
            local damage = BattleDamageConf.Instance
            assert(damage:GetDamageRefByLvl(-4) == 10 and damage:GetDamageRefByLvl(99) == 25 and damage:At(99).def_ref == 0)
            """
        );

    [Fact]
    public void Scripts_make_offers_of_battle_items() =>
        Script(
            """
            local offer = BattleItemUtils.NewFixedBattleItems(401, 402, 999)
            assert(offer.bIsFixedBuf and offer:At(1).name == "spike" and not offer:At(2):IsValid())
            offer:At(0).groupitem.weight, offer:At(2).groupitem.weight = 0, 0
            assert(offer:RandomOneItemIndex() == 1)
            """
        );

    [Fact]
    public void Scripts_mark_a_guide_as_done_and_the_server_keeps_that()
    {
        // Reading the sent messages also empties them, so the one found at the end stems from the
        // marking.
        Sent();
        Script(
            """
            assert(not BattleFuncOpenMgr.Instance:CheckGuideByIdx(3))
            BattleFuncOpenMgr.Instance:MarkGuideDoneByIdx(3)
            assert(BattleFuncOpenMgr.Instance:CheckGuideByIdx(3))
            """
        );
        Assert.Equal((int)ClientDef.VariableType.VARIABLE_CLIENT_BATTLE_GUIDE_BEGIN, Assert.Single(Sent()).ArgA);
    }

    [Fact]
    public void A_received_chain_cools_down_from_where_it_was()
    {
        // The chain is put into its place and initialised with one skill first, because the
        // received state refers to that skill by its index 0.
        var chain = hero.mBattleSkills!.arSkillChain[(int)ePlayerSkillChain.combo1] = new();
        chain.Init(
            hero.mBattleSkills,
            new[]
            {
                new SkillItem { skdetail = new(), skdetail_base = new() },
            },
            (int)ePlayerSkillChain.combo1
        );
        chain.SyncFromRemote(
            new()
            {
                Idx = 0,
                St = (int)PlayerSkillChain.eChainStatus.cd,
                Cd = 0.5f,
            }
        );
        Frames(20);
        // Of 0.5 seconds 0.1 are left after 20 frames, which is 0.02 a frame. Six more frames take
        // 0.12, more than is left, so the chain becomes idle.
        Assert.Equal((PlayerSkillChain.eChainStatus.cd, 0.1f), (chain.Status, MathF.Round(chain.fCoolDownRemain, 2)));
        Frames(6);
        Assert.Equal(PlayerSkillChain.eChainStatus.idle, chain.Status);
    }
}
