using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using Google.Protobuf;
using static Vorn.Lua.Native;

namespace Vorn.Lua;

// References, boxes, and values whose type is known only at run time.
static unsafe partial class Values
{
    static void PushReference(LuaHost host, nint l, object? value)
    {
        switch (value)
        {
            case null:
                lua_pushnil(l);
                break;
            case string text:
                PushText(l, text);
                break;
            case EngineObject o when !o.IsAlive():
                lua_pushnil(l);
                break;
            case ValueType box:
                PushBox(host, l, box);
                break;
            case LuaRef lua when lua.Host == host:
                lua.Push(l);
                break;
            case Delegate { Target: LuaFunction lua } when lua.Host == host:
                lua.Push(l);
                break;
            case byte[] bytes:
                PushBytes(l, bytes);
                break;
            case ByteString bytes:
                PushBytes(l, bytes.Span);
                break;
            case Type type:
                host.PushClass(l, type);
                break;
            default:
                host.PushObject(l, value);
                break;
        }
    }

    static T ReadReference<T>(LuaHost host, nint l, int i)
    {
        object? value = null;
        switch (lua_type(l, i))
        {
            case LuaKind.None or LuaKind.Nil:
                return default!;
            case LuaKind.Userdata:
                value = host.ObjectAt(l, i);
                if (value is T same)
                    return same;
                if (value == null)
                    return default!;
                break;
        }
        return (T)Fit(host, l, i, value, typeof(T))!;
    }

    /// <summary>Converts a value that is not of the wanted type yet. Throws if that is not possible.</summary>
    static object? Fit(LuaHost host, nint l, int i, object? value, Type wanted)
    {
        var kind = lua_type(l, i);
        if (wanted == typeof(string))
        {
            if (kind == LuaKind.String)
                return ReadText(l, i);
            if (kind == LuaKind.Number)
                return NumberText(l, i);
        }
        else if (wanted == typeof(object))
            return Untyped(host, l, i);
        else if (kind == LuaKind.String && wanted == typeof(byte[]))
            return Bytes(l, i).ToArray();
        else if (kind == LuaKind.String && wanted == typeof(ByteString))
            return ByteString.CopyFrom(Bytes(l, i));
        else if (kind == LuaKind.Table && wanted == typeof(Type) && host.ClassAt(l, i) is { } type)
            return type;
        else if (kind == LuaKind.Table && wanted.IsAssignableFrom(typeof(LuaTable)))
            return Hold(host, l, i);
        else if (kind == LuaKind.Function && wanted.IsAssignableFrom(typeof(LuaFunction)))
            return Untyped(host, l, i);
        else if (kind == LuaKind.Function && wanted.IsSubclassOf(typeof(Delegate)))
            return host.Callback(l, i, wanted);
        else if (value is Component part && wanted == typeof(Node))
            return part.Node;
        else if (value is Node node && typeof(Component).IsAssignableFrom(wanted))
            return ComponentOf(node, wanted, i);
        else if (ListKind.For(wanted) is { } lists && ListKind.IsAt(host, l, i))
            return lists.Copy(host, l, i);
        else if (kind == LuaKind.Table && MapKind.For(wanted) is { } map)
            return MapKind.Copy(host, l, i, map);

        if (LuaTypes.Converter(wanted) is { } convert)
            return convert(value ?? Untyped(host, l, i)!);

        throw Unfit(host, l, i, ScriptClass.NameOf(wanted));
    }

    /// <summary>The node's component of the wanted type. Null if the node is destroyed: it counts as missing.</summary>
    static Component? ComponentOf(Node node, Type wanted, int i)
    {
        if (!node.IsAlive())
            return null;
        if (node.Get(wanted) is { } found)
            return found;
        if (wanted == typeof(Component))
            return node.Add<NodeHandle>();

        throw new ScriptFault($"{ScriptClass.NameOf(wanted)} expected, but the node '{node.Name}' has none", i);
    }

    static LuaRef Hold(LuaHost host, nint l, int i)
    {
        lua_pushvalue(l, i);
        return host.TakeRef(l);
    }

    /// <summary>
    /// The value as a parameter of type object gets it: null, long, double, bool, string, a plain value such as a
    /// vector, a Lua reference or the C# object itself.
    /// </summary>
    public static object? Untyped(LuaHost host, nint l, int i)
    {
        switch (lua_type(l, i))
        {
            case LuaKind.Boolean:
                return lua_toboolean(l, i) != 0;
            case LuaKind.Number:
                return lua_isinteger(l, i) != 0 ? (object)lua_tointegerx(l, i, null) : lua_tonumberx(l, i, null);
            case LuaKind.String:
                return ReadText(l, i);
            case LuaKind.Userdata:
                return host.ObjectAt(l, i);
            case LuaKind.Table when PlainValue.At(host, l, i) is { } plain && plain.HasAllFields(host, l, i):
                return Of(plain.Type).Read(host, l, i);
            case LuaKind.Table or LuaKind.Function or LuaKind.Thread:
                return Hold(host, l, i);
            default:
                return null;
        }
    }

