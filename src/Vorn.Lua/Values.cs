/*
 * Moves single values across the Lua stack, choosing the conversion by the static type T. Push and
 * Read handle numbers, bool and char here, hand reference types to PushReference and
 * ReadReference, structs of floats to PlainValue, and what remains, such as enums, nullables and
 * tuples, to PushBoxed and ReadBoxed. Reads check the Lua type first and, for whole numbers, the
 * range; a misfit becomes a ScriptFault that carries the stack index. Texts cross as UTF-8 bytes
 * with an explicit length.
 */
using System.Buffers;
using System.Globalization;
using System.Runtime.CompilerServices;
using System.Text;
using Google.Protobuf;
using static Vorn.Lua.Native;

namespace Vorn.Lua;

/// <summary>
/// Passes values between C# and Lua, with one pair of operations for all C# types. For value types the compiler keeps
/// only the branch that fits, so numbers pass without a box.
/// </summary>
static unsafe partial class Values
{
    // Push and Read must not be inlined: compiling the bound members would take ten times as long.
    [MethodImpl(MethodImplOptions.NoInlining)]
    public static void Push<T>(LuaHost host, nint l, T value)
    {
        // From here the value's run-time type decides; null and an EngineObject that is no longer
        // alive become nil.
        if (!typeof(T).IsValueType)
            PushReference(host, l, value);
        else if (typeof(T) == typeof(int))
            lua_pushinteger(l, As<T, int>(value));
        else if (typeof(T) == typeof(long))
            lua_pushinteger(l, As<T, long>(value));
        else if (typeof(T) == typeof(float))
            lua_pushnumber(l, As<T, float>(value));
        else if (typeof(T) == typeof(double))
            lua_pushnumber(l, As<T, double>(value));
        else if (typeof(T) == typeof(bool))
            lua_pushboolean(l, As<T, bool>(value) ? 1 : 0);
        else if (typeof(T) == typeof(uint))
            lua_pushinteger(l, As<T, uint>(value));
        else if (typeof(T) == typeof(ulong))
            lua_pushinteger(l, (long)As<T, ulong>(value));
        else if (typeof(T) == typeof(short))
            lua_pushinteger(l, As<T, short>(value));
        else if (typeof(T) == typeof(ushort))
            lua_pushinteger(l, As<T, ushort>(value));
        else if (typeof(T) == typeof(byte))
            lua_pushinteger(l, As<T, byte>(value));
        else if (typeof(T) == typeof(sbyte))
            lua_pushinteger(l, As<T, sbyte>(value));
        else if (typeof(T) == typeof(char))
            PushText(l, [As<T, char>(value)]);
        else if (PlainValue<T>.Kind is { } kind)
            kind.Push(host, l, ref Unsafe.As<T, float>(ref value));
        else
            PushBoxed(host, l, value!);
    }

    /// <summary>
    /// Reads the value at an index of the Lua stack as a T; throws a <see cref="ScriptFault"/> if it doesn't fit.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public static T Read<T>(LuaHost host, nint l, int i)
    {
        // Nil reads as null for a reference type. Among value types only bool (false) and
        // nullables (empty) accept it; the others throw.
        if (!typeof(T).IsValueType)
            return ReadReference<T>(host, l, i);
        if (typeof(T) == typeof(int))
            return As<int, T>((int)Whole(host, l, i, int.MinValue, int.MaxValue));
        if (typeof(T) == typeof(long))
            return As<long, T>(Whole(host, l, i, long.MinValue, long.MaxValue));
        if (typeof(T) == typeof(float))
            return As<float, T>((float)Number(host, l, i));
        if (typeof(T) == typeof(double))
            return As<double, T>(Number(host, l, i));
        if (typeof(T) == typeof(bool))
            return As<bool, T>(Flag(host, l, i));
        if (typeof(T) == typeof(uint))
            return As<uint, T>((uint)Whole(host, l, i, 0, uint.MaxValue));
        // Takes the full signed range because Push sends a ulong above long.MaxValue as a negative
        // integer: ulong.MaxValue arrives in Lua as -1 and reads back from -1.
        if (typeof(T) == typeof(ulong))
            return As<ulong, T>((ulong)Whole(host, l, i, long.MinValue, long.MaxValue));
        if (typeof(T) == typeof(short))
            return As<short, T>((short)Whole(host, l, i, short.MinValue, short.MaxValue));
        if (typeof(T) == typeof(ushort))
            return As<ushort, T>((ushort)Whole(host, l, i, 0, ushort.MaxValue));
        if (typeof(T) == typeof(byte))
            return As<byte, T>((byte)Whole(host, l, i, 0, byte.MaxValue));
        if (typeof(T) == typeof(sbyte))
            return As<sbyte, T>((sbyte)Whole(host, l, i, sbyte.MinValue, sbyte.MaxValue));
        if (typeof(T) == typeof(char))
            return As<char, T>(Letter(host, l, i));

        if (PlainValue<T>.Kind is { } kind)
        {
            T value = default!;
            // Fills the struct through a reference to its first float, so its fields must lie in
            // memory in the order of kind.Fields. A missing number throws before the half-filled
            // value can be returned.
            kind.Read(host, l, i, ref Unsafe.As<T, float>(ref value));
            return value;
        }
        return ReadBoxed<T>(host, l, i);
    }

