/*
 * Checks the triggers of a level and the instructions that they run. Each test builds triggers
 * under one node, calls InitFresh so that the container collects them, and then drives them with
 * events, status changes and frames. Instructions leave their mark by adding letters to a Lua
 * string, so the text read from Log shows which ran and in what order. Conditions that depend on
 * the battle are met by setting its fields directly.
 */
namespace Orvel.Tests;

public class LevelLogicTests : CleanState
{
    readonly Battle fight = new();
    readonly Node logic = new("logic");
    readonly BLLContainer container;

    /// <summary>
    /// The Lua log and its note function are set up anew for each test, so notes of an earlier test
    /// cannot show up.
    /// </summary>
    public LevelLogicTests()
    {
        GameContext.curGameMode = fight;
        container = logic.Add<BLLContainer>();
        ScriptMgr.Instance.ScriptDoString("log = '' function note(text) log = log .. text end", out _);
    }

    /// <summary>
    /// Makes a child of the logic node that carries both the trigger and its instructions. It has
    /// to be called before InitFresh to be collected.
    /// </summary>
    BLLTrigger Trigger(string name, eBLLTriggerType type, params (eBLLInstructionType, string[])[] instructions)
    {
        var trigger = new Node(name, logic).Add<BLLTrigger>();
        trigger.eTriggerType = type;
        trigger
            .Node.Add<BLLInstructionComp>()
            .lstInstruction.AddRange(
                instructions.Select(one => new BLLInstruction { eType = one.Item1, arParams = one.Item2 })
            );
        return trigger;
    }

    static (eBLLInstructionType, string[]) Note(string text) => (eBLLInstructionType.script, [$"note('{text}')"]);

    static (eBLLInstructionType, string[]) Wait(string milliseconds) => (eBLLInstructionType.wait, [milliseconds]);

    /// <summary>
    /// Reading empties the log, so each assertion sees only the notes since the last read.
    /// </summary>
    static string Log
    {
        get
        {
            ScriptMgr.Instance.ScriptDoString("local all = log log = '' return all", out object? all);
            return (string)all!;
        }
    }

    void Frames(int count, float time = 0.1f)
    {
        for (int i = 0; i < count; i++)
            container.DoUpdate(time);
    }

    [Fact]
    public void Instructions_that_need_no_time_run_in_one_frame()
    {
        var start = Trigger(
            "start",
            eBLLTriggerType.scene_event,
            Note("a"),
            (eBLLInstructionType.ui_bossdetail, []),
            ((eBLLInstructionType)25, []),
            Note("b"),
            Wait("500"),
            Note("c"),
            Wait("0"),
            Note("d")
        );
        var after = Trigger("after", eBLLTriggerType.execute_end, Note("e"));
        // An execute_end trigger names the trigger whose end it waits for.
        after.sParams = "start";
        container.InitFresh();
        Frames(2);
        Assert.Equal("", Log);
        container.InvokeSceneEvent(11, 0);
        Frames(1);
        // The instruction without an implementation is passed over, and the run stops at the wait
        // of 500 ms.
        Assert.Equal(("ab", eBLLTriggerStatus.execute), (Log, start.eStatus));
        Frames(1, 0.25f);
        Assert.Equal("", Log);
        Frames(1, 0.25f);
        // The two frames of 0.25 s complete the wait. The wait of 0 takes no further frame, and
        // the trigger that follows the end runs in the same frame too.
        Assert.Equal(("cde", eBLLTriggerStatus.ended), (Log, start.eStatus));
        Frames(3);
        Assert.Equal("", Log);
        Assert.Null(BLLContainer.Cur);
    }

