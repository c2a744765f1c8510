/*
 * Runs scripts that would never end or would use up the memory and checks that the host stops them
 * with a LuaError. Each test then runs an ordinary script, since a stopped call must not spoil the
 * next one.
 */
namespace Vorn.Lua.Tests;

public class LimitTests : LuaTest
{
    /// <summary>
    /// The rows with pcall and coroutines try to catch the stop and go on looping; it has to get
    /// through them. The last row loops in a callback that C# calls.
    /// </summary>
    [Theory]
    [InlineData("while true do end")]
    [InlineData("while true do pcall(function() while true do end end) end")]
    [InlineData("while true do coroutine.resume(coroutine.create(function() while true do end end)) end")]
    [InlineData("p.onHit = function() while true do end end p:Fire(1, '')")]
    public void A_call_that_never_returns_is_stopped(string source)
    {
        Host.TimeLimit = TimeSpan.FromMilliseconds(50);
        Assert.Contains("the script runs too long", Assert.Throws<LuaError>(() => Run(source)).Message);
        Host.TimeLimit = TimeSpan.FromSeconds(10);
        Assert.Equal(100_000L, Run("local n = 0 for _ = 1, 100000 do n = n + 1 end return n"));
    }

    [Theory]
    [InlineData("local s = ('x'):rep(1e10)")]
    [InlineData("local s = 'x' for _ = 1, 31 do s = s .. s end")]
    [InlineData("local s, t = ('x'):rep(1e6), {} for i = 1, 1000 do t[i] = s .. i end")]
    public void A_call_that_fills_the_memory_is_stopped(string source)
    {
        Assert.Contains("too much memory", Assert.Throws<LuaError>(() => Run(source)).Message);
        Host.Collect();
        // The bound is 10 * 1024 * 1024 bytes: what the stopped script had built must be
        // collectable.
        Assert.InRange(Host.Bytes, 0, 10 << 20);
        Assert.Equal("a-a", Run("return ('a'):rep(2, '-')"));
    }
}
