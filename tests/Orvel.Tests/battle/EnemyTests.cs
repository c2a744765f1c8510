/*
 * Brings NPCs into a running stage, searches for them, kills them, lets them fail, and checks what
 * the fight reports. The constructor fills the tables for NPCs and scene events before it enters
 * the stage, and a script puts the NPCs it is called for on team 2. Two records show the effects:
 * Told() gives the script callbacks, and Events() the scene events, whose scripts append their
 * type and argument to a Lua text. Both are emptied by reading, so tests read them before the
 * action that matters. Later tests give characters an input that throws, to see how the fight goes
 * on without them.
 */
using Vorn.Tests;

namespace Orvel.Tests;

/// <summary>Characters that come into a stage, searches for them, and what their deaths set off.</summary>
public sealed class EnemyTests : FightState
{
    public EnemyTests()
        : base(npcTexts)
    {
        SetNPCStrength(1);
        SceneNpcConf.Instance.SetConfig(
            new[]
            {
                new SceneNpcConfItem
                {
                    serial = 301,
                    npcidx = 5,
                    attr = 1,
                    attrref = 1,
                },
            }
        );
        // Has to exist before any event script runs, because joining text to nil is an error in
        // Lua.
        Lua("heard = ''");
        // Each pair of type and argument becomes one row for stage 7, and its script writes the
        // pair down. The pair (25, 1), for example, adds "25:1 " when that event is raised. Events
        // without a row here leave no trace in the text.
        SceneEventConf.Instance.SetConfig([
            .. new[] { (11, 0), (25, 1), (25, 2), (33, 4), (65, 0), (65, 1), (65, 2), (65, 3) }.Select(
                static (ev, i) =>
                    new SceneEventConfItem
                    {
                        idx = i,
                        scene = 7,
                        event_type = ev.Item1,
                        event_arg = ev.Item2,
                        script = $"heard = heard .. '{ev.Item1}:{ev.Item2} '",
                    }
            ),
        ]);
        // Team 2 makes the NPCs enemies of team 1, from which the searches below start.
        Lua("On = {OnNPCBuild = function(fight, npc) npc:SetTeam(2, false) end}");
        Enter();
        Told();
    }

    /// <summary>
    /// Stands for enemies still to come in a group. Count can be changed, so a test decides when
    /// the last of them is out.
    /// </summary>
    sealed class Queue(int group, int count) : IBattleNPCSpawnProcess
    {
        public int Count = count;

        public int GetGroup() => group;

        public int GetQueueCount() => Count;

        public Vector3 GetPos() => default;
    }

    /// <summary>The scene events that the stage's rules have heard since the last call.</summary>
    string Events()
    {
        fight.mEventProc.OnUpdate(0);
        fight.mEventProc.OnUpdate(0);
        // The text is read and emptied in one script, so an event shows up in one call and not
        // again in the next.
        return (string)Lua("local all = heard heard = '' return all")!;
    }

    [Fact]
    public void NPCs_have_ids_that_count_up_and_are_found_by_id_kind_and_row()
    {
        var first = fight.SpawnNPC(5, 4, 1, new(1, 0, 0), 90, "Summoner=9")!;
        var second = fight.SpawnSceneNPCInstance(301, 4, default, 0, "PickItemGroup=3")!;
        var hidden = fight.CreateHiddenNPC(5, 1, 2)!;
        // Ids rise in the order of creation but need not be consecutive. Visible, scene and hidden
        // NPCs share the same count.
        Assert.Equal([20002L, 20004, 20005], [first.GetID(), second.GetID(), hidden.GetID()]);
        // The text given at the spawn is split into named parameters, here the summoner and the
        // group of items to drop. A serial that the table does not have gives null.
        Assert.Equal(
            (9L, 3, null),
            (first.lSummonerID, second.DropPickItemGroup, fight.SpawnSceneNPCInstance(999, 1, default, 0, null))
        );
        Assert.Same(hidden, fight.GetPlayerByID(20005));
        Assert.Same(second, fight.GetNPCBySerial(301));
        // The hidden NPC is found by its id but is not among the NPCs and enemies counted here, so
        // both counts are 2 and not 3.
        Assert.Equal((2, 2), (fight.GetNPCs().Count, fight.GetAllEnemys().Count));
        Assert.Equal((2, 0), (fight.GetNPCListByCls(5).Count, fight.GetNPCListByCls(105).Count));
        Assert.Same(first, fight.ScanOneTarget(1, default, 9, "", "npcidx=5"));
    }