    /// <summary>
    /// Reinterprets the bits without conversion or check, so call it only where a typeof test has
    /// shown that both types are the same.
    /// </summary>
    static To As<From, To>(From value) => Unsafe.As<From, To>(ref value);

    // ---- Numbers and flags

    /// <summary>A number without its fraction; throws if it lies outside the two limits.</summary>
    static long Whole(LuaHost host, nint l, int i, long low, long high)
    {
        // Needed because lua_tointegerx would also accept a text such as "10".
        if (lua_type(l, i) != LuaKind.Number)
            throw Unfit(host, l, i, "number");

        int ok;
        long value = lua_tointegerx(l, i, &ok);
        // Lua converts 3.0 itself, but reports failure for 3.7, which is cut to 3 here, and for
        // floats beyond 64 bits.
        if (ok == 0)
        {
            double cut = Math.Truncate(lua_tonumberx(l, i, null));
            const double pastLargest = -(double)long.MinValue; // long.MaxValue itself is no double
            // Written as a negation so that NaN, for which both comparisons are false, is refused
            // too.
            if (!(cut >= long.MinValue && cut < pastLargest))
                throw OutOfRange(l, i);

            value = (long)cut;
        }
        // The limits apply after the cut: for a byte, -0.9 gives 0 and 255.9 gives 255, but 256
        // throws.
        return value >= low && value <= high ? value : throw OutOfRange(l, i);
    }

    static double Number(LuaHost host, nint l, int i) =>
        lua_type(l, i) == LuaKind.Number ? lua_tonumberx(l, i, null) : throw Unfit(host, l, i, "number");

    /// <summary>
    /// Nil and a missing argument sort below Boolean and count as false; numbers and texts are
    /// refused rather than taken as true.
    /// </summary>
    static bool Flag(LuaHost host, nint l, int i) =>
        lua_type(l, i) <= LuaKind.Boolean ? lua_toboolean(l, i) != 0 : throw Unfit(host, l, i, "boolean");

    /// <summary>
    /// The pattern needs exactly one UTF-16 char, so an empty text fails, and so does an emoji made
    /// of two.
    /// </summary>
    static char Letter(LuaHost host, nint l, int i) =>
        lua_type(l, i) == LuaKind.String && ReadText(l, i) is [var one]
            ? one
            : throw Unfit(host, l, i, "a text of one letter");

    static ScriptFault OutOfRange(nint l, int i) => new($"{NumberText(l, i)} is out of range", i);

    internal static ScriptFault Unfit(LuaHost host, nint l, int i, string wanted) =>
        new($"{wanted} expected, got {Describe(host, l, i)}", i);

    /// <summary>What is at an index of the Lua stack, for messages.</summary>
    public static string Describe(LuaHost host, nint l, int i) =>
        lua_type(l, i) switch
        {
            LuaKind.None or LuaKind.Nil => "nil",
            LuaKind.Userdata => host.ObjectAt(l, i) is { } value
                ? ScriptClass.NameOf(value.GetType())
                : "a released object",
            var kind => kind.ToString().ToLowerInvariant(),
        };

    // ---- Texts and bytes

    [SkipLocalsInit]
    public static void PushText(nint l, ReadOnlySpan<char> text)
    {
        const int small = 512;
        // The worst case is (length + 1) * 3 bytes: 169 chars need at most 510 and stay on the
        // stack, 170 could need 513 and rent an array.
        int most = Encoding.UTF8.GetMaxByteCount(text.Length);
        byte[]? rented = most > small ? ArrayPool<byte>.Shared.Rent(most) : null;
        Span<byte> bytes = rented ?? stackalloc byte[small];
        // Only the written part is passed on: a rented array may be longer, and SkipLocalsInit
        // leaves the stack buffer uncleared. Lua copies the bytes, so the array can be returned
        // afterwards.
        PushBytes(l, bytes[..Encoding.UTF8.GetBytes(text, bytes)]);
        if (rented != null)
            ArrayPool<byte>.Shared.Return(rented);
    }

    static void PushBytes(nint l, ReadOnlySpan<byte> bytes)
    {
        // An empty span pins to a null pointer, which Lua accepts with length 0.
        fixed (byte* p = bytes)
            lua_pushlstring(l, p, (nuint)bytes.Length);
    }

    /// <summary>The bytes of a Lua text. Valid only as long as Lua keeps the text.</summary>
    public static ReadOnlySpan<byte> Bytes(nint l, int i)
    {
        nuint length;
        // On a number this call would change the stack slot itself into a text, so check for
        // LuaKind.String first, as Letter does.
        byte* text = lua_tolstring(l, i, &length);
        return new(text, (int)length);
    }

    public static string ReadText(nint l, int i) => RecentTexts.Of(Bytes(l, i));

    /// <summary>
    /// Formats the number in C# to leave the stack slot a number. The invariant culture keeps the
    /// decimal point: 0.5 gives "0.5" everywhere.
    /// </summary>
    static string NumberText(nint l, int i) =>
        lua_isinteger(l, i) != 0
            ? lua_tointegerx(l, i, null).ToString(CultureInfo.InvariantCulture)
            : lua_tonumberx(l, i, null).ToString("G15", CultureInfo.InvariantCulture);
}
