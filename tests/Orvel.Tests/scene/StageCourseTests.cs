/*
 * Runs the instructions of a stage against a staged fight and checks what they do to characters,
 * zones, scenery, sound and the result. Add hangs a trigger with its instructions below the logic
 * node, and Do forces such a trigger and lets one frame pass. Instructions of a trigger run in
 * order, and one that waits holds back those after it. Tests that depend on conditions or on the
 * count of a group call InitFresh on the container once their triggers are set up.
 */
namespace Orvel.Tests;

/// <summary>What a stage's own logic does to a fight.</summary>
public sealed class StageCourseTests : StagedBattle
{
    readonly Node logic;

    /// <summary>
    /// Ustate 7 is empty and only its presence is checked, while 8 makes its bearer run the AI
    /// s/Panic.
    /// </summary>
    public StageCourseTests()
        : base(
            (
                "Ustate",
                """<Root><UstateList><Ustate id="7"/><Ustate id="8"><Logic type="AI"><Params AI="s/Panic"/></Logic></Ustate></UstateList></Root>"""
            )
        )
    {
        logic = new Node("logic", Scenery);
        logic.Add<BLLContainer>().InitFresh();
    }

    /// <summary>
    /// Adds a trigger that runs the instructions. Its condition always holds, unless the caller changes it.
    /// </summary>
    BLLTrigger Add(params (eBLLInstructionType Kind, string Texts)[] instructions)
    {
        // The number of children gives each trigger its own name, t0, t1 and so on, by which other
        // instructions can address it.
        var trigger = new Node($"t{logic.ChildCount}", logic).Add<BLLTrigger>();
        trigger.eTriggerType = eBLLTriggerType.always;
        trigger.fCheckInterval = 0;
        // Parameters are split at each bar, so "0||2" has an empty one in the middle, and an empty
        // text gives one empty parameter, not none.
        trigger.Node.Add<BLLInstructionComp>().lstInstruction =
        [
            .. instructions.Select(one => new BLLInstruction { eType = one.Kind, arParams = one.Texts.Split('|') }),
        ];
        return trigger;
    }

    /// <summary>
    /// Forcing skips the condition. Whatever still waits after the one frame goes on in later calls
    /// of Frames.
    /// </summary>
    void Do(params (eBLLInstructionType, string)[] instructions)
    {
        Add(instructions)._ForceExecute();
        Frames(1);
    }

    /// <summary>
    /// Each reading builds a new array, and the killed drop out of it. Keep a character in a
    /// variable before killing it, as the indexes shift.
    /// </summary>
    PlayerObj[] NPCs => [.. fight.GetAllNPCs().lstPlayers];

    [Fact]
    public void A_wave_comes_and_when_it_is_gone_the_stage_is_won()
    {
        // Four enemies for group 1, one each 100 milliseconds. The direction is left empty, which
        // turns them to -90.
        Add((eBLLInstructionType.spawn_npc_summon, $"{Grunt},{Grunt},99,{Grunt}|1|5,0,4||100"));
        var win = Add((eBLLInstructionType.wait, "100"), (eBLLInstructionType.result_calc, ""));
        win.eTriggerType = eBLLTriggerType.npc_group_clear;
        win.nSceneEventParam = 1;
        logic.Get<BLLContainer>()!.InitFresh();
        // The count is known before anyone has come, and it includes the unknown serial 99.
        Assert.Equal(4, fight.GetNPCGroupRemain(1)); // all of them are still to come

        Frames(1);
        var first = Assert.Single(NPCs);
        Assert.Equal((2, -90, 4), (first.GetTeam(), first.GetFace(), fight.GetNPCGroupRemain(1)));
        fight.InstantKill(first);
        Frames(6);
        Assert.Equal((1, 3, (int)Battle.State.run), (NPCs.Length, fight.GetNPCGroupRemain(1), fight.mState));
        Frames(14); // there is no serial 99, but it has taken its turn
        // Of the 4, one was killed and one never existed, so 2 are left.
        Assert.Equal((2, 2), (NPCs.Length, fight.GetNPCGroupRemain(1)));
        foreach (var npc in NPCs)
            fight.InstantKill(npc);
        Frames(3);
        // The group is gone, but the wait of 100 milliseconds in front of the result still runs
        // after 3 frames and is over after 5 more.
        Assert.Equal((int)Battle.State.run, fight.mState);
        Frames(5);
        Assert.Equal((true, (int)Battle.State.end), (fight.bTriggerLevelPassOK, fight.mState));
        Assert.Contains("OnBattleWin", Told());
    }