    [Fact]
    public void A_group_of_enemies_is_cleared_when_all_are_dead_and_none_is_still_to_come()
    {
        var first = fight.SpawnNPC(5, 4, 1, new(1, 0, 0), 90, null)!;
        var second = fight.SpawnNPC(5, 4, 1, default, 0, null)!;
        var queue = new Queue(4, 2);
        fight.RegNPCSpawnProcess(queue);
        // Registered twice on purpose: the same queue must count once, which makes 2 alive + 2 to
        // come = 4, and not 6.
        fight.RegNPCSpawnProcess(queue);
        Assert.Equal(4, fight.GetNPCGroupRemain(4));
        Told();
        Events();
        fight.InstantKill(first);
        // One death leaves 1 alive + 2 to come. Event 25 carries the number of enemies killed so
        // far, and event 33 is missing because the group is not cleared yet.
        Assert.Equal(
            (3, "OnPrePlayerRelease OnPostPlayerDie", "25:1 "),
            (fight.GetNPCGroupRemain(4), Told(), Events())
        );
        // The queue must be empty before the last enemy dies, or the group would still wait for
        // others and not count as cleared.
        queue.Count = 0;
        fight.InstantKill(second);
        Assert.Equal("25:2 33:4 ", Events());
        // The order of the callbacks is part of the check: the group is reported as cleared before
        // the script hears that the death is over.
        Assert.Equal(
            ("OnPrePlayerRelease OnNPCGroupCleared OnPostPlayerDie", 2, 1),
            (Told(), fight.mStatistics!.nEnemyDieCount, fight.mStatistics.nClearedGroupCount)
        );
    }

    [Fact]
    public void A_dead_enemy_is_found_only_among_the_dead_until_his_body_is_gone()
    {
        var first = fight.SpawnNPC(5, 4, 1, new(1, 0, 0), 90, null)!;
        var second = fight.SpawnNPC(5, 4, 1, default, 0, null)!;
        fight.InstantKill(first);
        fight.InstantKill(second);
        // GetAllNPCs leaves the dead out, while the list by group still holds both bodies.
        Assert.Equal((0, 2), (fight.GetAllNPCs().Count, fight.GetNPCListByGroup(4).Count));
        Assert.Same(second, fight.GetLastDeadNPC());
        Assert.Null(fight.GetPlayerByIDWithParams(second.GetID(), null));
        Assert.Same(second, fight.GetPlayerByIDWithParams(second.GetID(), "dead=1"));

        // An inactive node means that the body is gone. The next frame then drops the character
        // from both lists, and the first body, still active, stays.
        second.Node.Active = false;
        Frames(1);
        Assert.Equal((1, 1), (fight.GetNPCs().Count, fight.lstDeadPlayers.Count));
        fight.ClearMidSceneObjects();
        Assert.Empty(fight.lstDeadPlayers);
    }

    [Fact]
    public void A_death_without_events_is_only_counted()
    {
        var npc = fight.SpawnNPC(5, 4, 1, default, 0, null)!;
        // The kill still raises the count of dead enemies, but none of the callbacks seen in the
        // tests above is made.
        npc.mAttr!.bNoDieEvent = true;
        Told();
        fight.InstantKill(npc);
        Assert.Equal((1, ""), (fight.mStatistics!.nEnemyDieCount, Told()));
    }

    [Fact]
    public void Time_and_kills_of_a_goal_count_from_the_moment_it_is_set()
    {
        // Kills from before the goal must not help. With 4 at the start and a goal of 3, a count
        // of 6 is not enough and 7 is.
        fight.mStatistics!.nEnemyDieCount = 4;
        fight.SetCountDownKillEvent(1000, 3, 50, 60, "");
        // Checker 1 watches the time and checker 2 the kills. Their result is 0 while undecided, 1
        // when the goal is reached and -1 when it has failed.
        var (time, kills) = (fight.mCheckerList.GetChecker(1)!, fight.mCheckerList.GetChecker(2)!);
        // The limit of 1000 equals 1 in fight time. Exactly at the limit the time is not over yet;
        // the 0.01 added below is what ends it.
        fight.mFightTimeEllaps += 1;
        fight.mStatistics.nEnemyDieCount = 6;
        Assert.Equal((0, 0), (time.GetResult(), kills.GetResult()));
        fight.mFightTimeEllaps += 0.01f;
        fight.mStatistics.nEnemyDieCount = 7;
        Assert.Equal((-1, 1), (time.GetResult(), kills.GetResult()));
        Frames(1);
        // The first frame that sees a decision switches off both checkers, not just the one that
        // decided.
        Assert.Equal((false, false), (time.bEnable, kills.bEnable));
        // A time of 0 means no goal. It also removes the two checkers of the goal before.
        fight.SetCountDownKillEvent(0, 5, 0, 0, "");
        Assert.Equal((null, null), (fight.mCheckerList.GetChecker(1), fight.mCheckerList.GetChecker(2)));
    }

