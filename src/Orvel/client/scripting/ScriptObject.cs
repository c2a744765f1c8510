using Vorn.Lua;

namespace Orvel;

/// <summary>An instance of a script class, held by the client, which calls its members by name.</summary>
public class ScriptObject
{
    static int _SIDGenInc = 1;

    static ScriptObject() => StaticState.Register(() => _SIDGenInc = 1);

    /// <summary>A number that no other script object of this run has.</summary>
    public readonly int nID = _SIDGenInc++;
    public string sClassName = "";

    /// <summary>Whether an exception in a member is logged instead of being passed on to the caller.</summary>
    public bool bCatchException = true;
    public LuaTable? tbInst;
    public LuaTable? tbMeta;

    public ScriptObject() { }

    public ScriptObject(string sClass)
        : this(sClass, ScriptUtils.GetParams0()) { }

    public ScriptObject(string sClass, object?[] arParams) => _Construct(sClass, arParams);

    /// <summary>
    /// Calls "new" of the script class. The entry "mt" of the table that it returns holds the members.
    /// </summary>
    internal void _Construct(string sClass, object?[] arParams)
    {
        sClassName = sClass;
        if (!ScriptMgr.Instance.ScriptStaticCall(sClass + ".new", arParams, out object? made))
            return;
        if (made is not LuaTable instance)
            return;

        tbInst = instance;
        tbMeta = instance.Get("mt") as LuaTable;
    }

    public bool IsValid() => tbInst != null && tbMeta != null;

    public LuaTable? GetTable() => tbInst;

    public LuaTable? GetMetaTable() => tbMeta;

    public void SetMember(string sName, object? v) => tbInst?.Set(sName, v);

    public void Release()
    {
        tbInst?.Dispose();
        tbInst = tbMeta = null;
    }

    /// <summary>Null when there is no such member, an empty array when it failed.</summary>
    public object?[]? CallMember(string sName, object?[] arParams)
    {
        if (!bCatchException)
            return _CallMember(sName, arParams);

        try
        {
            return _CallMember(sName, arParams);
        }
        catch (Exception e)
        {
            if (e is LuaError fault)
                ScriptMgr.Complain(fault);
            else
                LogMgr.LogException(e);
            return ScriptUtils.GetParams0();
        }
    }

    public object?[]? _CallMember(string sName, object?[] arParams)
    {
        if (_GetLuaFunc(sName) is not { } member)
            return null;

        object?[] all = ScriptUtils.GetParamsByCount(arParams.Length + 1);
        arParams.CopyTo(all, 1);
        all[0] = tbInst;
        return member.Call(all);
    }

    public LuaFunction? _GetLuaFunc(string sName) => ScriptMgr.Instance.GetFunctionFromTable(sName, this);
}
