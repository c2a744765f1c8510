using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using static Vorn.Lua.Native;

namespace Vorn.Lua;

// Calls over the border, in both directions.
public sealed unsafe partial class LuaHost
{
    /// <summary>
    /// The last failure of a bound function. It becomes the inner exception when the error comes back to C#.
    /// </summary>
    (string Text, Exception Cause)? failure;

    // ---- C# to Lua: the error handler, the function and its arguments go on the stack, then Invoke runs them
    // protected.

    /// <summary>Begins a protected call, and returns the height of the stack before it.</summary>
    internal int Enter()
    {
        CheckOpen();
        int bottom = lua_gettop(State);
        if (lua_checkstack(State, 2 * SpareRoom) == 0)
            throw new LuaError("stack overflow");

        lua_rawgeti(State, Registry, helpers[(int)Helper.Fault]);
        return bottom;
    }

    int Enter(Helper helper)
    {
        int bottom = Enter();
        lua_rawgeti(State, Registry, helpers[(int)helper]);
        return bottom;
    }

    internal void Invoke(nint l, int bottom, int args, int results)
    {
        depth++;
        int status = lua_pcallk(l, args, results, bottom + 1, 0, 0);
        depth--;
        if (depth == 0)
            firstCheck = 0;
        if (status != 0)
            throw Raised(l, bottom);

        if (closeLater && depth == 0)
            Dispose();
    }

    /// <summary>
    /// Takes the error of a failed call off the stack. Guard.lua has put a zero between text and trace.
    /// </summary>
    LuaError Raised(nint l, int bottom)
    {
        string text = lua_type(l, -1) == LuaKind.String ? ReadText(l, -1) : "error in the error handler";
        lua_settop(l, bottom);
        int cut = text.IndexOf('\0');
        string trace = cut < 0 ? "" : text[(cut + 1)..];
        if (cut >= 0)
            text = text[..cut];
        Exception? cause = failure is { } f && text.EndsWith(f.Text, StringComparison.Ordinal) ? f.Cause : null;
        failure = null;
        if (closeLater && depth == 0)
            Dispose();
        return new LuaError(text, trace, cause);
    }

    /// <summary>Drops what a call has left on the stack, unless the call has closed the environment.</summary>
    internal void Leave(int bottom)
    {
        if (!Closed)
            lua_settop(State, bottom);
    }

    /// <summary>
    /// Returns the topmost value, and drops what the call has left on the stack. Null if the call has closed the
    /// environment.
    /// </summary>
    internal object? Take(int bottom)
    {
        if (Closed)
            return null;

        object? value = Values.Untyped(this, State, -1);
        lua_settop(State, bottom);
        return value;
    }

    internal object?[] TakeAll(int bottom)
    {
        if (Closed)
            return [];

        int first = bottom + 2; // above the error handler
        int count = lua_gettop(State) - first + 1;
        if (count == 0)
        {
            lua_settop(State, bottom);
            return [];
        }
        if (count > SpareRoom)
            MakeRoom(State, 8, bottom); // a long row of results may fill the stack to its end
        object?[] all = new object?[count];
        for (int i = 0; i < count; i++)
            all[i] = Values.Untyped(this, State, first + i);
        lua_settop(State, bottom);
        return all;
    }

    // ---- Operations that may run a metamethod, and so may fail

    internal object? ReadProtected<K>(LuaTable table, K key)
    {
        int bottom = Enter(Helper.Get);
        table.Push(State);
        Values.Push(this, State, key);
        Invoke(State, bottom, 2, 1);
        return Take(bottom);
    }

    internal void WriteProtected<K>(LuaTable table, K key, object? value)
    {
        int bottom = Enter(Helper.Set);
        table.Push(State);
        Values.Push(this, State, key);
        Values.Push(this, State, value);
        Invoke(State, bottom, 3, 0);
        Leave(bottom);
    }

    internal long Length(LuaTable table) => Convert.ToInt64(Ask(Helper.Length, table));

    internal string TextOf(LuaRef value) => Ask(Helper.Text, value) as string ?? "";

    object? Ask(Helper helper, LuaRef value)
    {
        int bottom = Enter(helper);
        value.Push(State);
        Invoke(State, bottom, 1, 1);
        return Take(bottom);
    }

    // ---- Lua to C#. No exception may leave CalledForOne or CalledForSeveral.

    internal static void PushFunction(nint l, BoundCall call)
    {
        lua_pushinteger(l, call.Id);
        lua_pushcclosure(l, call.Arguments == BoundCall.Several ? &CalledForSeveral : &CalledForOne, 1);
    }

    /// <summary>Returns to Lua the result, or nil and the text of the failure.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int CalledForOne(nint l)
    {
        var host = Of(l);
        nint before = host.State;
        var call = BoundCall.At((int)lua_tointegerx(l, Upvalue(1), null));
        host.State = l; // may be a coroutine
        try
        {
            return call.Run(host, l);
        }
        catch (Exception e)
        {
            string text = host.Explain(call, e);
            lua_settop(l, 0);
            lua_pushnil(l);
            PushText(l, text);
            return 2;
        }
        finally
        {
            host.State = before;
        }
    }

    /// <summary>Returns to Lua nil and the results, or the text of the failure.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int CalledForSeveral(nint l)
    {
        var host = Of(l);
        nint before = host.State;
        var call = BoundCall.At((int)lua_tointegerx(l, Upvalue(1), null));
        host.State = l;
        try
        {
            int results = call.Run(host, l);
            lua_pushnil(l);
            lua_rotate(l, -results - 1, 1);
            return results + 1;
        }
        catch (Exception e)
        {
            string text = host.Explain(call, e);
            lua_settop(l, 0);
            PushText(l, text);
            return 1;
        }
        finally
        {
            host.State = before;
        }
    }

    /// <summary>The text of the Lua error for an exception in a bound call. It never throws.</summary>
    string Explain(BoundCall call, Exception e)
    {
        try
        {
            int uncounted = call.OnObject ? 1 : 0; // scripts don't count the object before the ':'
            string text = e is ScriptFault { Argument: > 0 } fault
                ? $"{call.Name}: argument {fault.Argument - uncounted}: {fault.Message}"
                : $"{call.Name}: {e.Message}";
            // Scripts may swallow the error, so the trace of a failure inside the game is logged here, where it began.
            if (e is not (LuaError or ScriptFault))
                Report.Failure(e, call.Name);
            failure = (text, e);
            return text;
        }
        catch (Exception) // a broken Message, or a log that fails: still nothing may cross the border
        {
            return call.Name + ": failed";
        }
    }

    /// <summary>
    /// Makes room on the Lua stack for this many more values. If it cannot grow any further, the call is given up: the
    /// stack goes back to <paramref name="bottom"/>, and an error is thrown.
    /// </summary>
    internal static void MakeRoom(nint l, int values, int bottom)
    {
        if (lua_checkstack(l, values) != 0)
            return;

        lua_settop(l, bottom);
        throw new LuaError("too many values for one call");
    }
}
