using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Vorn.Lua;

/// <summary>
/// Lua's C interface, as far as this layer uses it. The library itself comes with KeraLua, whose wrapper wants a
/// delegate for each function; callbacks here are static function pointers, and very short calls skip the garbage
/// collector's transition.
/// Nothing here may raise a Lua error (running out of memory aside): it would jump over managed frames. What can raise,
/// like a read that meets a metamethod, is done by the helpers of Guard.lua in a protected call.
/// </summary>
static unsafe class Native
{
    const string Library = "lua54";

    /// <summary>The stack index that stands for Lua's registry.</summary>
    public const int Registry = -1001000;

    /// <summary>The index of the table of globals in the registry.</summary>
    public const int GlobalsIndex = 2;
    public const int AllResults = -1;

    // What lua_gc is to do.
    public const int GcCollect = 2;
    public const int GcKilobytes = 3;
    public const int GcBytesLeft = 4;

    /// <summary>
    /// This many values can be pushed without a check: <see cref="LuaHost.Enter()"/> makes room for twice as many.
    /// </summary>
    public const int SpareRoom = 16;

    public static int Upvalue(int i) => Registry - i;

    [DllImport(Library), SuppressGCTransition]
    public static extern int lua_gettop(nint l);

    [DllImport(Library), SuppressGCTransition]
    public static extern LuaKind lua_type(nint l, int i);

    [DllImport(Library), SuppressGCTransition]
    public static extern int lua_isinteger(nint l, int i);

    [DllImport(Library), SuppressGCTransition]
    public static extern long lua_tointegerx(nint l, int i, int* ok);

    [DllImport(Library), SuppressGCTransition]
    public static extern double lua_tonumberx(nint l, int i, int* ok);

    [DllImport(Library), SuppressGCTransition]
    public static extern int lua_toboolean(nint l, int i);

    [DllImport(Library), SuppressGCTransition]
    public static extern void* lua_touserdata(nint l, int i);

    [DllImport(Library), SuppressGCTransition]
    public static extern nint lua_topointer(nint l, int i);

    [DllImport(Library), SuppressGCTransition]
    public static extern int lua_rawequal(nint l, int a, int b);

    [DllImport(Library), SuppressGCTransition]
    public static extern ulong lua_rawlen(nint l, int i);

    [DllImport(Library), SuppressGCTransition]
    public static extern LuaKind lua_rawget(nint l, int i);

    [DllImport(Library), SuppressGCTransition]
    public static extern LuaKind lua_rawgeti(nint l, int i, long n);

    [DllImport(Library), SuppressGCTransition]
    public static extern int lua_getmetatable(nint l, int i);

    [DllImport(Library), SuppressGCTransition]
    public static extern int lua_next(nint l, int i);

    [DllImport(Library), SuppressGCTransition]
    public static extern void lua_settop(nint l, int i);

    [DllImport(Library), SuppressGCTransition]
    public static extern void lua_copy(nint l, int from, int to);

    [DllImport(Library), SuppressGCTransition]
    public static extern void lua_rotate(nint l, int i, int n);

    [DllImport(Library), SuppressGCTransition]
    public static extern void lua_pushvalue(nint l, int i);

    [DllImport(Library), SuppressGCTransition]
    public static extern void lua_pushnil(nint l);

    [DllImport(Library), SuppressGCTransition]
    public static extern void lua_pushboolean(nint l, int v);

    [DllImport(Library), SuppressGCTransition]
    public static extern void lua_pushinteger(nint l, long v);

    [DllImport(Library), SuppressGCTransition]
    public static extern void lua_pushnumber(nint l, double v);

    [DllImport(Library)]
    public static extern nint luaL_newstate();

    [DllImport(Library)]
    public static extern void lua_close(nint l);

    [DllImport(Library)]
    public static extern int lua_checkstack(nint l, int n);

    [DllImport(Library)]
    public static extern byte* lua_tolstring(nint l, int i, nuint* length);

    [DllImport(Library)]
    public static extern byte* lua_pushlstring(nint l, byte* text, nuint length);

    [DllImport(Library)]
    public static extern void lua_pushcclosure(nint l, delegate* unmanaged[Cdecl]<nint, int> f, int upvalues);

    [DllImport(Library)]
    public static extern void lua_createtable(nint l, int items, int fields);

    [DllImport(Library)]
    public static extern void* lua_newuserdatauv(nint l, nuint size, int values);

    [DllImport(Library)]
    public static extern int lua_setmetatable(nint l, int i);

    [DllImport(Library)]
    public static extern void lua_rawset(nint l, int i);

    [DllImport(Library)]
    public static extern void lua_rawseti(nint l, int i, long n);

    [DllImport(Library)]
    public static extern int luaL_ref(nint l, int table);

    [DllImport(Library)]
    public static extern void luaL_unref(nint l, int table, int reference);

    [DllImport(Library)]
    public static extern int luaL_loadbufferx(nint l, byte* text, nuint length, byte* name, byte* mode);

    [DllImport(Library)]
    public static extern int lua_pcallk(nint l, int args, int results, int handler, nint context, nint continuation);

    [DllImport(Library)]
    public static extern int lua_gc(nint l, int what, int a, int b);

    [DllImport(Library)]
    public static extern void lua_setwarnf(nint l, delegate* unmanaged[Cdecl]<void*, byte*, int, void> f, void* data);

    [DllImport(Library)]
    public static extern int luaopen_base(nint l);

    [DllImport(Library)]
    public static extern int luaopen_coroutine(nint l);

    [DllImport(Library)]
    public static extern int luaopen_debug(nint l);

    [DllImport(Library)]
    public static extern int luaopen_math(nint l);

    [DllImport(Library)]
    public static extern int luaopen_os(nint l);

    [DllImport(Library)]
    public static extern int luaopen_string(nint l);

    [DllImport(Library)]
    public static extern int luaopen_table(nint l);

    [DllImport(Library)]
    public static extern int luaopen_utf8(nint l);

    public static void Pop(nint l, int n = 1) => lua_settop(l, -n - 1);

    /// <summary>Takes out the value below the topmost one.</summary>
    public static void DropBelow(nint l)
    {
        lua_copy(l, -1, -2);
        lua_settop(l, -2);
    }
}
