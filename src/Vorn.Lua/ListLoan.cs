using System.Collections;
using static Vorn.Lua.Native;

namespace Vorn.Lua;

/// <summary>The copy of a script's list that a method works on for the length of one call.</summary>
sealed class ListLoan(ListKind kind, int at, IList copy)
{
    readonly object?[] before = [.. copy];

    /// <summary>
    /// Reads a list argument. <paramref name="loan"/> is null unless the method gets a copy of the script's list.
    /// </summary>
    public static T Borrow<T>(LuaHost host, nint l, int at, out ListLoan? loan)
    {
        var list = Values.Read<T>(host, l, at);
        bool copied = lua_type(l, at) switch
        {
            LuaKind.Table => true,
            LuaKind.Userdata => !ReferenceEquals(list, host.ObjectAt(l, at)),
            _ => false,
        };
        loan = copied ? new(ListKind.For(typeof(T))!, at, (IList)list!) : null;
        return list;
    }

    /// <summary>
    /// Ends a loan after the call: if the method has changed the copy, the script's list gets its entries.
    /// </summary>
    public static void Return(LuaHost host, nint l, ListLoan? loan) => loan?.CopyBackChanges(host, l);

    void CopyBackChanges(LuaHost host, nint l)
    {
        if (!before.SequenceEqual(copy.Cast<object?>()))
            kind.CopyBack(host, l, at, copy);
    }
}
