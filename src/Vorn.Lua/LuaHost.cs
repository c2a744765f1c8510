using System.Buffers;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;
using static Vorn.Lua.Native;

namespace Vorn.Lua;

/// <summary>
/// One Lua environment, with the classes and functions that scripts may use. Only one thread may use it.
/// </summary>
public sealed unsafe partial class LuaHost : IDisposable
{
    /// <summary>What Guard.lua returns, in its order.</summary>
    enum Helper
    {
        Fault,
        Get,
        Set,
        Length,
        Text,
        At,
        Class,
        Define,
        Plain,
        Ids,
        Tables,
        Count,
    }

    /// <summary>
    /// Each <see cref="Tick"/> looks at least at this many slots of objects, or at all slots if there are fewer.
    /// </summary>
    const int LeastSwept = 64;

    /// <summary>After about this many ticks at the latest, every slot has been looked at.</summary>
    const int TicksPerSweep = 60;

    readonly nint main;
    readonly GCHandle self;
    readonly int[] helpers = new int[(int)Helper.Count];

    /// <summary>Where Lua is running now: the main state, or the coroutine that called C#.</summary>
    internal nint State { get; private set; }

    /// <summary>How many calls from C# into Lua are running, one inside the other.</summary>
    int depth;

    /// <summary><see cref="Dispose"/> came during a call, and is carried out when the outermost one returns.</summary>
    bool closeLater;

    public LuaHost()
    {
        main = luaL_newstate();
        State = main;
        self = GCHandle.Alloc(this);
        // Lua leaves the word in front of a state to the host, and copies it for each coroutine.
        *(nint*)(main - sizeof(nint)) = GCHandle.ToIntPtr(self);
        lua_setwarnf(main, &Warn, (void*)GCHandle.ToIntPtr(self));
        OpenLibraries();
        OpenObjects();
        RunGuard();
        OpenPlainValues();
        lua_rawgeti(main, Registry, GlobalsIndex);
        Globals = (LuaTable)TakeRef(main);
        LuaTypes.Attach(this);
    }

    internal static LuaHost Of(nint l) => Unsafe.As<LuaHost>(GCHandle.FromIntPtr(*(nint*)(l - sizeof(nint))).Target!);

    public LuaTable Globals { get; }

    /// <summary>Called with each line that a script prints.</summary>
    public Action<string>? Print { get; set; }

    /// <summary>Called with the scripts' warnings, and with errors that no caller can receive.</summary>
    public Action<string>? PrintError { get; set; }

    /// <summary>Memory in use by Lua itself.</summary>
    public long Bytes => Closed ? 0 : lua_gc(main, GcKilobytes, 0, 0) * 1024L + lua_gc(main, GcBytesLeft, 0, 0);

    internal bool Closed { get; private set; }

    public LuaTable NewTable()
    {
        CheckOpen();
        lua_createtable(State, 0, 0);
        return (LuaTable)TakeRef(State);
    }

    /// <summary>The value at a path like "Login.OnAuthOK", or null.</summary>
    public object? At(string dottedPath)
    {
        int bottom = Enter(Helper.At);
        PushText(State, dottedPath);
        Invoke(State, bottom, 1, 1);
        return Take(bottom);
    }

    /// <summary>Runs a source text and gives its results.</summary>
    public object?[] Run(string source, string chunk)
    {
        CheckOpen();
        nint l = State;
        int bottom = Enter();
        Load(l, source, chunk, bottom);
        Invoke(l, bottom, 0, AllResults);
        return TakeAll(bottom);
    }

    /// <summary>
    /// Converts a value as if a script passed it for a parameter of this type; throws if it doesn't fit.
    /// </summary>
    public object? Fit(object? value, Type type)
    {
        int bottom = Enter();
        try
        {
            Values.Push(this, State, value);
            return Values.Of(type).Read(this, State, -1);
        }
        finally
        {
            Leave(bottom);
        }
    }