    /// <summary>
    /// The last two fields both limit how many come, and the smaller one wins: 3 and 1 let in 1, an
    /// empty field sets no limit, and 0 lets in nobody.
    /// </summary>
    [Theory]
    [InlineData("0|3|", 3)]
    [InlineData("0||2", 2)]
    [InlineData("0|3|1", 1)]
    [InlineData("0|0|", 0)]
    public void Waves_are_as_large_as_the_stage_wants(string pace, int there)
    {
        var trigger = Add((eBLLInstructionType.spawn_npc_summon, $"{Grunt},{Grunt},{Grunt}|1|5,0,4|90|{pace}"));
        trigger._ForceExecute();
        Frames(1);
        Assert.Equal(there, NPCs.Length);
        // The trigger ends only when all three enemies have come. Until then it stays in execution
        // and waits for room.
        Assert.Equal(there == 3 ? eBLLTriggerStatus.ended : eBLLTriggerStatus.execute, trigger.eStatus);
        if (there != 1)
            return;

        // The death makes room under the limit of 1, so the next enemy follows in the next frame.
        fight.InstantKill(NPCs[0]);
        Frames(1);
        Assert.Single(NPCs);

        // When the instructions run again, their enemies count as still to come.
        trigger.Node.Active = false;
        // One enemy lives and one was still to come. Switching the trigger off drops the latter
        // from the count, and the new run adds three to the living one, which makes 4.
        Assert.Equal(1, fight.GetNPCGroupRemain(1));
        trigger.Node.Active = true;
        trigger._ForceExecute();
        Assert.Equal(4, fight.GetNPCGroupRemain(1));
    }

    [Fact]
    public void A_group_that_comes_in_two_parts_is_gone_only_after_the_second_however_often_it_comes()
    {
        string spawn = $"{Grunt}|1|5,0,4|90";
        BLLTrigger wave = Add(
            (eBLLInstructionType.wait, "100"),
            (eBLLInstructionType.spawn_npc_summon, spawn),
            (eBLLInstructionType.wait, "1000"),
            (eBLLInstructionType.spawn_npc_summon, spawn)
        );
        // Without a condition the trigger runs only when it is forced, so the loop decides when
        // each round begins.
        wave.eTriggerType = eBLLTriggerType.none;
        logic.Get<BLLContainer>()!.InitFresh();
        for (int time = 0; time < 3; time++)
        {
            wave._ForceExecute();
            // Both parts count from the start, although the second is behind a wait of a second.
            // Three rounds show that nothing is left over from the one before.
            Assert.Equal(2, fight.GetNPCGroupRemain(1));
            Frames(10);
            fight.InstantKill(Assert.Single(NPCs));
            Assert.Equal(1, fight.GetNPCGroupRemain(1));
            Frames(60);
            fight.InstantKill(Assert.Single(NPCs));
            Assert.Equal(0, fight.GetNPCGroupRemain(1));
        }
    }

    /// <summary>Two ways lead to the last fight, and only one of them is taken.</summary>
    [Theory]
    [InlineData(eBLLInstructionType.trigger_changestatus, "3", true)]
    [InlineData(eBLLInstructionType.trigger_close, "1", false)] // a closed trigger may be opened again
    public void The_enemies_of_a_trigger_that_has_ended_are_not_awaited(
        eBLLInstructionType kind,
        string how,
        bool isWon
    )
    {
        // The second enemy comes 9 seconds after the first, so within this test only one of each
        // pair can appear.
        string spawn = $"{Grunt},{Grunt}|1|5,0,4|90|9000";
        var late = Add((eBLLInstructionType.spawn_npc_summon, spawn));
        late.eTriggerType = eBLLTriggerType.none;
        var taken = Add((kind, $"{late.GetName()}|{how}"), (eBLLInstructionType.spawn_npc_summon, spawn));
        var win = Add((eBLLInstructionType.result_calc, ""));
        win.eTriggerType = eBLLTriggerType.npc_group_clear;
        win.nSceneEventParam = 1;
        logic.Get<BLLContainer>()!.InitFresh();
        Frames(1);
        // The trigger taken accounts for 2, one present and one to come. The late one adds its 2
        // only if it was merely closed, since it could still run.
        Assert.Equal(isWon ? 2 : 4, fight.GetNPCGroupRemain(1));

        taken.DisableTrigger(bForceStop: true); // its second enemy does not come either
        // With the late trigger ended this was the last enemy, and the stage is won. With it
        // closed, 2 are still awaited and the win does not fire.
        fight.InstantKill(Assert.Single(NPCs));
        Frames(3);
        Assert.Equal(isWon, fight.bTriggerLevelPassOK);
    }