    // ---- What compiled members call besides Read and Push

    /// <summary>The object whose member is called, read or written.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public static T Self<T>(LuaHost host, nint l) =>
        lua_type(l, 1) == LuaKind.Userdata && host.ObjectAt(l, 1) is T self ? self : throw NoSelf(host, l, typeof(T));

    /// <summary>
    /// Like <see cref="Self"/>, for a struct: returns the box that holds it, so that the call can change the struct
    /// there.
    /// </summary>
    public static object SelfBox<T>(LuaHost host, nint l) =>
        lua_type(l, 1) == LuaKind.Userdata && host.ObjectAt(l, 1) is var box && box is T
            ? box
            : throw NoSelf(host, l, typeof(T));

    static ScriptFault NoSelf(LuaHost host, nint l, Type type) =>
        new($"needs a {ScriptClass.NameOf(type)} before ':', got {Describe(host, l, 1)}");

    /// <summary>The constructor without arguments that every struct has.</summary>
    public static T Zero<T>()
        where T : struct => default;

    public static bool IsMissing(nint l, int i) => lua_type(l, i) <= LuaKind.Nil;

    /// <summary>All further arguments, or the one array that holds them.</summary>
    public static T[] Rest<T>(LuaHost host, nint l, int first)
    {
        int count = lua_gettop(l) - first + 1;
        if (count <= 0)
            return [];
        if (count == 1 && lua_type(l, first) == LuaKind.Userdata && host.ObjectAt(l, first) is T[] whole)
            return whole;

        var values = new T[count];
        for (int i = 0; i < count; i++)
            values[i] = Read<T>(host, l, first + i);
        return values;
    }

    // ---- Value types without a form of their own in Lua: enumerations, optional values, boxed copies

    static void PushBoxed<T>(LuaHost host, nint l, T value)
    {
        if (value == null)
            lua_pushnil(l); // an empty optional value
        else if (typeof(T).IsEnum)
            lua_pushinteger(l, Convert.ToInt64(value));
        else if (Nullable.GetUnderlyingType(typeof(T)) != null)
            PushBox(host, l, value);
        else
            host.PushObject(l, value);
    }

    static T ReadBoxed<T>(LuaHost host, nint l, int i)
    {
        if (typeof(T).IsEnum)
            return (T)Enum.ToObject(typeof(T), Of(Enum.GetUnderlyingType(typeof(T))).Read(host, l, i)!);
        if (Nullable.GetUnderlyingType(typeof(T)) is { } inner)
            return lua_type(l, i) <= LuaKind.Nil ? default! : (T)Of(inner).Read(host, l, i)!;
        if (lua_type(l, i) == LuaKind.Userdata && host.ObjectAt(l, i) is T value)
            return value;
        if (lua_type(l, i) == LuaKind.Table && typeof(ITuple).IsAssignableFrom(typeof(T)))
            return (T)ReadTuple(host, l, i, typeof(T));

        throw Unfit(host, l, i, ScriptClass.NameOf(typeof(T)));
    }

    /// <summary>A tuple from a table like {0.5, colour}.</summary>
    static object ReadTuple(LuaHost host, nint l, int i, Type type)
    {
        object?[] parts = new object?[type.GenericTypeArguments.Length];
        for (int part = 0; part < parts.Length; part++)
        {
            lua_rawgeti(l, i, part + 1);
            parts[part] = Of(type.GenericTypeArguments[part]).Read(host, l, -1);
            Pop(l);
        }
        return Activator.CreateInstance(type, parts)!;
    }

    static void PushBox(LuaHost host, nint l, object box)
    {
        switch (box)
        {
            case long v:
                lua_pushinteger(l, v);
                break;
            case int v:
                lua_pushinteger(l, v);
                break;
            case double v:
                lua_pushnumber(l, v);
                break;
            case float v:
                lua_pushnumber(l, v);
                break;
            case bool v:
                lua_pushboolean(l, v ? 1 : 0);
                break;
            default:
                Of(box.GetType()).Push(host, l, box);
                break;
        }
    }

    // ---- Push and Read for a type that is only known at run time

    static readonly ConcurrentDictionary<Type, AnyValue> byType = [];

    public static AnyValue Of(Type type) =>
        byType.GetOrAdd(type, t => (AnyValue)Activator.CreateInstance(typeof(AnyValue<>).MakeGenericType(t))!);

    public abstract class AnyValue
    {
        public abstract void Push(LuaHost host, nint l, object? value);
        public abstract object? Read(LuaHost host, nint l, int i);
    }

    sealed class AnyValue<T> : AnyValue
    {
        public override void Push(LuaHost host, nint l, object? value)
        {
            // A boxed copy keeps its box, so that it is the same value each time Lua sees it.
            if (typeof(T).IsValueType && !typeof(T).IsEnum && !typeof(T).IsPrimitive && PlainValue<T>.Kind == null)
                host.PushObject(l, value!);
            else
                Values.Push(host, l, (T)value!);
        }

        public override object? Read(LuaHost host, nint l, int i) => Values.Read<T>(host, l, i);
    }
}
