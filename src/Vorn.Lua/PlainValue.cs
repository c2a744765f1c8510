using System.Runtime.CompilerServices;
using static Vorn.Lua.Native;

namespace Vorn.Lua;

/// <summary>
/// A kind of plain value: vector, quaternion, colour or rectangle. In C# it is a struct of floats, in Lua a table of
/// numbers with arithmetic.
/// </summary>
sealed class PlainValue(int number, Type type, params string[] fields)
{
    public static readonly PlainValue[] All =
    [
        new(0, typeof(Vector2), "x", "y"),
        new(1, typeof(Vector3), "x", "y", "z"),
        new(2, typeof(Vector4), "x", "y", "z", "w"),
        new(3, typeof(Quaternion), "x", "y", "z", "w"),
        new(4, typeof(Color), "r", "g", "b", "a"),
        new(5, typeof(Rect), "x", "y", "width", "height"),
    ];

    /// <summary>The index in All.</summary>
    public readonly int Number = number;
    public readonly Type Type = type;
    public readonly string[] Fields = fields;

    public static PlainValue? For(Type type) => Array.Find(All, kind => kind.Type == type);

    /// <summary>
    /// The kind of plain value at this index of the Lua stack, by its metatable; null for any other value.
    /// </summary>
    public static PlainValue? At(LuaHost host, nint l, int i)
    {
        if (lua_getmetatable(l, i) == 0)
            return null;

        PlainValue? found = null;
        foreach (var kind in All)
        {
            lua_rawgeti(l, Registry, host.PlainKeys[kind.Number][^1]);
            if (lua_rawequal(l, -1, -2) != 0)
                found = kind;
            Pop(l);
        }
        Pop(l);
        return found;
    }

    /// <summary>False for a table from which a script has taken one of the numbers.</summary>
    public bool HasAllFields(LuaHost host, nint l, int at)
    {
        bool all = true;
        lua_pushvalue(l, at);
        for (int i = 0; i < Fields.Length; i++)
        {
            lua_rawgeti(l, Registry, host.PlainKeys[Number][i]);
            all &= lua_rawget(l, -2) == LuaKind.Number;
            Pop(l);
        }
        Pop(l);
        return all;
    }

    public void Push(LuaHost host, nint l, ref float first)
    {
        int[] keys = host.PlainKeys[Number];
        lua_createtable(l, 0, Fields.Length);
        for (int i = 0; i < Fields.Length; i++)
        {
            lua_rawgeti(l, Registry, keys[i]);
            lua_pushnumber(l, Unsafe.Add(ref first, i));
            lua_rawset(l, -3);
        }
        lua_rawgeti(l, Registry, keys[^1]);
        _ = lua_setmetatable(l, -2);
    }

    public unsafe void Read(LuaHost host, nint l, int at, ref float first)
    {
        if (lua_type(l, at) != LuaKind.Table)
            throw Values.Unfit(host, l, at, Type.Name);

        int[] keys = host.PlainKeys[Number];
        lua_pushvalue(l, at); // the fields are pushed above this copy
        for (int i = 0; i < Fields.Length; i++)
        {
            lua_rawgeti(l, Registry, keys[i]);
            if (lua_rawget(l, -2 - i) == LuaKind.Number)
                Unsafe.Add(ref first, i) = (float)lua_tonumberx(l, -1, null);
            else if (Fields[i] == "a")
                Unsafe.Add(ref first, i) = 1; // a colour is opaque unless it says otherwise
            else
                throw new ScriptFault($"{Type.Name} expected, but the table has no number '{Fields[i]}'", at);
        }
        Pop(l, Fields.Length + 1);
    }
}

static class PlainValue<T>
{
    public static readonly PlainValue? Kind = PlainValue.For(typeof(T));
}