    [Fact]
    public void A_stage_moves_turns_and_changes_the_team_of_the_character_that_it_names()
    {
        // Both enemies have the same serial and come at once. The instructions below reach only
        // the first of them, so the other serves as the comparison.
        Do((eBLLInstructionType.spawn_npc_summon, $"{Grunt},{Grunt}|1|5,0,4|90|0|2"));
        var (one, other) = (NPCs[0], NPCs[1]);
        Add(
                (eBLLInstructionType.player_setpos, $"{Grunt}|Player:0"),
                (eBLLInstructionType.set_face, $"{Grunt}|45.5"),
                (eBLLInstructionType.set_team, $"{Grunt}|1")
            )
            ._ForceExecute();
        // No frame has passed: these instructions do their work within the forced call.
        Assert.Equal(hero.GetPos(), one.GetPos());
        Assert.Equal(45.5f, one.GetFace());
        Assert.Equal(1, one.GetTeam());
        // The original team changes as well, not just the current one.
        Assert.Equal(1, one.nTeamOri);
        Assert.Equal((90, 2), (other.GetFace(), other.GetTeam()));
    }

    [Fact]
    public void A_stage_lets_a_character_play_an_act_on_its_way_to_a_point()
    {
        // The hero is character 0. The move lasts 0.1, which 8 frames exceed, and then act 200
        // must be over.
        Do((eBLLInstructionType.player_move_act_topoint, "0|3,0,9|0.1||200"));
        Assert.Equal((200, 0), (hero.GetAction(), Num.Round(hero.GetFace())));
        Frames(8);
        Assert.NotEqual(200, hero.GetAction());
    }

    [Theory]
    [InlineData(310, ePlayerState.stand)]
    [InlineData(130, ePlayerState.stand)]
    [InlineData(390, ePlayerState.deadlie)]
    public void After_an_act_of_the_stage_nobody_is_hurt_again_and_the_dead_lie_still(int before, ePlayerState after)
    {
        if (after == ePlayerState.deadlie)
            hero.SetHP(0);
        hero.SetAction(before, ActOverride.Always);
        Do((eBLLInstructionType.player_move_act_topoint, "0|3,0,9|0.1|Linear|200"));
        // The dead keep the action in which they lie, while the others take up act 200 and stand
        // afterwards.
        Assert.Equal(after == ePlayerState.deadlie ? before : 200, hero.GetAction());
        Frames(8);
        Assert.Equal(after, (ePlayerState)hero.GetState());
    }

    [Fact]
    public void A_stage_kills_a_character_a_group_or_the_hero()
    {
        Do((eBLLInstructionType.spawn_npc_summon, $"{Grunt},{Grunt}|1|5,0,4|90|0|2"));
        var one = NPCs[0];
        // The serial fits both enemies, but only the first dies. That leaves the second for
        // kill_group, and the bare 0 then means the hero.
        Do((eBLLInstructionType.kill_npc, $"{Grunt}|0"));
        Assert.False(one.IsAlive());
        Do((eBLLInstructionType.kill_group, "1"));
        Assert.Empty(NPCs);
        Do((eBLLInstructionType.kill_npc, "0"));
        Assert.True(hero.IsHPZero);
    }