    [Fact]
    public void Events_reach_a_disabled_trigger_but_not_a_running_one()
    {
        var off = Trigger("off", eBLLTriggerType.npc_group_clear, Note("off"));
        off.nSceneEventParam = 3;
        var busy = Trigger("busy", eBLLTriggerType.npc_kill, Note("busy"), Wait("200"));
        busy.nSceneEventParam = 7;
        // A trigger on an inactive node is not collected, hence the count of two.
        new Node("hidden", logic) { Active = false }.Add<BLLTrigger>();
        container.InitFresh();
        Assert.Equal(2, container.lstTrigger.Count);
        container.DisableTrigger("off", false);
        // The parameter 2 does not match the trigger's 3, so this event is ignored. The next one
        // matches and is kept until the trigger is enabled.
        container.InvokeSceneEvent(33, 2);
        container.InvokeSceneEvent(33, 3);
        container.InvokeSceneEvent(23, 7);
        Frames(1);
        Assert.Equal("busy", Log);
        // This event arrives while busy is in its wait of 200 ms and must be lost. Setting it to
        // listen again afterwards would otherwise run it a second time.
        container.InvokeSceneEvent(23, 7);
        Frames(3);
        container.TriggerChangeStatus("busy", 1);
        Frames(3);
        Assert.Equal("", Log);
        container.EnableTrigger("off");
        Frames(1);
        Assert.Equal("off", Log);
    }

    [Fact]
    public void The_instructions_of_a_trigger_may_have_it_listen_again()
    {
        Trigger(
            "armed",
            eBLLTriggerType.always,
            Note("x"),
            (eBLLInstructionType.trigger_changestatus, ["armed", "1"]),
            Note("never")
        );
        container.InitFresh();
        Frames(3);
        // The status change ends the current run, so the last note is never reached, and the
        // trigger fires again in the next frame: one x for each frame.
        Assert.Equal("xxx", Log);
    }

    [Fact]
    public void The_instructions_of_a_trigger_may_run_it_again()
    {
        Trigger(
            "loop",
            eBLLTriggerType.none,
            Wait("100"),
            Note("y"),
            (eBLLInstructionType.trigger_run, ["loop"]),
            Note("never")
        );
        Trigger("tight", eBLLTriggerType.none, Note("z"), (eBLLInstructionType.trigger_run, ["tight"]));
        container.InitFresh();
        container.TriggerChangeStatus("loop", 2);
        Frames(4);
        Assert.Equal("yy", Log);
        // Stops the first loop so that its notes do not mix with those of the next.
        container.DisableTrigger("loop", true);
        container.TriggerChangeStatus("tight", 2);
        Frames(2);
        // Starting a trigger by status runs it at once, which gives one z, and each of the two
        // frames adds another. Running itself again waits for the next frame, or this would never
        // return.
        Assert.Equal("zzz", Log);
    }

    [Theory]
    [InlineData(eBLLInstructionType.trigger_close, "first")]
    [InlineData(eBLLInstructionType.trigger_run, "second")] // which closes the first
    public void A_trigger_that_is_closed_while_it_runs_stops_at_once(eBLLInstructionType kind, string name)
    {
        var first = Trigger("first", eBLLTriggerType.always, Note("a"), (kind, [name, "1"]), Note("b"), Note("c"));
        Trigger("second", eBLLTriggerType.none, (eBLLInstructionType.trigger_close, ["first", "1"]), Note("d"));
        container.InitFresh();
        Frames(3);
        // In the second case the other trigger runs inside the first one's instruction and
        // finishes its own list, so d is noted, but neither b nor c follows.
        Assert.Equal((name == "first" ? "a" : "ad", eBLLTriggerStatus.ended), (Log, first.eStatus));
        // A closed trigger can be started again, and its first note is there without another
        // frame.
        container.TriggerChangeStatus("first", (int)eBLLTriggerStatus.execute);
        Assert.StartsWith("a", Log);
    }

    [Fact]
    public void A_failing_instruction_ends_its_trigger_and_no_other()
    {
        var bad = Trigger("bad", eBLLTriggerType.always, Note("1"), (eBLLInstructionType.comment, []), Note("2"));
        Trigger("good", eBLLTriggerType.always, Note("3"));
        container.InitFresh();
        // The null stands after the first note, yet not even 1 is logged: the trigger fails before
        // any of its instructions has run.
        bad.mInstru!.lstInstruction.Insert(1, null!);
        Frames(3);
        Assert.Equal(("3", eBLLTriggerStatus.ended), (Log, bad.eStatus));
        Assert.Contains("logic/bad", Assert.Single(log.Errors));
        // The current container must be cleared even when a trigger fails.
        Assert.Null(BLLContainer.Cur);
    }

