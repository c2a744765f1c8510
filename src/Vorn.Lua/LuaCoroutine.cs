namespace Vorn.Lua;

/// <summary>A coroutine, which C# can only hold and hand back.</summary>
public sealed class LuaCoroutine : LuaRef
{
    internal LuaCoroutine(LuaHost host, int reference)
        : base(host, reference) { }
}
