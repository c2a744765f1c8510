/*
 * Checks the queue of web requests: how equal requests are merged, failures repeated, listeners
 * told and answers released. FakeWeb keeps each request that was sent and answers either by hand
 * through Done or at once through Answer. Nothing reaches a listener before Frame has stepped the
 * engine and called DoUpdate, so the tests play at least one frame between an answer and the check
 * of what the Ear heard.
 */
using static Orvel.WWWNotifier;

namespace Orvel.Tests;

public class WWWNotifierTests : CleanState
{
    sealed class Ear : Listener
    {
        public readonly List<string> Heard = [];
        /// <summary>
        /// Runs inside the notification, so a test can send a new request or throw at that moment.
        /// </summary>
        public Action<WWWRequest>? OnDone;

        public void OnWWWDone(WWWRequest req)
        {
            Heard.Add($"{req.sTag} {req.RecvText}");
            OnDone?.Invoke(req);
        }

        public void OnWWWError(WWWRequest req) => Heard.Add($"{req.sTag} failed: {req.Error}");
    }

    readonly FakeWeb web = new();
    readonly Ear ear = new();

    public WWWNotifierTests() => AddListener(ear);

    void Frame(float seconds = 0.02f)
    {
        engine.Step(seconds);
        DoUpdate();
    }

    [Fact]
    public void The_same_request_is_sent_once_while_it_is_open()
    {
        var first = AddRequest("u", "t", null);
        Assert.Same(first, AddRequest("u", "t", null));
        AddRequest("u", "other", new("TimeOut=7"));
        AddRequest("v", "t", new(""));
        // Without options the timeout is 0, while an empty option text gives 3.
        Assert.Equal([0, 7, 3], web.Requests.Select(r => r.TimeOut));
        Assert.Equal("wwwn:c=3;l=1", GetDebugInfo());

        WWWRequest? again = null;
        // The finished request no longer counts as open while its listeners run, so asking for the
        // same again sends a new one.
        ear.OnDone = _ => again ??= AddRequest("u", "t", null); // asks the same again while it hears the answer
        FakeWeb.Done(web.Requests[0], "hello");
        Frame();
        Frame();
        Assert.Equal(["t hello"], ear.Heard);
        // The text of an answer is released after the listeners have heard it; a listener has to
        // copy what it needs.
        Assert.Equal("", first.RecvText);
        Assert.NotSame(first, again);
        Assert.Equal(4, web.Requests.Count);
    }

    [Fact]
    public void A_failing_request_is_sent_again_a_second_apart_and_reported_once()
    {
        web.Answer = r => FakeWeb.Done(r, "", "gone");
        // RepeatOnError=2 means three sends in total. The given timeout applies to the first one
        // only, and the listener hears of the last failure alone.
        AddRequest("u", "t", new("RepeatOnError=2;TimeOut=5"));
        var sent = new List<int>();
        for (int i = 0; i < 30; i++)
        {
            Frame(0.1f);
            sent.Add(web.Requests.Count);
        }
        Assert.Equal([5, 0, 0], web.Requests.Select(r => r.TimeOut));
        // The index is a count of frames of 0.1 s, so about 10 frames lie between two sends.
        Assert.InRange(sent.IndexOf(2), 8, 11);
        Assert.InRange(sent.IndexOf(3) - sent.IndexOf(2), 9, 11);
        Assert.Equal(["t failed: gone"], ear.Heard);
        Assert.Equal(["WWWFail:gone"], log.Errors);
    }

    [Fact]
    public void An_answer_can_be_kept_until_it_is_disposed_and_an_open_request_dropped()
    {
        web.Answer = r => FakeWeb.Done(r, "kept");
        var kept = AddRequest("u", "t", new("ManualDispose=1"));
        Frame();
        Assert.Equal("kept", kept.RecvText);
        Assert.True(WWWNotifier.ManualDispose(kept));
        Assert.False(WWWNotifier.ManualDispose(kept));
        Assert.Equal("", kept.RecvText);
        var dropped = AddRequest("u", "t", null);
        // An open request is dropped although the result is false; true means that a kept answer
        // was released. The ear therefore hears only the first request.
        Assert.False(WWWNotifier.ManualDispose(dropped));
        Frame();
        Assert.Single(ear.Heard);
    }

    [Fact]
    public void A_listener_that_throws_does_not_keep_the_others_from_hearing()
    {
        // The constructor has already added this ear. It is removed and added again so that it
        // stands behind the one that throws.
        RemoveListener(ear);
        AddListener(new Ear { OnDone = _ => throw new InvalidOperationException("bad ear") });
        AddListener(ear);
        // The second call changes nothing: a listener that is already there hears an answer once.
        AddListener(ear);
        web.Answer = r => FakeWeb.Done(r, "x");
        AddRequest("u", "t", null);
        Frame();
        Assert.Equal(["t x"], ear.Heard);
        Assert.Contains("bad ear", Assert.Single(log.Errors));
    }

    [Fact]
    public void A_Lua_function_hears_an_answer_once_for_each_time_it_was_added()
    {
        var lua = ScriptMgr.Instance;
        lua.ScriptDoString(
            "heard = {}; function hear(r) heard[#heard + 1] = r.sTag .. r.RecvText end; return hear",
            out object? hear
        );
        AddLuaListener(hear, null);
        AddLuaListener(hear, null);
        AddLuaListener("no function", null);
        web.Answer = r => FakeWeb.Done(r, "!");
        AddRequest("u", "t", null);
        Frame();
        // One removal takes away both entries, so the second answer adds nothing to the two that
        // were heard.
        RemoveLuaListener(hear, null);
        AddRequest("u", "t", null);
        Frame();
        lua.ScriptDoString("return table.concat(heard, ' ')", out object? heard);
        Assert.Equal("t! t!", heard);
        Assert.Equal("wwwn:c=0;l=1", GetDebugInfo());
    }

    [Fact]
    public void Texts_are_posted_as_a_form_and_secrets_stay_out_of_the_log()
    {
        AddRequestPackJson("https://h/a?token=abc&x=1&user_id=5", "t", """{"a":"b 字~"}""", null);
        AddRequestPackJson("https://h/a", "t", "x", null);
        AddRequestPackJson("https://h/a", "t", "x", null);
        // Posts are not merged, even if address, tag and text are equal.
        Assert.Equal(3, lstReq.Count);
        // Spaces become %20 and not "+", the hex digits are in lower case, and "~" stays as it is.
        Assert.Equal("%7b%22a%22%3a%22b%20%e5%ad%97~%22%7d", web.Requests[0].Body);
        Assert.Equal("application/x-www-form-urlencoded", web.Requests[0].Type);
        Assert.EndsWith("https://h/a?token=***&x=1&user_id=***", log.Infos[0]);
        Assert.Equal("""{"token": ***,"name":"x"}""", LogMgr.HideSecrets("""{"token": "abc","name":"x"}"""));
    }

    [Fact]
    public void Waiting_for_answers_allocates_nothing()
    {
        for (int i = 0; i < 5; i++)
            AddRequest("u" + i, "t", new("TimeOut=9"));
        // The first frames may still allocate, so they are played before the measuring starts.
        // Their 1 s is far below the timeout of 9, so all five requests stay open.
        for (int i = 0; i < 50; i++)
            Frame();
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 50; i++)
            DoUpdate();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
