namespace Vorn.Lua;

/// <summary>
/// C# code that Lua can call, mostly a member of a class. It reads its arguments from the Lua stack and leaves its
/// results there.
/// </summary>
sealed class BoundCall
{
    /// <summary>
    /// The value of <see cref="Arguments"/> for a call that is bound for any number of arguments and results.
    /// </summary>
    public const int Several = -1;

    static BoundCall[] all = new BoundCall[256];
    static int count;

    /// <summary>
    /// The code. Its arguments are the host and the Lua state; it returns how many results it has pushed.
    /// </summary>
    public readonly Func<LuaHost, nint, int> Run;
    public readonly string Name;
    public readonly int Arguments;

    /// <summary>The first argument is the object itself.</summary>
    public readonly bool OnObject;

    /// <summary>What a Lua closure holds to find this call again; see <see cref="At"/>.</summary>
    public readonly int Id;

    public BoundCall(string name, int arguments, bool onObject, Func<LuaHost, nint, int> run)
    {
        Name = name;
        Arguments = arguments;
        OnObject = onObject;
        Run = run;
        if (count == all.Length)
            Array.Resize(ref all, count * 2);
        Id = count++;
        all[Id] = this;
    }

    public static BoundCall At(int id) => all[id];
}
