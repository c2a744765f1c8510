using System.Collections;
using System.Collections.Concurrent;
using static Vorn.Lua.Native;

namespace Vorn.Lua;

/// <summary>
/// A list or array type of C#. For a parameter of such a type, scripts may pass a table, or a list of another element
/// type. The method gets a copy, and what it changes there goes back into the script's own list.
/// </summary>
abstract class ListKind
{
    static readonly ConcurrentDictionary<Type, ListKind?> byType = [];

    /// <summary>
    /// Null if the type is neither an array nor <see cref="List{T}"/> nor one of its interfaces.
    /// </summary>
    public static ListKind? For(Type type) => byType.GetOrAdd(type, Create);

    static ListKind? Create(Type type)
    {
        if (type == typeof(Array))
            return new ListKind<object?>(asArray: true);
        if (!typeof(IEnumerable).IsAssignableFrom(type))
            return null;

        var element = type.GetElementType() ?? type.GenericTypeArguments.FirstOrDefault() ?? typeof(object);
        if (!type.IsSZArray && !type.IsAssignableFrom(typeof(List<>).MakeGenericType(element)))
            return null;

        return (ListKind)Activator.CreateInstance(typeof(ListKind<>).MakeGenericType(element), [type.IsSZArray])!;
    }

    /// <summary>Whether a table or a list is at this index of the Lua stack. Vectors are no lists.</summary>
    public static bool IsAt(LuaHost host, nint l, int at) =>
        lua_type(l, at) switch
        {
            LuaKind.Table => PlainValue.At(host, l, at) == null,
            LuaKind.Userdata => host.ObjectAt(l, at) is IList,
            _ => false,
        };

    /// <summary>A new list or array with the entries of the table or list at this index of the Lua stack.</summary>
    public abstract IList Copy(LuaHost host, nint l, int at);

    /// <summary>
    /// Replaces the entries of the table or list at this index of the Lua stack by those of <paramref name="copy"/>.
    /// </summary>
    public abstract void CopyBack(LuaHost host, nint l, int at, IList copy);
}

sealed class ListKind<T>(bool asArray) : ListKind
{
    public override IList Copy(LuaHost host, nint l, int at)
    {
        if (at < 0)
            at += lua_gettop(l) + 1;
        if (lua_checkstack(l, SpareRoom) == 0)
            throw new ScriptFault("the list is nested too deeply", at);

        var list = lua_type(l, at) == LuaKind.Userdata ? (IList)host.ObjectAt(l, at)! : null;
        int count = list?.Count ?? (int)lua_rawlen(l, at);
        if (list == null && count == 0 && HasAnyKey(l, at))
            throw new ScriptFault($"a list of {ScriptClass.NameOf(typeof(T))} expected, got a table with names", at);

        var copy = new List<T>(count);
        for (int i = 0; i < count; i++)
        {
            if (list == null)
                lua_rawgeti(l, at, i + 1);
            else
                Values.Push(host, l, list[i]);
            try
            {
                copy.Add(Values.Read<T>(host, l, lua_gettop(l)));
            }
            catch (ScriptFault fault)
            {
                // Tables count from 1 and lists from 0: the message counts as the script does.
                throw new ScriptFault($"entry {(list == null ? i + 1 : i)}: {fault.Message}", at);
            }
            Pop(l);
        }
        return asArray ? copy.ToArray() : copy;
    }

    static bool HasAnyKey(nint l, int at)
    {
        lua_pushnil(l);
        if (lua_next(l, at) == 0)
            return false;

        Pop(l, 2);
        return true;
    }

    public override void CopyBack(LuaHost host, nint l, int at, IList copy)
    {
        if (lua_type(l, at) == LuaKind.Table)
            FillTable(host, l, at, copy);
        else
            FillList(host, l, (IList)host.ObjectAt(l, at)!, copy);
    }

    static void FillTable(LuaHost host, nint l, int at, IList copy)
    {
        int count = Math.Max(copy.Count, (int)lua_rawlen(l, at));
        for (int i = 0; i < count; i++)
        {
            Values.Push(host, l, i < copy.Count ? copy[i] : null);
            lua_rawseti(l, at, i + 1);
        }
    }

    static void FillList(LuaHost host, nint l, IList list, IList copy)
    {
        while (list.Count > copy.Count)
            list.RemoveAt(list.Count - 1);

        var type = list.GetType();
        var element = Values.Of(type.GetElementType() ?? type.GenericTypeArguments.FirstOrDefault() ?? typeof(object));
        for (int i = 0; i < copy.Count; i++)
        {
            Values.Push(host, l, copy[i]);
            object? entry = element.Read(host, l, -1);
            Pop(l);
            if (i < list.Count)
                list[i] = entry;
            else
                list.Add(entry);
        }
    }
}
