/*
 * Maps a dictionary-like type to the Dictionary that can stand in for it, then fills a new one
 * from a Lua table, entry by entry.
 */
using System.Collections;
using static Vorn.Lua.Native;

namespace Vorn.Lua;

/// <summary>Map types for which scripts may give a table. C# gets a copy.</summary>
static class MapKind
{
    /// <summary>The <see cref="Dictionary{TKey, TValue}"/> that fits this type, or null.</summary>
    public static Type? For(Type type)
    {
        if (type.GenericTypeArguments is not [var key, var value] || !typeof(IEnumerable).IsAssignableFrom(type))
            return null;

        var map = typeof(Dictionary<,>).MakeGenericType(key, value);
        // IReadOnlyDictionary passes; SortedDictionary gives null, since a Dictionary can't be
        // assigned to it.
        return type.IsAssignableFrom(map) ? map : null;
    }

    public static IDictionary Copy(LuaHost host, nint l, int at, Type type)
    {
        // The pushes below would shift a relative index: with three values on the stack, -1
        // becomes 3.
        if (at < 0)
            at += lua_gettop(l) + 1;

        var map = (IDictionary)Activator.CreateInstance(type)!;
        var keys = Values.Of(type.GenericTypeArguments[0]);
        var values = Values.Of(type.GenericTypeArguments[1]);
        lua_pushnil(l);
        while (lua_next(l, at) != 0)
        {
            try
            {
                // Keys that convert to the same C# key overwrite each other instead of throwing.
                map[keys.Read(host, l, -2)!] = values.Read(host, l, -1);
            }
            catch (ScriptFault fault)
            {
                throw new ScriptFault($"an entry of the table: {fault.Message}", at);
            }
            // Drops only the value; lua_next needs the key to find the next entry.
            Pop(l);
        }
        return map;
    }
}
