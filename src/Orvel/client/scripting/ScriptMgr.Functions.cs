using Vorn.Lua;

namespace Orvel;

// Functions of scripts by path or by class and member, looked up once.
public sealed partial class ScriptMgr
{
    const int LongestKeyOnStack = 256;

    /// <summary>
    /// Functions by path, such as "Login.OnAuthOK", or by class and member. A member that was not found is stored as
    /// null, and not looked up again until the scripts are reloaded.
    /// </summary>
    readonly Dictionary<string, LuaFunction?> mapFunc = [];

    public bool ScriptStaticCall(string sPath, object?[] arParams) =>
        ScriptStaticCall(sPath, arParams, out object?[]? _);

    /// <summary>False when there is no such function, or when it failed.</summary>
    public bool ScriptStaticCall(string sPath, object?[] arParams, out object?[]? arRes)
    {
        arRes = null;
        if (GetStaticFunction(sPath) is not { } function)
            return false;

        try
        {
            arRes = function.Call(arParams);
        }
        catch (LuaError e)
        {
            Complain(e);
            return false;
        }
        return true;
    }

    public bool ScriptStaticCall(string sPath, object?[] arParams, out object? oRes)
    {
        bool called = ScriptStaticCall(sPath, arParams, out object?[]? all);
        oRes = all is [var first, ..] ? first : null;
        return called;
    }

    public LuaFunction? GetStaticFunction(string sPath)
    {
        if (mapFunc.GetValueOrDefault(sPath) is { } known)
            return known;
        if (GetByPath(sPath) is not LuaFunction found)
            return null;
        return mapFunc[sPath] = found;
    }

    public object? GetByPath(string sPath) => mLS.At(sPath);

    /// <summary>
    /// A member of the object's class; null if there is none. It is looked up in the first object that asks, and then
    /// kept for all objects of the class.
    /// </summary>
    public LuaFunction? GetFunctionFromTable(string sName, ScriptObject? so)
    {
        if (so?.tbMeta is not { } members || string.IsNullOrEmpty(sName))
            return null;

        // Members are called many times a frame, so the key is built without allocating a string.
        int length = so.sClassName.Length + 1 + sName.Length;
        Span<char> key = length <= LongestKeyOnStack ? stackalloc char[length] : new char[length];
        so.sClassName.CopyTo(key);
        key[so.sClassName.Length] = '.';
        sName.CopyTo(key[(so.sClassName.Length + 1)..]);
        var byKey = mapFunc.GetAlternateLookup<ReadOnlySpan<char>>();
        if (!byKey.TryGetValue(key, out var function))
            byKey[key] = function = members.Get(sName) as LuaFunction;
        return function;
    }

    void ForgetFunctions()
    {
        foreach (var function in mapFunc.Values)
            function?.Dispose();
        mapFunc.Clear();
    }
}