    [Fact]
    public void A_stage_creates_zones_and_switches_zones_and_scenery()
    {
        // Both zones are laid where the hero stands, so he sets them off without moving. They
        // differ only in the options of the gate.
        Do(
            (eBLLInstructionType.create_scene_zone, "gate|Player:0|5|5||ev=77;evparam=5;DisableOnTrigger=1"),
            (eBLLInstructionType.create_scene_zone, "door|Player:0|5|5||ev=77"),
            (eBLLInstructionType.scene_hide_part, "FG"),
            (eBLLInstructionType.disable_scene_zone, "entrance")
        );
        var gate = (SceneTriggerZone)fight.mGameScene!.GetSceneZoneByName("gate")!;
        var door = (SceneTriggerZone)fight.mGameScene.GetSceneZoneByName("door")!;
        // The gate is still active here, as the hero has not been noticed yet. Six frames later it
        // has fired and switched itself off, while the door stays active.
        Assert.Equal((77, 5, true), (gate.nSceneEvent, gate.nSceneEventParam, gate.Node.Active));
        Assert.False(fight.mGameScene.mModelRoot!.Node.Find("model/FG")!.Active);
        Assert.False(fight.mGameScene.GetSceneZoneByName("entrance")!.Node.Active);
        Frames(6);
        Assert.Equal((true, false), (gate.bIsTriggering, gate.Node.Active));
        Assert.Equal((true, true), (door.bIsTriggering, door.Node.Active));
        Do((eBLLInstructionType.scene_show_part, "FG"), (eBLLInstructionType.enable_scene_zone, "entrance"));
        Assert.True(
            fight.mGameScene.mModelRoot.Node.Find("model/FG")!.Active
                && fight.mGameScene.GetSceneZoneByName("entrance")!.Node.Active
        );
    }

    [Fact]
    public void A_zone_that_is_made_again_elsewhere_can_be_switched_off_too()
    {
        // The second round makes the name anew at another place. Switching it off must reach the
        // new zone and not just find the old one.
        for (int place = 0; place < 2; place++)
            Do(
                (eBLLInstructionType.create_scene_zone, $"fire|{place},0,0"),
                (eBLLInstructionType.disable_scene_zone, "fire")
            );
        Assert.All(
            fight.mGameScene!.lstSceneZone,
            zone => Assert.NotEqual((true, "fire"), (zone.Node.Active, zone.Node.Name))
        );
    }

    [Fact]
    public void Instructions_wait_until_the_screen_that_they_opened_is_closed()
    {
        var form = new Node("form").Add<UIForm>();
        ScriptMgr.Instance.env.Globals.Set("form", form);
        // ShowUI returns the form, and the trigger waits for as long as the node of that form is
        // active. The script behind it therefore leaves "closed" at nil until then.
        Lua(
            """
            BattleUtils = {ShowSceneTip = function(time, text) tip = time .. text end}
            UISelBuf = {ShowUI = function(text) asked = text return form end}
            """
        );
        var trigger = Add(
            (eBLLInstructionType.ui_scenetip, "|Wave 1"),
            (eBLLInstructionType.scene_getrandombuf, "three"),
            (eBLLInstructionType.script, "closed = true")
        );
        trigger._ForceExecute();
        Frames(2);
        // The tip gives no time, so 2.0 is used. The waiting form has been opened by now as well.
        Assert.Equal("2.0Wave 1three", Lua("return tip .. asked"));
        Assert.Null(Lua("return closed"));
        form.Node.Active = false;
        Frames(1);
        Assert.Equal(true, Lua("return closed"));
    }

    [Fact]
    public void The_show_of_a_boss_holds_the_battle_but_that_of_a_missing_one_does_not()
    {
        Do((eBLLInstructionType.spawn_npc_summon, $"{Grunt}|1|5,0,4"));
        // The empty field means no effect, 150 is the act that the boss plays and 100 the length
        // of the show.
        var show = Add((eBLLInstructionType.ui_bossbornact, $"{Grunt}||150|100"));
        show._ForceExecute();
        Assert.Equal((true, 150), (fight.mHoldBattleLogic, NPCs[0].GetAction()));
        // The hold must go with the trigger, otherwise the battle would stand still after the
        // stage had ended.
        show.Node.Active = false; // the stage ends in the middle of the show
        Assert.False(fight.mHoldBattleLogic);
        // Nobody has the serial 55, so the battle is not held, although the show would last 9
        // seconds.
        Do((eBLLInstructionType.ui_bossbornact, "55||200|9000"));
        Assert.False(fight.mHoldBattleLogic);
    }

