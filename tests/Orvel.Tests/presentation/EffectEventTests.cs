/*
 * Covers the broadcast of named events to receivers, first with plain C# listeners and then with a
 * component that passes events on to a script class. Both tests use the sender of the running mode
 * and count what arrives, so a lost, doubled or unwanted call changes the result.
 */
namespace Orvel.Tests;

/// <summary>What happens in a scene reaches the objects near it.</summary>
public class EffectEventTests : Arena
{
    sealed class Ear(Action? then = null) : IEffectEventBroadcastReciever
    {
        public int Heard;

        public void OnEventTriggered(string sEv, Vector3 pos, Vector3 dir, object? arg)
        {
            // Counting comes before the action, so an ear that throws is still counted.
            Heard++;
            then?.Invoke();
        }
    }

    [Fact]
    public void Receivers_of_effect_events_may_leave_and_fail_while_others_listen()
    {
        var sender = mode.mEffEventBroadCast!;
        Ear last = new(),
            gone = new(),
            broken = new(static () => throw new InvalidOperationException("broken ear"));
        Ear first = new(() => sender.UnRegRecver(gone));
        // One ear is registered twice but must hear each event once. The first ear removes another
        // during the broadcast, and that one must miss even the event in progress.
        foreach (var ear in (Ear[])[first, broken, gone, last, last])
            sender.RegRecver(ear);
        sender.TriggerEffEventBroadCast("Fall", default, default, null);
        sender.TriggerEffEventBroadCast("Fall", default, default, null);
        Assert.Equal(2, first.Heard);
        Assert.Equal(2, broken.Heard);
        Assert.Equal(0, gone.Heard);
        Assert.Equal(2, last.Heard);
    }

    [Fact]
    public void A_script_hears_what_happens_in_its_box()
    {
        ScriptMgr.Instance.ScriptDoString(
            """
            Bell = { heard = 0 }
            function Bell.new() return { mt = Bell } end
            function Bell:OnTrigger(pos, dir, arg) Bell.heard = Bell.heard + pos.x + arg end
            """,
            out _
        );
        // The node stays inactive until class name and event list are set, so that switching it on
        // finds them.
        var node = new Node("bell")
        {
            Position = new(10, 0, 0),
            LocalScale = new(2),
            Active = false,
        };
        var bell = node.Add<EffectEventBroadcastReciever>();
        bell.sClassName = "Bell";
        bell.lstListen = ["Fall"];
        node.Active = true;
        var sender = mode.mEffEventBroadCast!;
        sender.TriggerEffEventBroadCast("Fall", new(13, 3, -3), default, 1); // on the very edge
        // At 3.1 m from the node the event goes unheard, though BBMin.X to BBMax.X spans 4 to 16.
        // The argument of 100 would make any unwanted call plain in the sum.
        sender.TriggerEffEventBroadCast("Fall", new(13.1f, 0, 0), default, 100);
        sender.TriggerEffEventBroadCast("Bounce", new(10, 0, 0), default, 100);
        Assert.Equal((4f, 16f), (bell.BBMin.X, bell.BBMax.X)); // 3 m to each side, scaled by 2
        node.Active = false;
        sender.TriggerEffEventBroadCast("Fall", new(10, 0, 0), default, 100);
        ScriptMgr.Instance.ScriptDoString("return Bell.heard", out object? heard);
        Assert.Equal(14d, Convert.ToDouble(heard)); // x = 13 and the argument 1
    }
}
