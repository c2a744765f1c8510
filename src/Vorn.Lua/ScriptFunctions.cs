using System.Collections;
using static Vorn.Lua.Native;

namespace Vorn.Lua;

/// <summary>The functions that Guard.lua is built on.</summary>
static unsafe class ScriptFunctions
{
    // What `find` says about a member that is no method; Guard.lua has the same numbers.
    const int Value = -2;
    const int Constant = -3;

    /// <summary>What a member is wanted for; Guard.lua has the same numbers.</summary>
    enum Way
    {
        Read,
        Write,
        StaticRead,
        StaticWrite,
    }

    public static readonly Dictionary<string, BoundCall> All = new()
    {
        ["find"] = new("find", BoundCall.Several, false, Find),
        ["walk"] = new("each", BoundCall.Several, false, Walk),
        ["text"] = new("tostring", 1, false, Text),
        ["alive"] = new("IsAlive", 1, false, IsAlive),
        ["destroy"] = new("Destroy", 1, false, Destroy),
        ["print"] = new("print", 1, false, Print),
        ["overdue"] = new("overdue", 0, false, IsOverdue),
    };

    /// <summary>
    /// Arguments: class, name, <see cref="Way"/>. Results: the bound member and how to call it, or a constant's value
    /// and <see cref="Constant"/>. Nothing if there is no such member.
    /// </summary>
    static int Find(LuaHost host, nint l)
    {
        var type = ScriptClass.At((int)lua_tointegerx(l, 1, null));
        string name = Values.Read<string>(host, l, 2);
        var way = (Way)lua_tointegerx(l, 3, null);
        bool isStatic = way is Way.StaticRead or Way.StaticWrite;
        bool write = way is Way.Write or Way.StaticWrite;
        var member = type.Find(name, isStatic);
        if (member == null)
            return 0;

        if (member.IsConstant)
        {
            if (write)
                return 0;

            member.PushConstant(host, l);
            lua_pushinteger(l, Constant);
            return 2;
        }
        var call = write ? member.Writer : member.Reader ?? member.Method;
        if (call == null)
            return 0;

        LuaHost.PushFunction(l, call);
        lua_pushinteger(l, call == member.Method ? call.Arguments : Value);
        return 2;
    }

    /// <summary>
    /// Returns what `each` goes over: a copy of the entries, as the loop may change the collection. For a map, returns
    /// copies of its values and its keys.
    /// </summary>
    static int Walk(LuaHost host, nint l)
    {
        switch (Values.Read<object>(host, l, 1))
        {
            case IDictionary map:
                object?[] values = new object?[map.Count];
                object?[] keys = new object?[map.Count];
                map.Values.CopyTo(values, 0);
                map.Keys.CopyTo(keys, 0);
                Values.Push(host, l, values);
                Values.Push(host, l, keys);
                return 2;
            case IEnumerable entries and not string:
                Values.Push(host, l, entries.Cast<object?>().ToArray());
                return 1;
            default:
                throw new ScriptFault("a C# collection expected, got " + Values.Describe(host, l, 1));
        }
    }

    static int Text(LuaHost host, nint l)
    {
        Values.Push(host, l, host.ObjectAt(l, 1)?.ToString());
        return 1;
    }

    static int IsAlive(LuaHost host, nint l)
    {
        object value = Values.Read<object>(host, l, 1);
        Values.Push(host, l, value is EngineObject o ? o.IsAlive() : value != null);
        return 1;
    }

    static int Destroy(LuaHost host, nint l)
    {
        Engine.Destroy(Values.Read<EngineObject>(host, l, 1));
        return 0;
    }

    static int IsOverdue(LuaHost host, nint l)
    {
        Values.Push(host, l, host.IsOverdue());
        return 1;
    }

    static int Print(LuaHost host, nint l)
    {
        host.Print?.Invoke(Values.Read<string>(host, l, 1));
        return 0;
    }
}