    [Fact]
    public void The_show_of_a_boss_that_is_stopped_takes_its_effect_along()
    {
        // The life span of 60 and the show of 9 seconds are far longer than the test, so only the
        // forced stop can remove the effect.
        Effect("glow", """{ "name": "glow", "components": [ { "type": "EfObj", "fLifeSpan": 60 } ] }""");
        Do((eBLLInstructionType.spawn_npc_summon, $"{Grunt}|1|5,0,4"));
        BLLTrigger show = Add((eBLLInstructionType.ui_bossbornact, $"{Grunt}|glow|150|9000"));
        show._ForceExecute();
        Frames(2);
        Assert.True(Scenes.Find("glow") is { Active: true });
        show.DisableTrigger(bForceStop: true);
        Frames(2);
        Assert.False(Scenes.Find("glow") is { Active: true });
    }

    [Fact]
    public void A_stage_gives_characters_acts_AIs_and_ustates_and_takes_them_away()
    {
        Lua("AIDoze = {new = function() return {} end}");
        Do((eBLLInstructionType.spawn_npc_summon, $"{Grunt},{Grunt}|1|5,0,4|90|0|2"));
        // ActOverride is written as a number, the form in which the instruction takes it.
        // ChangeDefaultAI=1 replaces the default AI along with the current one.
        Do(
            (eBLLInstructionType.player_act, $"0|200|{ActOverride.Always:D}"),
            (eBLLInstructionType.player_ai, $"{Grunt}|s/AIDoze|ChangeDefaultAI=1"),
            (eBLLInstructionType.add_ustate, $"{Grunt}|7|10|1")
        );
        Assert.Equal((200, "s/AIDoze", "s/AIDoze"), (hero.GetAction(), NPCs[0].GetAIName(), NPCs[0].sDefaultAIName));
        // Unlike the killing of one character, a ustate goes to both enemies with the serial.
        Assert.Equal([true, true], NPCs.Select(npc => npc.mUstateMgr!.UstateExist(7)));

        // An empty name stops the current AI but leaves the default one as it was.
        Do((eBLLInstructionType.player_ai, $"{Grunt}|"), (eBLLInstructionType.remove_ustate, $"{Grunt}|7"));
        Assert.Equal(("", "s/AIDoze"), (NPCs[0].GetAIName(), NPCs[0].sDefaultAIName));
        Assert.Equal([false, false], NPCs.Select(npc => npc.mUstateMgr!.UstateExist(7)));
    }

    [Fact]
    public void The_AI_that_is_given_to_an_npc_lasts_although_its_switcher_would_choose_another()
    {
        // Eye is an AI that asks for s/Calm at each of its updates. PlayerAIMove remembers the AI
        // that led before the walk, and Arrive starts it again, as at the end of a walk.
        Lua(
            """
            for _, name in ipairs {'Calm', 'Doze', 'Panic', 'AIGotoNoStop'} do
              _G[name] = {new = function() return {} end}
            end
            Eye = {} Eye.__index = Eye
            function Eye.new() return setmetatable({mt = Eye}, Eye) end
            function Eye:UpdateLogic() PlayerAISwitcher.SwitchAI('s/Calm') end
            BattleUtils = {PlayerAIMove = function(who) walker, former = who, who:GetAIName() who:StartAI('s/AIGotoNoStop') end}
            function Arrive() walker:StartAI(former) end
            """
        );
        Do((eBLLInstructionType.spawn_npc_summon, $"{Grunt}|1|5,0,4"));
        PlayerObj npc = NPCs[0];
        void Give(string ai) => Do((eBLLInstructionType.player_ai, $"{Grunt}|{ai}"));
        void Walk() => Do((eBLLInstructionType.player_aimove, $"{Grunt}|4,0,0||"));
        // Ustate 8 comes and goes at once, which interrupts the current AI and forces a choice of
        // the one to go back to.
        void Panic()
        {
            npc.mUstateMgr!.AddUstate(8, 99, 1, 1, null, null);
            npc.mUstateMgr.Remove(8);
        }
        // Three seconds pass before the check, so that the switcher has had time to choose
        // otherwise.
        void Leads(string ai)
        {
            Frames(30, 0.1f);
            Assert.Equal(ai, npc.GetAIName());
        }

        Give("pas/Eye|ChangeDefaultAI=1");
        Leads("s/Calm");
        // The switcher leaves the AI of a walk alone, but an AI started by a script gives way to
        // its choice again.
        Walk();
        Leads("s/AIGotoNoStop");
        Lua("Arrive()");
        npc.StartAI("s/Doze"); // started by a script, not given by the stage
        Leads("s/Calm");

        // While the ustate lasts, Panic leads. The AI given in the meantime takes over once the
        // ustate is gone.
        npc.mUstateMgr!.AddUstate(8, 99, 1, 1, null, null);
        Leads("s/Panic");
        Give("s/Doze");
        npc.mUstateMgr.Remove(8);
        Leads("s/Doze");
        // When a walk is interrupted, the given AI returns and not the walk.
        Walk();
        Panic();
        Leads("s/Doze");
        Walk();
        Lua("Arrive()");
        Leads("s/Doze");

        npc.StartAIDefault(); // as an AI does once it has done its work
        Leads("s/Calm");
        // The return to the default has ended the hold of the given AI, so the interruption must
        // not bring s/Doze back.
        Panic();
        Leads("s/Calm");

        Give("s/Doze");
        // Death and revival end the hold of a given AI too.
        npc.OnHPZero(false);
        npc.ReliveByBattle();
        Panic();
        Leads("s/Calm");

        // Here the default itself is replaced, so going back to it leads to s/Doze and no longer
        // to Eye.
        Give("s/Doze|ChangeDefaultAI=1");
        npc.StartAIDefault();
        Leads("s/Doze");
        // The empty name stops the AI, and for three seconds nothing starts another.
        Give("");
        Leads("");
    }