    /// <summary>
    /// To be called once a frame. Releases Lua values that C# no longer holds, and some of the C# objects that Lua no
    /// longer holds.
    /// </summary>
    public void Tick()
    {
        if (Closed)
            return;

        ReleaseDropped();
        Sweep(Math.Max(LeastSwept, slots.Length / TicksPerSweep));
        failure = null;
    }

    /// <summary>Collects all of Lua's garbage. For moments when nobody notices a pause.</summary>
    public void Collect()
    {
        if (Closed)
            return;

        ReleaseDropped();
        _ = lua_gc(main, GcCollect, 0, 0);
        Sweep(slots.Length);
    }

    public void Dispose()
    {
        if (Closed)
            return;

        if (depth > 0)
        {
            // The state cannot be closed while a script still runs in it.
            closeLater = true;
            return;
        }

        Closed = true;
        LuaTypes.Detach(this);
        lua_close(main);
        self.Free();
        DropObjects();
    }

    void OpenLibraries()
    {
        _ = luaopen_base(main);
        lua_settop(main, 0);
        Open(&luaopen_coroutine, "coroutine");
        Open(&luaopen_math, "math");
        Open(&luaopen_os, "os");
        Open(&luaopen_string, "string");
        Open(&luaopen_table, "table");
        Open(&luaopen_utf8, "utf8");
    }

    void Open(delegate* <nint, int> library, string name)
    {
        lua_rawgeti(main, Registry, GlobalsIndex);
        PushText(main, name);
        library(main);
        lua_rawset(main, -3);
        lua_settop(main, 0);
    }

    void RunGuard()
    {
        using var file = typeof(LuaHost).Assembly.GetManifestResourceStream("Guard.lua")!;
        Load(main, new StreamReader(file).ReadToEnd(), "Guard.lua", 0);
        lua_createtable(main, 0, 8);
        foreach (var (name, function) in ScriptFunctions.All)
        {
            PushText(main, name);
            PushFunction(main, function);
            lua_rawset(main, -3);
        }
        _ = luaopen_debug(main);
        PushText(main, "traceback");
        lua_rawget(main, -2);
        PushText(main, "sethook");
        lua_rawget(main, -3);
        lua_rotate(main, -3, -1); // only these two functions are passed on, not the debug library itself
        Pop(main);
        lua_rawgeti(main, Registry, GlobalsIndex);
        if (lua_pcallk(main, 4, (int)Helper.Count, 0, 0, 0) != 0)
            throw new LuaError(ReadText(main, -1));

        for (int i = helpers.Length - 1; i >= 0; i--)
            helpers[i] = luaL_ref(main, Registry);
    }

    void Load(nint l, string source, string chunk, int bottom)
    {
        ScriptWords.Add(source);
        int size = Encoding.UTF8.GetByteCount(source);
        byte[] bytes = ArrayPool<byte>.Shared.Rent(size + 1);
        Encoding.UTF8.GetBytes(source, bytes);
        int status;
        fixed (
            byte* text = bytes,
                name = Encoding.UTF8.GetBytes("@" + chunk + "\0"),
                mode = "t\0"u8
        )
            status = luaL_loadbufferx(l, text, (nuint)size, name, mode);
        ArrayPool<byte>.Shared.Return(bytes);
        if (status == 0)
            return;

        string error = ReadText(l, -1);
        lua_settop(l, bottom);
        throw new LuaError(error);
    }

    void CheckOpen() => ObjectDisposedException.ThrowIf(Closed, this);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Warn(void* host, byte* text, int more)
    {
        try
        {
            ((LuaHost)GCHandle.FromIntPtr((nint)host).Target!).Warn(
                Marshal.PtrToStringUTF8((nint)text) ?? "",
                more != 0
            );
        }
        catch (Exception e)
        {
            Terminal.WriteError(e.ToString());
        }
    }

    string warning = "";

    void Warn(string text, bool more)
    {
        warning += text;
        if (more)
            return;

        string whole = warning;
        warning = "";
        if (!whole.StartsWith('@'))
            PrintError?.Invoke(whole); // "@on" and the like are control messages
    }
}
