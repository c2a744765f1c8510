/*
 * Starts small Lua objects through SceneLogicRun and checks which events, delayed calls and
 * endings reach them, and in which order. The constructor defines the script classes A and B,
 * whose methods write to a Lua table, and Log returns that table as one text and empties it. Some
 * tests trigger events on the runner directly. Others go through a Battle that holds the runner,
 * where an event waits in mEventProc until its OnUpdate.
 */
namespace Orvel.Tests;

/// <summary>Script objects that run beside a mode.</summary>
public class SceneLogicRunTests : ContentState
{
    readonly SceneLogicRun run = new();

    /// <summary>
    /// An entry starts with the class name and the id from the start parameters, so "A1:11,5" is
    /// object 1 of class A hearing event 11 with argument 5. Empty has a `new` that returns
    /// nothing, for the case of a class that makes no object.
    /// </summary>
    public SceneLogicRunTests() =>
        Lua(
            """
            log = {}
            local function class(name)
              local c = {} _G[name] = c
              c.new = function(node, fps) return setmetatable({mt = c, node = node, id = fps and fps:GetS('id') or ''}, {__index = c}) end
              function c:On(a, b) log[#log + 1] = name .. self.id .. ':' .. tostring(a) .. ',' .. tostring(b) end
              function c:Any(a, b) log[#log + 1] = name .. self.id .. ' any' end
              function c:OnDestroy() log[#log + 1] = name .. self.id .. ' ends' end
              return c
            end
            class('A') class('B') Empty = {new = function() end}
            """
        );

    static string Log() => (string)Lua("local text = table.concat(log, '; ') log = {} return text")!;

    [Fact]
    public void A_scene_event_reaches_each_script_object_once_by_its_first_matching_subscription()
    {
        // Event (11, 5) fits both subscriptions of A, and only the first, "On", is called. Event
        // (11, 6) fails the parameter 5 and falls through to "Any". Nobody listens to 12.
        var a = run.StartLogic("A", new("id=1"))!;
        a.ListenSceneEventParam(11, 5, "On");
        a.ListenSceneEvent(11, "Any");
        run.StartLogic("B", null)!.ListenSceneEvent(11, "On");
        run.OnSceneEventTriggered(11, 5);
        run.OnSceneEventTriggered(11, 6);
        run.OnSceneEventTriggered(12, 5);
        Assert.Equal("A1:11,5; B:11,5; A1 any; B:11,6", Log());
    }

    [Fact]
    public void A_class_that_is_missing_or_makes_no_object_starts_nothing()
    {
        Assert.Null(run.StartLogic("Empty", null));
        Assert.Null(run.StartLogic("Nobody", null));
    }

    [Fact]
    public void Events_of_a_scene_without_rules_are_heard_once_each_and_forced_ones_at_once()
    {
        var fight = new Battle(null) { mLogicRun = run };
        run.StartLogic("A", null)!.ListenSceneEvent(11, "On");
        fight.InvokeSceneEvent(11, 1);
        Assert.Equal("", Log());
        fight.mEventProc.OnUpdate(0);
        // The second step has to stay silent: an event leaves the queue once it is delivered.
        fight.mEventProc.OnUpdate(0);
        Assert.Equal("A:11,1", Log());
        fight.InvokeSceneEventForce(11, 2);
        fight.mEventProc.OnUpdate(0);
        Assert.Equal("A:11,2", Log());
    }

    [Fact]
    public void A_script_that_answers_an_event_by_raising_it_again_hears_that_in_the_next_step()
    {
        var fight = new Battle(null) { mLogicRun = run };
        ScriptMgr.Instance.env.Globals.Set("fight", fight);
        // Each answer raises the event with the argument one higher. If a step also delivered what
        // was raised during it, this step would never end.
        Lua("function A:Again(ev, arg) self:On(ev, arg) fight:InvokeSceneEvent(ev, arg + 1) end");
        run.StartLogic("A", null)!.ListenSceneEvent(11, "Again");
        fight.InvokeSceneEvent(11, 1);
        fight.mEventProc.OnUpdate(0);
        Assert.Equal("A:11,1", Log());
        fight.mEventProc.OnUpdate(0);
        Assert.Equal("A:11,2", Log());
    }

    [Fact]
    public void A_script_that_stops_itself_does_not_keep_the_event_from_the_next_one()
    {
        // A is removed while the event is still being handed round, and B, which was started after
        // it, must not be skipped.
        ScriptMgr.Instance.env.Globals.Set("run", run);
        Lua("function A:Quit() run:StopLogic('A') end");
        run.StartLogic("A", null)!.ListenSceneEvent(23, "Quit");
        run.StartLogic("B", null)!.ListenSceneEvent(23, "On");
        run.OnSceneEventTriggered(23, 1);
        Assert.Equal("A ends; B:23,1", Log());
    }

    [Fact]
    public void A_script_object_hears_of_its_end_once_even_if_its_end_ends_others()
    {
        var first = run.StartLogic("A", new("id=1"))!;
        run.StartLogic("A", new("id=2"));
        var b = run.StartLogic("B", null)!;
        Assert.Same(first, run.GetLogic("A"));
        // Stops both objects of class A, the newer one first, whereas GetLogic gives the older
        // one.
        run.StopLogic("A");
        Assert.Equal("A2 ends; A1 ends", Log());

        var late = run.StartLogic("A", new("id=3"))!;
        ScriptMgr.Instance.env.Globals.Set("late", late);
        ScriptMgr.Instance.env.Globals.Set("b", b);
        // The two ends are tangled on purpose: Later releases its own node and B, and B's end
        // releases `late` once more. B's object was made earlier but finds this new OnDestroy
        // through its class table.
        Lua(
            "function B:OnDestroy() log[#log + 1] = 'B ends' late:SetRelease() end function A:Later() self.node:SetRelease() b:SetRelease() end"
        );
        late.DelayCall(0, "Later", null);
        run.DoUpdate(0.1f);
        run.DoUpdate(0.1f);
        run.DoUpdate(0.1f);
        // Further steps and the final release must not report either end a second time.
        run.ReleaseAll();
        Assert.Equal("B ends; A3 ends", Log());
    }
}