    /// <summary>
    /// Each text ends the walk in another way. A null stands for the nil of Lua: the script after
    /// the walk has not run.
    /// </summary>
    [Theory]
    [InlineData("hero:StartAI('')", true)] // as at the end of the walk
    [InlineData("hero:StopAI()", true)]
    [InlineData("hero:SetHP(0)", true)]
    [InlineData("hero:SetHP(0) Battle.Cur:SetLevelFail()", null)] // nothing comes after a defeat
    [InlineData("Battle.Cur:SetPlayerSelf(other)", true)]
    public void A_stage_waits_until_the_character_that_it_leads_arrives_dies_or_makes_way(string end, bool? goesOn)
    {
        PlayerObj other = Fighter(2, Teams.Own);
        // The second character has to belong to the user, so that the last case can hand control
        // over to it.
        fight.mBattleUserSelf.AddPlayer(other);
        ScriptMgr.Instance.env.Globals.Set("other", other);
        Lua(
            """
            AIGotoNoStop = {new = function() return {} end}
            BattleUtils = {PlayerAIMove = function(who) hero = who who:StartAI("s/AIGotoNoStop") end}
            """
        );
        // The script is placed behind the walk, so isThere stays nil for as long as the trigger
        // waits for the hero.
        Do((eBLLInstructionType.player_aimove, "0|4,0,0||1"), (eBLLInstructionType.script, "isThere = true"));
        Frames(20);
        Assert.Null(Lua("return isThere"));
        Lua(end);
        Frames(3);
        Assert.Equal(goesOn, Lua("return isThere"));
        Assert.Equal("", hero.GetAIName());
    }

    [Fact]
    public void Only_the_summons_of_the_named_character_are_killed()
    {
        // The two enemies differ only in the Summoner option, so it alone decides who dies.
        PlayerObj summon = fight.SpawnSceneNPCInstance(Grunt, 1, default, 0, "Summoner=1")!;
        PlayerObj other = fight.SpawnSceneNPCInstance(Grunt, 1, default, 0, null)!;
        Do((eBLLInstructionType.kill_summoned, "1"));
        Assert.Equal((true, false, false), (summon.IsHPZero, other.IsHPZero, hero.IsHPZero));
    }

    [Fact]
    public void A_stage_lays_down_a_weapon()
    {
        WriteBundle("playerweaponaxe", ("wpaxe.node.json", "{}"));
        Do((eBLLInstructionType.spawn_weapon, "axe|106|6,0,2|90"));
        // The weapon is not expected at once: these frames let it come in from its bundle.
        Frames(7);
        WeaponObj axe = Assert.Single(fight.lstWeaponObj);
        Assert.Equal((106, true), (axe.nActType, axe.bHitDrop));
        Assert.Equal((6, 2), (Num.Round(axe.GetPos().X), Num.Round(axe.GetPos().Z)));
    }