    [Fact]
    public void A_trigger_can_wait_for_a_script_a_way_point_a_section_or_a_zone()
    {
        var script = Trigger("script", eBLLTriggerType.script_check, Note("s"));
        script.sParams = "return ready == true";
        var broken = Trigger("broken", eBLLTriggerType.script_check, Note("b"));
        broken.sParams = "return nothing.here";
        Trigger("way", eBLLTriggerType.arrive_waypoint, Note("w")).nID = 2;
        Trigger("section", eBLLTriggerType.enter_section, Note("c")).nID = 1;
        Trigger("zone", eBLLTriggerType.enter_trigger_section, Note("z")).sParams = "gate";
        var gate = new Node("gate").Add<SceneTriggerZone>();
        // The scene has to exist before InitFresh, which stores the container in it.
        fight.mGameScene = new GameScene(null) { lstSceneZone = [gate] };
        container.InitFresh();
        Assert.Same(container, fight.mGameScene.mBC);
        Frames(3);
        Assert.Equal("", Log);
        log.Errors.Clear();
        // The failing script is taken out first, so the next line measures only triggers that wait
        // quietly, and these must allocate nothing.
        broken.Node.Active = false;
        container.DisableTrigger("broken", false);
        Assert.Equal(0, Steady.Bytes(() => Frames(10)));

        ScriptMgr.Instance.ScriptDoString("ready = true", out _);
        fight.nLastWayPointClosed = 2;
        fight.nFocusSectionIndex = 1;
        gate.bIsTriggering = true;
        Frames(1);
        // The four conditions are met in the same frame, and the triggers run in the order in
        // which they were made.
        Assert.Equal("swcz", Log);

        broken.sParams = "return ready"; // a script may mend it
        container.EnableTrigger("broken");
        Frames(1);
        Assert.Equal("b", Log);
        Assert.Empty(log.Errors);
    }

    [Fact]
    public void A_position_is_given_by_a_zone_or_by_numbers()
    {
        var zone = new Node("spot") { Position = new(1, 2, 3) }.Add<SceneSpawnZone>();
        zone.eGenPosType = eSceneSpawnZoneGenPosType.grid;
        fight.mGameScene = new GameScene(null) { lstSceneZone = [zone] };
        // With true, each call takes the next place on the zone's grid, so x goes from 0 to 2.
        // With false, the result is the zone's own position.
        Assert.Equal(
            (new Vector3(0, 2, 2), new Vector3(2, 2, 2)),
            (BLLContainer.GetPosByPosParam("Zone:spot", true), BLLContainer.GetPosByPosParam("Zone:spot", true))
        );
        Assert.Equal(
            (new Vector3(1, 2, 3), default),
            (BLLContainer.GetPosByPosParam("Zone:spot", false), BLLContainer.GetPosByPosParam("Zone:none", true))
        );
        // Numbers must come as three. Two numbers, or a player who is not there, give the default
        // position.
        Assert.Equal(
            (new Vector3(1.5f, 0, -2), default, default),
            (
                BLLContainer.GetPosByPosParam("1.5,0,-2", true),
                BLLContainer.GetPosByPosParam("1,2", true),
                BLLContainer.GetPosByPosParam("Player:x", true)
            )
        );
    }

    [Fact]
    public void Every_kind_of_instruction_except_none_and_ui_bossdetail_is_implemented()
    {
        // Create returns null for a kind that it does not know, so a new enum value without an
        // implementation makes this test fail.
        var kinds = Enum.GetValues<eBLLInstructionType>()
            .Where(kind => BLLInstruction_Implement.Create(new() { eType = kind }) == null);
        Assert.Equal([eBLLInstructionType.none, eBLLInstructionType.ui_bossdetail], kinds);
    }
}