    /// <summary>
    /// In the third row both conditions come true in the same frame, and the time decides: the goal
    /// is lost.
    /// </summary>
    [Theory]
    [InlineData(3, 0, "Won")]
    [InlineData(0, 2, "Lost")]
    [InlineData(3, 2, "Lost")]
    public void A_goal_to_kill_enemies_in_time_keeps_its_first_outcome(int kills, float seconds, string outcome)
    {
        fight.SetCountDownKillEvent(1000, 3, 50, 60, "");
        fight.mCheckerList.GetChecker(1)!.sFailCallScript = "Lost";
        fight.mCheckerList.GetChecker(2)!.sSuccCallScript = "Won";
        Told();
        fight.mStatistics!.nEnemyDieCount += kills;
        fight.mFightTimeEllaps += seconds;
        Frames(1);
        // Now the conditions of the other outcome are met too. Nothing more may be told, since a
        // stage that was both won and lost would run both scripts.
        fight.mStatistics.nEnemyDieCount += 3;
        fight.mFightTimeEllaps += 2;
        Frames(1);
        Assert.Equal(outcome, Told());
    }

    [Fact]
    public void A_scan_finds_the_enemies_in_reach_and_takes_the_first_of_two_at_equal_distance()
    {
        var (_, left, right, far) = Targets();
        Assert.Equal(
            [left, left, far, left],
            [
                .. new[] { "", "nearest", "farest", "nearest" }.Select(sort =>
                    fight.ScanOneTarget(1, default, 8, sort, null)
                ),
            ]
        );
        // Without a sort the list keeps the order in which the fighters were made. The enemy at
        // height 9 is missing.
        Assert.Equal([left, right, far], fight.ScanMultipleTarget(1, default, 8, null).lstPlayers);
    }

    /// <summary>
    /// A scanner at the origin; enemies 3 to its left and right and 6 ahead; and one too high above it.
    /// </summary>
    (PlayerObj Scanner, PlayerObj Left, PlayerObj Right, PlayerObj Far) Targets()
    {
        var scanner = Fighter(1, 1);
        var (left, right) = (Fighter(2, 2, new(-3, 0, 0)), Fighter(3, 2, new(3, 0, 0)));
        var far = Fighter(4, 2, new(0, 0, 6));
        Fighter(5, 2, new(0, 9, 0));
        return (scanner, left, right, far);
    }

    [Fact]
    public void A_scan_can_be_limited_to_a_fan()
    {
        var (scanner, left, right, _) = Targets();
        // The offset is not added to face=90. That would give 0, straight ahead, where the
        // farthest enemy stands, but the one on the left is found. Alone, face=90 points to the
        // right, as the next check shows.
        Assert.Equal(
            [left],
            fight.ScanMultipleTarget_Shape(scanner, default, 8, "face=90;faceoffset=-90;facerange=60").lstPlayers
        );
        Assert.Same(right, fight.ScanOneTarget_Shape(scanner, default, 8, "", "face=90;facerange=60"));
    }

    [Fact]
    public void A_random_target_takes_a_random_number_only_if_there_are_several()
    {
        Targets();
        int Draws(float radius)
        {
            fight.mRandCache.Rewind();
            fight.ScanOneTarget(1, new(-3, 0, 0), radius, "random", null);
            fight.mRandCache.GetInternalState(out _, out int cursor);
            return cursor;
        }
        // Around the left enemy a radius of 2 holds him alone, so there is nothing to choose. A
        // radius of 7 also holds the right one at 6 and the far one at about 6.7, and the choice
        // takes one number. A needless draw would shift all later random results.
        Assert.Equal((0, 1), (Draws(2), Draws(7)));
    }