    /// <summary>
    /// The clip is either listed by the player itself or found through the state "rise" of an
    /// animator, and is started by an instruction or by a script call.
    /// </summary>
    [Theory]
    [InlineData("""{ "type": "ClipPlayer", "Clips": ["#rise"] }""", false)]
    [InlineData("""{ "type": "Animator", "States": "#gate" }""", false)]
    [InlineData("""{ "type": "Animator", "States": "#gate" }""", true)]
    public void Scenery_plays_its_clip_each_time(string player, bool byScript)
    {
        // The bar rises from 0 to 3 within 0.1 seconds and stays there until the clip ends at 0.2.
        Node gate = Piece(
            $$"""{ "nodes": [ { "name": "gate", "nodes": [ { "name": "bar" } ], "components": [ {{player}} ] } ] }""",
            ("gate.states.json", """{ "states": [ { "name": "rest" }, { "name": "rise", "clip": "#rise" } ] }"""),
            (
                "rise.clip.json",
                """{ "length": 0.2, "tracks": [ { "node": "bar", "set": "pos", "keys": [[0, 0, 0, 0], [0.1, 0, 3, 0], [0.2, 0, 3, 0]] } ] }"""
            )
        );
        Node bar = gate.Find("gate/bar")!;
        for (int time = 0; time < 2; time++)
        {
            Rise();
            // In the second round the bar was at 3 before, so a height of at most 2 shows that the
            // clip has begun anew.
            Assert.InRange(bar.LocalPosition.Y, 0, 2);
            Rise(); // a clip that runs goes on
            Frames(12);
            Assert.Equal(3, bar.LocalPosition.Y);
        }

        void Rise()
        {
            if (byScript)
                SceneScriptInterface.ModelPlayAnm($"{gate.Name}/gate", "rise");
            // After a script call Do gets no instructions and only lets the frame pass, which
            // keeps the timing equal in all cases.
            Do(byScript ? [] : [(eBLLInstructionType.scene_play_animation, "gate|rise")]);
        }
    }

    [Theory]
    [InlineData(eBLLInstructionType.spawn_effect, "glow|1,0,1|0|{0}|1", eBLLInstructionType.remove_effect, "glow")]
    [InlineData(
        eBLLInstructionType.player_start_effect,
        "0|glow|{0}|1",
        eBLLInstructionType.player_stop_effect,
        "0|glow"
    )]
    public void An_effect_is_awaited_until_its_time_is_up_or_it_is_stopped(
        eBLLInstructionType start,
        string withLifeSpan,
        eBLLInstructionType stop,
        string which
    )
    {
        Effect("glow", """{ "name": "glow", "components": [ { "type": "EfAct", "fLifeSpan": 60 } ] }""");
        // The life span of 0.1 in the instruction overrides the 60 of the effect, so the trigger
        // has ended after 10 frames.
        BLLTrigger brief = Add((start, string.Format(withLifeSpan, "0.1")));
        brief._ForceExecute();
        Frames(10);
        Assert.Equal(eBLLTriggerStatus.ended, brief.eStatus);

        // With an empty life span the effect keeps running, and only the stop instruction releases
        // the trigger.
        BLLTrigger lasting = Add((start, string.Format(withLifeSpan, "")));
        lasting._ForceExecute();
        Frames(10);
        Assert.Equal(eBLLTriggerStatus.execute, lasting.eStatus);
        Do((stop, which));
        Frames(2);
        Assert.Equal(eBLLTriggerStatus.ended, lasting.eStatus);
    }

    [Fact]
    public void Without_its_last_parameter_music_keeps_its_volume_and_a_sound_has_its_full_one()
    {
        foreach (string piece in new[] { "market", "kiln" })
            LocalFileUtils.CacheFileLocal($"/music/music{piece}.bytes", Zip(($"{piece}.wav", HeardTests.Wave(1))));
        HeardTests.Sound("crack");
        (ClientSettings.bMusicOn, ClientSettings.bSoundEffOn) = (true, true);
        var player = new Node("PubAudioPlayer").Add<GameAudioPlayer>();
        // The order matters: "kiln" names no volume and must keep the 0.3 of the song before it.
        // The 0 at the end is a real volume and not a missing one.
        foreach (
            var (song, name, volume) in ((string, string, float)[])
                [("market|0.3", "market", 0.3f), ("kiln", "kiln", 0.3f), ("market|0", "market", 0)]
        )
        {
            Do((eBLLInstructionType.play_music, song));
            Assert.Equal((name, volume), (player.GetCurMusicName(), player.GetMusicVolume()));
        }
        // A sound without a strength gets 1, although the one before it had 0.5: nothing is
        // carried over.
        foreach (var (sound, strength) in ((string, float)[])[("crack|0.5", 0.5f), ("crack", 1), ("crack|0", 0)])
        {
            Do((eBLLInstructionType.play_audio_event, sound));
            Assert.Equal(strength, GameAudioMgr.Instance.lstEvent[^1].mStartParams.str);
        }
    }

