/*
 * Bind looks for a map interface first, then for a list interface, and returns a pair of nulls
 * when the type has neither. Both creates the matching Items class for the entry types and wraps
 * its Read and Write as bound calls. On the Lua stack these find the collection at 1, the index or
 * key at 2 and, for Write, the new value at 3. They return the number of results pushed, so a Read
 * that returns 0 gives the script nothing, which reads as nil.
 */
using static Vorn.Lua.Native;

namespace Vorn.Lua;

/// <summary>
/// Lets scripts read and write the entries of C# lists and maps: `list[i]`, counted from 0, and `map[key]`. A missing
/// entry reads as nil.
/// </summary>
static class CollectionItems
{
    public static (BoundCall? Read, BoundCall? Write) Bind(Type type, string name)
    {
        if (Interface(type, typeof(IDictionary<,>)) is { } map)
            return Both(typeof(MapItems<,>).MakeGenericType(map.GetGenericArguments()), name);
        if (Interface(type, typeof(IList<>)) is { } list)
            return Both(typeof(ListItems<>).MakeGenericType(list.GetGenericArguments()), name);
        return default;
    }

    static (BoundCall, BoundCall) Both(Type items, string name)
    {
        var of = (Items)Activator.CreateInstance(items)!;
        // The argument counts include the collection itself: 2 for a read, 3 for a write.
        return (new BoundCall(name + "[i]", 2, true, of.Read), new BoundCall(name + "[i]", 3, true, of.Write));
    }

    static Type? Interface(Type type, Type generic) =>
        type.GetInterfaces().FirstOrDefault(i => i.IsGenericType && i.GetGenericTypeDefinition() == generic);

    abstract class Items
    {
        public abstract int Read(LuaHost host, nint l);
        public abstract int Write(LuaHost host, nint l);
    }

    sealed class ListItems<T> : Items
    {
        public override int Read(LuaHost host, nint l)
        {
            var list = Values.Self<IList<T>>(host, l);
            // A key that is no number, such as a name, reads as nil instead of raising a fault.
            if (lua_type(l, 2) != LuaKind.Number)
                return 0;

            int i = Values.Read<int>(host, l, 2);
            // The cast turns a negative index into a huge number, -1 into 4294967295, so one
            // comparison refuses both ends.
            if ((uint)i >= (uint)list.Count)
                return 0;

            Values.Push(host, l, list[i]);
            return 1;
        }

        public override int Write(LuaHost host, nint l)
        {
            var list = Values.Self<IList<T>>(host, l);
            int i = Values.Read<int>(host, l, 2);
            // Unlike a read, a write outside the list fails, and it cannot append: a list of 3
            // takes only 0 to 2.
            if ((uint)i >= (uint)list.Count)
                throw new ScriptFault($"there is no entry {i} in a list of {list.Count}");

            list[i] = Values.Read<T>(host, l, 3);
            return 0;
        }
    }

    sealed class MapItems<K, V> : Items
        where K : notnull
    {
        public override int Read(LuaHost host, nint l)
        {
            var map = Values.Self<IDictionary<K, V>>(host, l);
            // Tested before the key is read, so that a key of the wrong type counts as missing.
            bool keyFits = Overloads.Fit(host, l, 2, typeof(K)) != Overloads.Unfit;
            if (!keyFits || !map.TryGetValue(Values.Read<K>(host, l, 2), out var value))
                return 0;

            Values.Push(host, l, value);
            return 1;
        }

        public override int Write(LuaHost host, nint l)
        {
            var map = Values.Self<IDictionary<K, V>>(host, l);
            var key = Values.Read<K>(host, l, 2);
            // Assigning nil removes the entry, as in a Lua table, so a script cannot store null
            // this way.
            if (lua_type(l, 3) == LuaKind.Nil)
                map.Remove(key);
            else
                map[key] = Values.Read<V>(host, l, 3);
            return 0;
        }
    }
}
