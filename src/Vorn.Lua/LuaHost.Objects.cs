using System.Collections.Concurrent;
using static Vorn.Lua.Native;

namespace Vorn.Lua;

// C# objects in Lua, and Lua values in C#. For Lua, a C# object is a userdata with the number of the slot that holds
// the object. A weak table has all userdata: from it, an object that Lua still holds gets the same userdata again, and
// a slot without userdata can be released.
public sealed unsafe partial class LuaHost
{
    struct Slot
    {
        public object? Value;

        /// <summary>Grows with each release, so that a userdata that outlived its slot is recognised.</summary>
        public int Serial;
    }

    /// <summary>
    /// What a userdata holds: its <see cref="Slot"/>, that slot's serial, and its <see cref="ScriptClass.Id"/>.
    /// </summary>
    struct Handle
    {
        public int Slot;
        public int Serial;
        public int Class;
    }

    Slot[] slots = new Slot[256];

    /// <summary>The first slot that has never been given out; slots count from 1.</summary>
    int used = 1;

    /// <summary>The slot that <see cref="Sweep"/> has looked at last.</summary>
    int swept;
    readonly Stack<int> free = [];
    readonly Dictionary<object, int> slotOf = new(ReferenceEqualityComparer.Instance);
    readonly Dictionary<ScriptClass, int> metatables = [];

    /// <summary>
    /// The references of collected <see cref="LuaRef"/>s. Finalizers add them on another thread, where they cannot be
    /// released.
    /// </summary>
    readonly ConcurrentQueue<int> dropped = [];

    /// <summary>The reference of the weak table from slots to their userdata.</summary>
    int userdata;

    /// <summary>
    /// The number of objects that Lua holds. One that it has dropped counts until <see cref="Sweep"/> finds it.
    /// </summary>
    internal int HeldObjects => slotOf.Count;

    void OpenObjects()
    {
        lua_createtable(main, 0, 0);
        lua_createtable(main, 0, 1);
        PushText(main, "__mode");
        PushText(main, "v");
        lua_rawset(main, -3);
        _ = lua_setmetatable(main, -2);
        userdata = luaL_ref(main, Registry);
    }

    void DropObjects()
    {
        slots = [];
        slotOf.Clear();
        callbacks.Clear();
    }

    internal void PushObject(nint l, object value)
    {
        lua_rawgeti(l, Registry, userdata);
        if (slotOf.TryGetValue(value, out int slot))
        {
            if (lua_rawgeti(l, -1, slot) == LuaKind.Userdata)
            {
                DropBelow(l);
                return;
            }
            Pop(l);
            Release(slot);
        }
        if (!free.TryPop(out slot))
        {
            if (used == slots.Length)
                Array.Resize(ref slots, used * 2);
            slot = used++;
        }
        slots[slot].Value = value;
        slotOf[value] = slot;
        var type = ScriptClass.Of(value.GetType());
        *(Handle*)lua_newuserdatauv(l, (nuint)sizeof(Handle), 0) = new Handle
        {
            Slot = slot,
            Serial = slots[slot].Serial,
            Class = type.Id,
        };
        PushMetatable(l, type);
        _ = lua_setmetatable(l, -2);
        lua_pushvalue(l, -1);
        lua_rawseti(l, -3, slot);
        DropBelow(l);
    }

    /// <summary>
    /// The object that a userdata stands for. All userdata are ours, since no library that makes others is open. Null
    /// when the object was released already, which only a finalizer of a script can encounter.
    /// </summary>
    internal object? ObjectAt(nint l, int i)
    {
        var handle = *(Handle*)lua_touserdata(l, i);
        ref var slot = ref slots[handle.Slot];
        return slot.Serial == handle.Serial ? slot.Value : null;
    }

    /// <summary>The number of a userdata's class.</summary>
    internal static int ClassOf(nint l, int i) => ((Handle*)lua_touserdata(l, i))->Class;

    void PushMetatable(nint l, ScriptClass type)
    {
        if (!metatables.TryGetValue(type, out int reference))
        {
            int bottom = Enter(Helper.Class);
            lua_pushinteger(l, type.Id);
            PushText(l, type.Name);
            PushOptional(l, type.ReadItem);
            PushOptional(l, type.WriteItem);
            PushOptional(l, type.Invoke);
            Invoke(l, bottom, 5, 1);
            reference = luaL_ref(l, Registry);
            metatables[type] = reference;
            lua_settop(l, bottom);
        }
        lua_rawgeti(l, Registry, reference);
    }

    static void PushOptional(nint l, BoundCall? call)
    {
        if (call == null)
            lua_pushnil(l);
        else
            PushFunction(l, call);
    }

    void Release(int slot)
    {
        ref var s = ref slots[slot];
        if (s.Value == null)
            return;

        if (slotOf.TryGetValue(s.Value, out int current) && current == slot)
            slotOf.Remove(s.Value);
        s.Value = null;
        s.Serial++;
        free.Push(slot);
    }

    /// <summary>Looks at some slots, and releases those whose userdata Lua's collector has taken.</summary>
    void Sweep(int steps)
    {
        lua_rawgeti(State, Registry, userdata);
        for (int i = Math.Min(steps, used); i > 0; i--)
        {
            swept = (swept + 1) % used;
            if (slots[swept].Value == null)
                continue;

            if (lua_rawgeti(State, -1, swept) == LuaKind.Nil)
                Release(swept);
            Pop(State);
        }
        Pop(State);
    }

    // ---- References of C# to Lua values

    /// <summary>Takes the topmost value off the stack and holds it.</summary>
    internal LuaRef TakeRef(nint l)
    {
        var kind = lua_type(l, -1);
        int reference = luaL_ref(l, Registry);
        return kind switch
        {
            LuaKind.Table => new LuaTable(this, reference),
            LuaKind.Function => new LuaFunction(this, reference),
            _ => new LuaCoroutine(this, reference),
        };
    }

    internal void Drop(int reference) => dropped.Enqueue(reference);

    internal void ReleaseNow(int reference)
    {
        if (!Closed)
            luaL_unref(State, Registry, reference);
    }

    void ReleaseDropped()
    {
        while (dropped.TryDequeue(out int reference))
            luaL_unref(State, Registry, reference);
        if (callbacks.Count > 0)
            ForgetCallbacks();
    }
}
