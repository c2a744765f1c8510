/*
 * Drives errors across nested calls between C# and Lua and checks that they arrive once, with
 * message and traces, and leave the engine usable. The tests use the static class Deep as their
 * bridge: Call enters Lua again from C#, Throw fails in C#, and Do runs whatever action a test has
 * put into Inside. By nesting these a script can build stacks such as C#, Lua, C#, Lua, C#. Many
 * tests end with a plain p:Add call, which would fail if an error had left the Lua stack in
 * disorder.
 */
namespace Vorn.Lua.Tests;

/// <summary>
/// The border between C# and Lua: a failure on one side arrives on the other as an error that can be caught there.
/// </summary>
public class BorderTests : LuaTest
{
    public BorderTests()
    {
        // Scripts can name Deep only after it has been registered, so this runs before any test
        // source.
        LuaTypes.Add(typeof(Deep), "Deep");
        Deep.Host = Host;
    }

    public static class Deep
    {
        public static LuaHost Host = null!;
        public static Action? Inside;

        public static object? Call(LuaFunction f)
        {
            // Every call from Lua passes in a new reference to the function. Disposing it here, on
            // failure too, gives it back at once instead of waiting for the garbage collector.
            using (f)
                return f.Begin().RunForResult();
        }

        public static void Do() => Inside!();

        public static void Throw() => throw new InvalidOperationException("boom");
    }

    [Fact]
    public void An_exception_three_calls_deep_arrives_once_on_each_side_with_both_traces()
    {
        // The functions stand on separate lines so that the trace can tell them apart: inner is
        // test:1 and outer is test:2.
        Run(
            """
            function inner() Deep.Throw() end
            function outer() local r = Deep.Call(inner) return r end
            """
        );
        var error = Assert.Throws<LuaError>(() => ((LuaFunction)Host.At("outer")!).Call());

        // Each Lua level puts its position and the C# member it called in front of the message, so
        // it reads from the outermost call to the cause. The InnerException chain has the same
        // order: LuaError, LuaError, then the exception that was thrown.
        Assert.Equal("test:2: Deep.Call: test:1: Deep.Throw: boom", error.Message);
        Assert.Contains("test:2: in function", error.Trace);
        var middle = Assert.IsType<LuaError>(error.InnerException);
        Assert.Contains("test:1: in function", middle.Trace);
        Assert.IsType<InvalidOperationException>(middle.InnerException);
        Assert.Contains("Deep.Throw()", error.ToString());
        Assert.Single(Errors); // the C# trace, where the failure began
        Assert.Contains("Deep.Throw", Errors[0]);

        // The same failure caught by a script gives the same kind of text. The first test:1 is now
        // the line of the pcall chunk and the second is inner's.
        Assert.Equal(
            "test:1: Deep.Call: test:1: Deep.Throw: boom",
            Run("return select(2, pcall(function() Deep.Call(inner) end))")
        );
        Assert.Equal(3L, Run("return Deep.Call(function() return p:Add(1, 2) end)"));
    }

    [Fact]
    public void A_hundred_thousand_failing_calls_under_a_busy_collector_neither_hang_nor_leak()
    {
        bool stop = false;
        // Forces collections while Lua is running, so that finalizers of dropped references run on
        // their own thread in the midst of calls.
        var collector = new Thread(() =>
        {
            while (!Volatile.Read(ref stop))
            {
                _ = new byte[10_000];
                GC.Collect(0);
                Thread.Sleep(1);
            }
        });
        collector.Start();
        // One turn of the loop fails twice, once in C# because a table isn't a number and once in
        // Lua below a C# call, so n turns return 2n.
        var fail = (LuaFunction)
            Run(
                """
                return function(n)
                  local failed = 0
                  for i = 1, n do
                    if not pcall(p.Add, p, {}) then failed = failed + 1 end           -- C# refuses
                    if not pcall(Deep.Call, error) then failed = failed + 1 end       -- Lua fails below C#
                  end
                  return failed
                end
                """
            )!;
        // A first run fills what is created once and kept, so the numbers taken below don't count
        // it as a leak.
        fail.Call(100L);
        Host.Collect();
        long lua = Host.Bytes,
            objects = Host.HeldObjects,
            managed = GC.GetTotalMemory(true);
        // 100 rounds of 500 turns with two failures each make the hundred thousand.
        for (int i = 0; i < 100; i++)
        {
            Assert.Equal(1000L, fail.Call(500L)[0]);
            Host.Tick();
        }
        stop = true;
        collector.Join();
        // Finalizers have to finish before Lua collects, since they are what gives up the last
        // references from C#. The byte counts have some slack, while the number of held objects
        // must match exactly.
        GC.Collect();
        GC.WaitForPendingFinalizers();
        Host.Collect();
        Assert.InRange(Host.Bytes, 0, lua + 20_000);
        Assert.Equal(objects, Host.HeldObjects);
        Assert.InRange(GC.GetTotalMemory(true), 0, managed + 2_000_000);
    }