    [Fact]
    public void Lying_enemies_can_be_left_out_or_looked_for()
    {
        var (scanner, left, right, _) = Targets();
        left.mStateMgr!.SetStateByType((int)ePlayerState.groundlie);
        Assert.Same(right, fight.ScanOneTarget(1, default, 8, "", "nolie=1"));
        // The lying enemy is 3 away. A reach of 4 finds him and a reach of 3 does not, so the
        // limit itself is outside.
        Assert.Equal(
            (left, null),
            (fight.GetNearestGroundLieTarget(scanner, 4), fight.GetNearestGroundLieTarget(scanner, 3))
        );
    }

    [Fact]
    public void The_way_to_a_collision_with_another_character_can_be_measured()
    {
        var (scanner, left, _, _) = Targets();
        left.mStateMgr!.SetStateByType((int)ePlayerState.groundlie);
        // The parts of a tuple are evaluated from left to right, so way is already set by the call
        // when it is read.
        Assert.Equal((true, 2.5f), (fight.CheckCollideWithPlayer(scanner, 1, 0.5f, 4, out float way), way));
        // With nobody in reach, way becomes 99999 and not 0, so a failed search does not look like
        // a contact at no distance.
        Assert.Equal((false, 99999f), (fight.CheckCollideWithPlayer(scanner, 1, 0.5f, 0.0005f, out way), way));
    }

    [Fact]
    public void Waypoints_that_were_passed_on_the_way_count_too()
    {
        Assert.Equal("11:0 ", Events());
        fight.PlayerSelfArriveAtWayPt(0);
        Assert.Equal("65:0 ", Events());
        // Going from 0 straight to 3 also raises the events of 1 and 2, in rising order. The step
        // back to 2 raises nothing again, but it is remembered as the last waypoint.
        fight.PlayerSelfArriveAtWayPt(3);
        fight.PlayerSelfArriveAtWayPt(2);
        Assert.Equal(("65:1 65:2 65:3 ", 2), (Events(), fight.nLastWayPointClosed));
    }

    [Fact]
    public void An_NPC_that_cannot_be_built_is_logged_and_missing()
    {
        var sections = fight.mGameScene!.mSections!;
        // The null section makes the building of the NPC fail. The spawn has to catch that, log it
        // and return null, so that one bad NPC does not end the stage.
        sections.lstSections.Add(null!);
        Assert.Null(fight.SpawnNPC(5, 4, 1, default, 0, null));
        Assert.StartsWith("NPC 5 cannot be built: ", log.Errors[^1]);
        sections.lstSections.Clear();
        Assert.NotNull(fight.SpawnNPC(5, 4, 1, default, 0, null));
        Frames(1);
        // The NPC that failed must not count as part of group 4, or the group could never be
        // cleared.
        Assert.Equal(1, fight.GetNPCGroupRemain(4));
    }

    [Fact]
    public void A_character_that_fails_in_each_step_is_skipped_and_can_still_be_killed()
    {
        GameContext.mEngineFramework!.Active = true;
        var broken = fight.SpawnNPC(5, 4, 1, new(5, 0, 0), 90, null)!;
        var other = Fighter(30000, 2); // comes after the broken one
        // The number says how many steps throw. The first input fails without end, the second once
        // and then works.
        var (always, once) = (new FaultyInput(broken, int.MaxValue), new FaultyInput(other, 1));
        (broken.mInput, other.mInput) = (always, once);
        Frames(20);
        // After three failing frames the broken character gets no more steps. One failure is
        // forgiven, and the other character gets all 20 steps although it comes after the broken
        // one.
        Assert.Equal((3, 20), (always.Steps, once.Steps));
        Assert.Equal(2, log.Errors.Count(static line => line.Contains("fails, and is left out if that goes on")));

        Told();
        Events();
        // Death has to work without the character's own steps. Otherwise a skipped enemy could not
        // be removed, and its group would stay open for good.
        broken.SetHP(0);
        Frames(2);
        Assert.Equal(
            ("OnPrePlayerRelease OnNPCGroupCleared OnPostPlayerDie", 1),
            (Told(), fight.mStatistics!.nEnemyDieCount)
        );
        Assert.Null(fight.GetPlayerByID(broken.GetID()));
    }