    [Fact]
    public void A_closed_trigger_runs_nothing_until_it_is_opened_again()
    {
        // Its condition always holds, so it would run in the next frame. The closing trigger is
        // forced before that frame passes.
        BLLTrigger defeat = Add(
            (eBLLInstructionType.open_section, "1"),
            (eBLLInstructionType.spawn_snpc, $"{Grunt}"),
            (eBLLInstructionType.print_log, "all is lost"),
            (eBLLInstructionType.result_lose, "")
        );
        logic.Get<BLLContainer>()!.InitFresh();
        Do((eBLLInstructionType.trigger_close, defeat.Node.Name));
        Frames(3);
        Assert.True(fight.IsRunning);

        Do((eBLLInstructionType.trigger_open, defeat.Node.Name));
        Frames(1);
        // The first two instructions bring in no enemy, but they do not stop the log line and the
        // defeat that follow them.
        Assert.Equal((true, false, 0), (fight.HasEnded, fight.bTriggerLevelPassOK, NPCs.Length));
        Assert.Contains(log.Infos, line => line.Contains("all is lost"));
    }

    /// <summary>
    /// The bounds belong to the range: with 2 in the group, 0 to 2 is quiet, while a maximum of 1
    /// or a minimum of 3 fires.
    /// </summary>
    [Theory]
    [InlineData(0, 1, true)]
    [InlineData(0, 2, false)]
    [InlineData(3, 9, true)]
    public void A_trigger_fires_when_a_group_is_too_large_or_too_small(int least, int most, bool fires)
    {
        // The second enemy is still to come when the group is checked, and it counts, or the range
        // 0 to 1 would not be exceeded.
        Add((eBLLInstructionType.spawn_npc_summon, $"{Grunt},{Grunt}|1|5,0,4||100"));
        BLLTrigger trigger = Add((eBLLInstructionType.script, "fired = true"));
        trigger.eTriggerType = eBLLTriggerType.npc_group_outofrange;
        (trigger.nID, trigger.fValueMin, trigger.fValueMax) = (1, least, most);
        logic.Get<BLLContainer>()!.InitFresh();
        Frames(2);
        Assert.Equal(fires, Lua("return fired == true"));
    }

    [Fact]
    public void The_fixed_gains_are_offered_with_the_lists_and_options_of_the_stage()
    {
        // The first two fields arrive under fixed names, and the third is an option that brings
        // its own name, so x yields c.
        Lua(
            "UISelAllBuf = {ShowUI = function(fps) asked = fps:GetS('notpassed') .. fps:GetS('passed') .. fps:GetS('x') end}"
        );
        Do((eBLLInstructionType.scene_fixed3bufs, "a|b|x=c"));
        Assert.Equal("abc", Lua("return asked"));
    }

    /// <summary>
    /// A 0 counts as false here, although Lua itself takes it as true. Other numbers and objects
    /// count as true, and nil as false.
    /// </summary>
    [Theory]
    [InlineData("return 1", true)]
    [InlineData("return hero", true)]
    [InlineData("return 0", false)]
    [InlineData("return nil", false)]
    [InlineData("return check(3)", true)]
    public void Whatever_a_condition_returns_is_taken_as_true_or_false(string source, bool fires)
    {
        Lua("function check(number) return number == 3 end");
        BLLTrigger trigger = Add((eBLLInstructionType.script, "fired = true"));
        trigger.eTriggerType = eBLLTriggerType.script_check;
        trigger.sParams = source;
        // The source of the condition is set before the container is initialised, and check is
        // defined before the first frame can call it.
        logic.Get<BLLContainer>()!.InitFresh();
        Frames(2);
        Assert.Equal(fires, Script("return fired == true"));
    }
}
