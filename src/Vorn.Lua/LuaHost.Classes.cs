using static Vorn.Lua.Native;

namespace Vorn.Lua;

// Classes as global tables, and the fields and arithmetic of plain values.
public sealed unsafe partial class LuaHost
{
    /// <summary>
    /// The registry references for each kind of plain value: first those of its field names, then that of its
    /// metatable.
    /// </summary>
    internal readonly int[][] PlainKeys = new int[PlainValue.All.Length][];

    void OpenPlainValues()
    {
        foreach (var kind in PlainValue.All)
        {
            int[] keys = new int[kind.Fields.Length + 1];
            PlainKeys[kind.Number] = keys;
            int bottom = Enter(Helper.Plain);
            PushText(main, kind.Type.Name);
            for (int i = 0; i < kind.Fields.Length; i++)
            {
                PushText(main, kind.Fields[i]);
                lua_pushvalue(main, -1);
                keys[i] = luaL_ref(main, Registry);
            }
            Invoke(main, bottom, keys.Length, 1);
            keys[^1] = luaL_ref(main, Registry);
            lua_settop(main, bottom);
        }
    }

    /// <summary>Makes the class's global table.</summary>
    internal void Define(Type type, string path)
    {
        int bottom = Enter(Helper.Define);
        lua_pushinteger(State, ScriptClass.Of(type).Id);
        PushText(State, path);
        Invoke(State, bottom, 2, 0);
        Leave(bottom);
    }

    /// <summary>Pushes a class as its global table, or as an object without members if scripts don't know it.</summary>
    internal void PushClass(nint l, Type type)
    {
        if (LuaTypes.NameOf(type) == null)
        {
            PushObject(l, type);
            return;
        }
        lua_rawgeti(l, Registry, helpers[(int)Helper.Tables]);
        lua_rawgeti(l, -1, ScriptClass.Of(type).Id);
        DropBelow(l);
    }

    /// <summary>The class whose global table is at this index of the Lua stack; null for any other table.</summary>
    internal Type? ClassAt(nint l, int i)
    {
        lua_pushvalue(l, i);
        lua_rawgeti(l, Registry, helpers[(int)Helper.Ids]);
        lua_rotate(l, -2, 1);
        var type = lua_rawget(l, -2) == LuaKind.Number ? ScriptClass.At((int)lua_tointegerx(l, -1, null)).Type : null;
        Pop(l, 2);
        return type;
    }

    static void PushText(nint l, string text) => Values.PushText(l, text);

    static string ReadText(nint l, int i) => Values.ReadText(l, i);
}
