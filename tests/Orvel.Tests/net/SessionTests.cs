/*
 * Checks how the client pairs answers with its open requests, and how listeners are called when an
 * answer comes. Open puts requests straight into the session manager, and Answer gives it a reply
 * that Received has built as a parsed pack, so no network takes part. Pairing goes by the number
 * of the event, in the order of sending. The last test uses the static SetEventNotifier, whose
 * listeners would outlast it, and so removes them at the end.
 */
namespace Orvel.Tests;

public class SessionTests : CleanState
{
    readonly NetworkPackSessionMgr sessions = new();

    void Open(params int[] events)
    {
        // ArgA is the number of requests open at that moment, which tells two of the same kind
        // apart: Open(1, 2, 2, 3) gives them 0, 1, 2 and 3.
        foreach (int idx in events)
            sessions.OnSendSetEvent(
                new()
                {
                    Event = new() { Idx = idx, ArgA = sessions.Count },
                }
            );
    }

    /// <summary>
    /// Without a number the reply carries no event at all, which is how a refusal looks in these
    /// tests.
    /// </summary>
    void Answer(int? idx, int code = 0) =>
        sessions.OnRecvPack(
            Received(
                "msg.SetEvent.Res",
                new SetEventRes { Code = code, Event = idx is { } i ? new() { Idx = i } : null }
            )
        );

    static Pack Received(string name, Google.Protobuf.IMessage message)
    {
        // The pack begins with four bytes for the length of the name, followed by the name. Only
        // the first of the four is written, so a name must stay below 256 letters.
        var pack = new Pack(4 + name.Length) { pack_parsed = message, curRecSize = 4 + name.Length };
        pack.buffer[0] = (byte)name.Length;
        System.Text.Encoding.ASCII.GetBytes(name, pack.buffer.AsSpan(4));
        Assert.True(pack.Parse(null));
        pack.contentbuf = Google.Protobuf.MessageExtensions.ToByteArray(message);
        return pack;
    }

    [Fact]
    public void An_answer_closes_the_oldest_request_of_its_kind_and_drops_those_before_it()
    {
        Open(1, 2, 2, 3);
        // No request has the number 9, so nothing is closed.
        Answer(9);
        Assert.Equal(4, sessions.Count);
        Answer(2);
        // The answer closes the first request with number 2 and drops number 1, sent before it.
        // The second request with number 2 and number 3 remain.
        Assert.Equal([2, 3], Enumerable.Range(0, sessions.Count).Select(i => sessions.At(i).packsend.Event.Idx));
        // ArgA 1 belongs to the closed request, as the open one of this kind has 2. The dropped
        // number 1 is found nowhere.
        Assert.Equal(1, sessions.FindSessionByEvt(2, 1, -1)!.packsend.Event.ArgA); // from the history
        Assert.Null(sessions.FindSessionByEvt(1, -1, -1));
    }

    [Fact]
    public void A_script_hears_of_an_answered_request_while_it_is_still_listed()
    {
        // The script reaches the sessions through the game context, so they have to be there
        // before it adds its listener.
        GameContext.mNetPackSessionMgr = sessions;
        UiStage.Lua(
            """
            local sessions = ScriptInterface.GameModule.NetworkPackSessionMgr
            sessions:AddLuaListener(function(session)
              heard = session.packsend.event.idx .. ' ' .. sessions.Count
            end, nil)
            """
        );
        Open(5);
        Answer(5);
        // The count was 1 during the call and is 0 afterwards: the request leaves the list only
        // once its listeners have been called.
        Assert.Equal(("5 1", 0), (UiStage.Lua("return heard"), sessions.Count));
    }

    [Fact]
    public void The_wait_for_an_answer_ends_with_that_answer()
    {
        GameContext.mNetPackSessionMgr = sessions;
        var messages = new MsgHandler();
        // Made only for its effect on messages, to which it ties the client's handling of replies.
        _ = new ClientMsgHandler(messages);
        UIWaitBlock.goUI = new Node("Wait");
        var block = UIWaitBlock.goUI.Add<UIWaitBlock>();
        bool WaitsAfter(params int[] answers)
        {
            foreach (int idx in answers)
                messages.HandleMsg(Received("msg.SetEvent.Res", new SetEventRes { Event = new() { Idx = idx } }));
            return block.arMsg[0].fTimeRemain > 0;
        }

        // The wait belongs to the request sent last, so the answer to EVENT_VARIABLE_SET does not
        // end it and the one to EVENT_ITEM_BUY does.
        Open(EVENT_VARIABLE_SET, EVENT_ITEM_BUY);
        UIWaitBlock.AwaitAnswer("");
        Assert.True(WaitsAfter(EVENT_CHAT, EVENT_VARIABLE_SET)); // a stranger's line, and another answer
        Assert.False(WaitsAfter(EVENT_ITEM_BUY));
        UIWaitBlock.AwaitAnswer("");
        Assert.True(WaitsAfter(EVENT_CHAT)); // also when no request is open
    }

    [Fact]
    public void A_refusal_without_event_closes_only_the_oldest()
    {
        Open(1, 2);
        Answer(null, 1001);
        Assert.Equal(2, sessions.At(0).packsend.Event.Idx);
    }

    [Fact]
    public void Packs_that_arrive_during_a_request_are_kept_up_to_a_limit()
    {
        Open(1);
        for (int i = 0; i < 60; i++)
            sessions.OnRecvPack(Received("msg.GetAny.Res", new GetAnyRes { Evt = i }));
        // Of 60 packs 50 remain, and the last is number 59: at the limit an earlier pack gives way
        // to the new one.
        Assert.Equal(50, sessions.At(0).lstPackExtra.Count);
        Assert.Equal(59, ((GetAnyRes)sessions.At(0).lstPackExtra[^1].pack_parsed!).Evt);
    }

    sealed class Hearer(Action<SetEventRes> hear) : SetEventNotifier.Listener
    {
        public void OnSetEvent(SetEventRes res) => hear(res);
    }

    [Fact]
    public void Listeners_may_come_go_and_fail_while_they_are_notified()
    {
        var heard = new List<string>();
        Hearer late = new(_ => heard.Add("late")),
            leaving = new(_ => heard.Add("leaving"));
        // Declared before it is made, because its own function removes and adds it.
        Hearer first = null!;
        first = new Hearer(_ =>
        {
            heard.Add("first");
            SetEventNotifier.RemoveListener(leaving);
            SetEventNotifier.AddListener(late);
            SetEventNotifier.RemoveListener(first);
            SetEventNotifier.AddListener(first); // listens again, but is not called a second time for this answer
            throw new InvalidOperationException("a fault in a listener");
        });
        SetEventNotifier.AddListener(first);
        // Added twice, yet it is heard once.
        SetEventNotifier.AddListener(first);
        SetEventNotifier.AddListener(leaving);
        SetEventNotifier.NotifySetEvent(new());
        // "leaving" is removed before its turn and is not called, while "late" is added during the
        // round and still is. The exception is logged and does not stop the round.
        Assert.Equal(["first", "late"], heard);
        Assert.Contains(log.Errors, line => line.Contains("a fault in a listener"));
        SetEventNotifier.RemoveListener(first);
        SetEventNotifier.RemoveListener(late);
    }
}
