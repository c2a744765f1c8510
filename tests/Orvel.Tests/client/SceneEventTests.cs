/*
 * Feeds events and time to a SceneEventProc and records the rules it fires. The test class is
 * itself the output given to DoInit, so each fired rule lands in `fired` through SceneEventOut.
 * With a Battle as mMode the rules run by themselves on OnUpdate; without one they wait for
 * SyncEventTrigger.
 */
namespace Orvel.Tests;

/// <summary>The rules of a scene: each has an event, a delay and an action.</summary>
public class SceneEventTests : CleanState, SceneEventProc.SceneEventOutput
{
    readonly List<int> fired = [];
    readonly SceneEventProc proc = new();

    void SceneEventProc.SceneEventOutput.SceneEventOut(SceneEventConfItem item) => fired.Add(item.idx);

    static SceneEventConfItem Rule(int idx, int scene, int ev, int arg, int delay, int action, int actionArg) =>
        new()
        {
            idx = idx,
            scene = scene,
            event_type = ev,
            event_arg = arg,
            delay = delay,
            action_type = action,
            action_arg = actionArg,
        };

    /// <summary>
    /// Action 32 raises event 32 with the action's argument, which chains the rules of scene 5:
    /// event 11 starts rule 1, whose argument 5 matches rule 3, whose argument 6 matches rule 0.
    /// The delay of 500 is in milliseconds, so two steps of 0.3 s pass it.
    /// </summary>
    public SceneEventTests() =>
        SceneEventConf.Instance.SetConfig([
            Rule(0, 5, 32, 6, 0, 33, 0),
            Rule(1, 5, 11, 0, 500, 32, 5),
            Rule(2, 7, 1, 1, 0, 0, 0),
            Rule(3, 5, 32, 5, 0, 32, 6),
        ]);

    /// <summary>
    /// Empties the record, so each assertion sees only what fired since the one before.
    /// </summary>
    string Fired()
    {
        string text = string.Join(' ', fired);
        fired.Clear();
        return text;
    }

    [Fact]
    public void In_a_battle_a_rule_fires_once_after_its_delay_arms_others_and_can_be_forced()
    {
        proc.mMode = new Battle(null);
        proc.DoInit(5, this);
        proc.MsgInput(new(11, 0));
        proc.OnUpdate(0.3f);
        proc.MsgInput(new(11, 0)); // rule 1 waits already, and its delay runs on
        Assert.Equal("", Fired());
        proc.OnUpdate(0.3f);
        Assert.Equal("1 3", Fired()); // rule 3 arms rule 0, which stands before it and so fires a step later
        proc.OnUpdate(0);
        Assert.Equal("0", Fired());
        proc.MsgInput(new(11, 0));
        proc.OnUpdate(9);
        // Rules that have fired leave lstEvRun, so the repeated event finds nothing to start. A
        // forced event still reaches rule 3, without a step.
        Assert.Equal(("", 0), (Fired(), proc.lstEvRun.Count));
        proc.InvokeEventForce(new(32, 5));
        Assert.Equal("3", Fired());
    }

    [Fact]
    public void In_a_battle_a_rule_that_is_armed_by_its_number_fires()
    {
        proc.mMode = new Battle(null);
        proc.DoInit(7, this);
        proc.SyncEventActivate(2);
        proc.OnUpdate(0);
        Assert.Equal("2", Fired());
    }

    [Fact]
    public void Outside_of_battles_a_rule_fires_only_when_it_is_triggered_by_its_number()
    {
        Assert.True(proc.IsEmpty);
        proc.DoInit(8, this);
        proc.MsgInput(new(1, 1));
        proc.OnUpdate(1);
        proc.DoInit(7, this);
        Assert.False(proc.IsEmpty);
        proc.OnUpdate(1);
        // The event of the scene before does not count.
        Assert.Equal(SceneEventProc.eSceneEventRunStatus.none, proc.lstEvRun[0].stat);
        proc.MsgInput(new(1, 1));
        proc.OnUpdate(1);
        Assert.Equal(("", SceneEventProc.eSceneEventRunStatus.wait), (Fired(), proc.lstEvRun[0].stat));
        proc.SyncEventTrigger(9);
        // Number 9 belongs to no rule and is ignored; the second trigger of rule 2 must not fire
        // it again.
        proc.SyncEventTrigger(2);
        proc.SyncEventTrigger(2);
        Assert.Equal("2", Fired());
        proc.Clear();
        Assert.True(proc.IsEmpty);
    }
}