    /// <summary>
    /// Two rows overflow in different ways: going through Deep.Call nests C calls, while 1 +
    /// again() isn't a tail call and so fills Lua's own stack. A __tostring that fails while the
    /// message is being made has to end as an error as well.
    /// </summary>
    [Theory]
    [InlineData("error()", "nil")]
    [InlineData("error({})", "table: ")]
    [InlineData("error(setmetatable({}, {__tostring = function() error('again') end}))", "again")]
    [InlineData("local x = nil + 1", "test:1: attempt to perform arithmetic on a nil value")]
    [InlineData("return return", "test:1: ")]
    [InlineData("coroutine.wrap(function() p:Throws() end)()", "test:1: Probe.Throws: boom")]
    [InlineData(
        "coroutine.wrap(function() Deep.Call(coroutine.yield) end)()",
        "attempt to yield across a C-call boundary"
    )]
    [InlineData("local function again() return Deep.Call(again) end again()", "C stack overflow")]
    [InlineData("local function again() return 1 + again() end again()", "stack overflow")]
    [InlineData("table.sort({3, 2, 1}, function(a, b) return p:Throws() end)", "Probe.Throws: boom")]
    [InlineData("string.gsub('abc', '.', function() p.lst:RemoveAt(4) end)", "List<Probe>.RemoveAt: ")]
    public void Every_failure_of_a_script_is_one_error_and_the_next_call_works(string source, string text)
    {
        var error = Assert.Throws<LuaError>(() => Run(source));
        Assert.Contains(text, error.Message);
        Assert.Equal(5L, Run("return p:Add(2, 3)"));
    }

    [Fact]
    public void Metamethods_that_fail_below_a_read_or_write_are_errors_too()
    {
        // The table is also stored as a global, since Host.At("bad.x") looks it up by its path.
        var bad = (LuaTable)
            Run(
                """
                local function fail() error('meta') end
                bad = setmetatable({}, {__index = fail, __newindex = fail, __len = fail, __tostring = fail}) return bad
                """
            )!;
        // None of these looks like a call in C#, but each one runs a metamethod that fails.
        Action[] uses =
        [
            () => bad.Get("x"),
            () => bad.Get(1),
            () => bad.Set("x", 1),
            () => _ = bad.Length,
            () => _ = bad.ToString(),
            () => Host.At("bad.x"),
        ];
        foreach (var use in uses)
            Assert.Contains("meta", Assert.Throws<LuaError>(use).Message);
        Assert.Equal(5L, Run("return p:Add(2, 3)"));
    }

    [Fact]
    public void A_call_from_a_coroutine_goes_on_in_it()
    {
        // coroutine.running() gives false as its second value outside the main thread, so the
        // inner function runs in the coroutine that called Deep.Call. The yield comes after that
        // call has returned; inside it, it would be an error.
        Assert.Equal(
            "ab",
            Run(
                """
                local co = coroutine.wrap(function()
                  local t = Deep.Call(function() return select(2, coroutine.running()) end)
                  assert(t == false)
                  coroutine.yield('a')
                  return Deep.Call(function() return 'b' end)
                end)
                return co() .. co()
                """
            )
        );
    }

    [Fact]
    public void A_script_may_close_its_own_environment()
    {
        // The host is disposed while its own script is still on the stack. That Run must come back
        // without an exception; only the next one throws, while ToString and Tick still have to
        // work.
        Deep.Inside = Host.Dispose;
        Run("Deep.Do() closed = true");
        Assert.Throws<ObjectDisposedException>(() => Run("return 1"));
        Assert.Equal("", Host.Globals.ToString());
        Host.Tick();
    }

    [Fact]
    public void Failing_finalizers_and_warnings_reach_the_log()
    {
        var texts = new List<string>();
        // Both outputs go to one list, so their order can be checked too: print joins with tabs,
        // warn joins its pieces directly, and the finalizer's error comes only with the
        // collection.
        Host.Print = texts.Add;
        Host.PrintError = texts.Add;
        Run("print('a', 1, nil) warn('care', 'ful') setmetatable({}, {__gc = function() p:Throws() end})");
        Host.Collect();
        Assert.Equal(["a\t1\tnil", "careful"], texts[..2]);
        Assert.Contains("Probe.Throws: boom", texts[2]);
    }
}
