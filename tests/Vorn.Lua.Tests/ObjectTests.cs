/*
 * Checks how long C# objects and Lua values keep each other alive, and what a script can see of an
 * object. Lua holds a C# object through a slot in the host, which is freed when Lua collects its
 * value; C# holds Lua values by references, which are given up in Tick after the .NET collector
 * has found them unused. The tests therefore call GC.Collect, WaitForPendingFinalizers, Tick and
 * Host.Collect in a fixed order. The last tests look at which members and globals exist for
 * scripts.
 */
using System.Runtime.CompilerServices;

namespace Vorn.Lua.Tests;

public class ObjectTests : LuaTest
{
    [Fact]
    public void An_object_is_one_value_as_long_as_Lua_holds_it()
    {
        P.next = new Probe(2);
        Assert.Equal(
            true,
            Run("seen = {[p.next] = 'yes'} return p:Self(p) == p and seen[p.next] == 'yes' and p.next ~= p")
        );
        // The table still has the object as its key, so a collection must not replace its Lua
        // value, or the lookup would miss.
        Host.Collect();
        Assert.Equal("yes", Run("return seen[p.next]"));
    }

    [Fact]
    public void What_Lua_dropped_is_released_and_its_slot_used_again()
    {
        var gone = Pass();
        Assert.Equal(true, Run("return kept.nID == 1"));
        Run("kept = nil");
        Host.Collect();
        GC.Collect();
        Assert.False(gone.IsAlive);
        int held = Host.HeldObjects;
        // Every turn replaces x and so drops the object before it. After the collection only the
        // last one, with nID 4999, is held, hence held + 1.
        for (int i = 0; i < 5000; i++)
        {
            Host.Globals.Set("x", new Probe(i));
            Host.Tick();
        }
        Host.Collect();
        Assert.Equal(held + 1, Host.HeldObjects);
        Assert.Equal(4999L, Run("return x.nID"));

        // Without inlining, the local probe is gone once this returns. Otherwise the test's own
        // stack frame might keep the object alive and IsAlive would stay true.
        [MethodImpl(MethodImplOptions.NoInlining)]
        WeakReference Pass()
        {
            var probe = new Probe(1);
            Host.Globals.Set("kept", probe);
            return new(probe);
        }
    }

    [Fact]
    public void References_that_C_sharp_dropped_are_released_in_the_next_tick()
    {
        // Weak keys don't keep the table and the function alive, so an entry lasts only as long as
        // something else holds it.
        Run("weak = setmetatable({}, {__mode = 'k'})");
        Take();
        GC.Collect();
        // The order matters: the finalizers report the dropped references, Tick releases them in
        // Lua, and only then can Lua's collection clear the weak entries.
        GC.WaitForPendingFinalizers();
        Host.Tick();
        Host.Collect();
        Assert.Null(Run("return next(weak)"));

        [MethodImpl(MethodImplOptions.NoInlining)]
        void Take()
        {
            P.any = Run("local t = {} weak[t] = 1 return t");
            P.onHit = null;
            Run("local f = function() end weak[f] = 1 p.onHit = f");
            // With a full collection behind them both values are still there, so it is the C#
            // references that hold them.
            Host.Collect();
            Assert.Equal(2L, Run("local n = 0 for _ in pairs(weak) do n = n + 1 end return n"));
            P.any = P.onHit = null;
        }
    }

    [Fact]
    public void A_finalizer_that_meets_a_released_object_gets_an_error_not_another_object()
    {
        // The table and its object become garbage together, and the finalizer then saves the
        // object in late after its slot has been given up.
        Run(
            """
            local t = setmetatable({o = Probe.new(5)}, {__gc = function(t) late = t.o end})
            t = nil
            """
        );
        Host.Collect();
        // New objects may take over the freed slot. The old value must then fail and not quietly
        // read one of them.
        Run("for i = 1, 50 do local x = Probe.new(i) end");
        Assert.Contains("got a released object", Assert.Throws<LuaError>(() => Run("return late.nID")).Message);
    }

    [Fact]
    public void A_destroyed_object_reads_as_missing_but_a_kept_one_can_still_be_handed_back()
    {
        using var engine = new Engine(new EngineOptions());
        var node = new Node("gone");
        Host.Globals.Set("node", node);
        P.any = node;
        Assert.Equal(true, Run("return IsAlive(node) and p.any == node and not IsAlive(nil)"));
        Engine.DestroyNow(node);
        // The Lua value itself isn't nil, so a script has to ask IsAlive. Reading p.any gives nil,
        // though, because a destroyed node counts as missing when it comes from C#.
        Assert.Equal(true, Run("return node ~= nil and not IsAlive(node) and p.any == nil"));
        P.any = null;
        // Passing the kept value back still gives C# the very same node, destroyed or not.
        Run("p.any = node");
        Assert.Same(node, P.any);
    }

    [Fact]
    public void Scripts_see_only_the_known_bases_of_an_unknown_class()
    {
        // ProbeUnknown is seen as a Probe: nID works and its own member Unseen reads as nil.
        // Stranger has no known base with a Value, so that is nil as well. An unknown member gives
        // nil and no error.
        P.next = new ProbeUnknown { nID = 3 };
        P.any = new Stranger();
        Assert.Equal(
            [3L, null, null, true],
            Host.Run("return p.next.nID, p.next.Unseen, p.any.Value, p:Self(p.next) == p.next", "test")
        );
        Assert.Equal([null, null, null], Host.Run("return p.secret, p.own, p.GetType", "test"));
    }

    [Fact]
    public void Scripts_reach_nothing_outside_of_the_game()
    {
        // The script gathers the names it can reach but shouldn't, so a failure lists them. For os
        // it accepts just the four functions that deal with time.
        Assert.Equal(
            "",
            Run(
                """
                local found = {}
                for _, name in ipairs{'io', 'package', 'require', 'dofile', 'loadfile', 'debug', 'Engine', 'Files', 'HttpCall', 'TcpLink', 'System'} do
                  if _G[name] ~= nil then found[#found + 1] = name end
                end
                for name in pairs(os) do if not ('time date clock difftime'):find(name) then found[#found + 1] = name end end
                if string.dump or getmetatable(p) or pcall(setmetatable, Probe, {}) then found[#found + 1] = 'metatable' end
                return table.concat(found, ' ')
                """
            )
        );
        // A compiled chunk begins with "\27Lua"; the reader for text must refuse it.
        Assert.Contains("attempt to load a binary chunk", (string)Run("return select(2, load('\\27Lua', 'x', 'b'))")!);
        // Text can still be loaded, with an environment of its own: x is 2 from the given table
        // and not a global.
        Assert.Equal(2L, Run("return load('return x', 'x', 't', {x = 2})()"));
        Assert.Equal(true, Run("return Node ~= nil and Clock.Now ~= nil and Button ~= nil and Settings ~= nil"));
    }
}