    [Fact]
    public void A_long_frame_that_fails_in_each_of_its_steps_counts_once()
    {
        GameContext.mEngineFramework!.Active = true;
        var unlucky = Fighter(1, 2);
        var input = new FaultyInput(unlucky, 3);
        unlucky.mInput = input;
        // One frame long enough to be split into three steps, and the input throws in each. If
        // steps were counted instead of frames, the limit of three failures would be reached at
        // once and the character left out.
        Frames(1, 3 * ClientSettings.fBattleLogicUpdateMaxIntervalPerIterate);
        Frames(5);
        // More than the three failed steps shows that the character is still stepped afterwards.
        Assert.True(input.Steps > 3);
    }

    [Theory]
    [InlineData(ActIds.Born)]
    [InlineData(130)] // lying, where only some hits reach it
    public void A_character_that_is_skipped_after_failures_loses_the_protection_of_its_act(int act)
    {
        GameContext.mEngineFramework!.Active = true;
        // One act is protected by its Invincipal event, the other by lying, since hit 1 has no
        // HitLie. The protection normally ends with the act, but a character without steps would
        // stay in its act forever.
        FillConfig(
            (
                "105",
                $"<AnmType>{Part(100, "")}{Part(130, "IsLie='1'")}{Part(150, "", "<Invincipal TimeRange='0,99'/>")}</AnmType>"
            ),
            ("HitPro", "<All><HitProList><HitPro id='1'><Damage Attack='1'/></HitPro></HitProList></All>")
        );
        var attacker = Fighter(1, Teams.Own);
        var broken = fight.SpawnNPC(5, 4, 1, new(5, 0, 0), 90, null)!;
        // The acts just filled in have to be the character's own before SetAction looks one up.
        broken.mStateMgr!.mActConfGroupWeapon = PlayerActConfMgr.Instance.PreloadActConf("105", true);
        broken.mInput = new FaultyInput(broken, int.MaxValue);
        // Rules out a miss, so that protection alone can keep a hit from hurting.
        broken.mAttr!.mBattleAttr.dodge = -1;
        // The second round starts with a character that is already skipped. A new act protects it
        // again at first, and five more frames must take that away too.
        for (int use = 0; use < 2; use++)
        {
            broken.SetAction(act, ActOverride.Always);
            Assert.False(IsHurt());
            Frames(5);
            Assert.True(IsHurt());
        }

        bool IsHurt()
        {
            // Tells protection by a real hit, so each call that returns true also costs the
            // character life.
            float before = broken.GetHP();
            BattleDamage.PlayerHitPlayer(attacker, broken, 1, default, null, null);
            return broken.GetHP() < before;
        }

        static string Part(int id, string how, string events = "") =>
            $"<Anm id='{id}'><SubAct TimeRange='0,99' {how}/>{events}</Anm>";
    }

    [Fact]
    public void Many_hits_in_a_row_do_not_protect_a_character_that_is_skipped_after_failures()
    {
        GameContext.mEngineFramework!.Active = true;
        // The protecting ustate is defined here, so that it can really be given. Without the row
        // the test would pass for the wrong reason.
        FillConfig(
            ("Ustate", $"""<All><Ustate id="{UstateIds.Protected}"><Logic type="Inv"/></Ustate></All>"""),
            ("HitPro", """<All><HitProList><HitPro id="1"><Damage Attack="1"/></HitPro></HitProList></All>""")
        );
        var attacker = Fighter(1, Teams.Own);
        var broken = fight.SpawnNPC(5, 4, 1, new(5, 0, 0), 90, null)!;
        broken.mInput = new FaultyInput(broken, int.MaxValue);
        broken.mAttr!.mBattleAttr.dodge = -1;
        for (int hit = 0; hit < 10; hit++)
        {
            Frames(5);
            BattleDamage.PlayerHitPlayer(attacker, broken, 1, default, null, null);
        }
        // Protection that came up on the way and stayed would stop the later hits and leave some
        // life.
        Assert.Equal(0, broken.GetHP());
    }

    [Fact]
    public void A_steady_frame_of_a_fight_allocates_nothing()
    {
        GameContext.mEngineFramework!.Active = true;
        for (int i = 0; i < 8; i++)
            Fighter(10 + i, 1 + i % 2, new(i * 0.3f, 0, 0));
        // Lets lists grow and caches fill before anything is measured, so that only what a frame
        // allocates again and again would count.
        Frames(60);
        Assert.Equal(
            0,
            Steady.Bytes(() =>
            {
                for (int i = 0; i < 20; i++)
                    engine.Step(Frame);
            })
        );
    }
}
