using Vorn.Lua;

namespace Orvel;

/// <summary>A listener that calls a script: a script object, a function with its table, or a function alone.</summary>
public abstract class LuaListener_Base
{
    ScriptObject? so;
    LuaFunction? func;
    LuaTable? tbSubj;

    protected LuaListener_Base(object? o1, object? o2)
    {
        if (o1 is ScriptObject obj)
            so = obj;
        else if (o1 is LuaTable table)
        {
            tbSubj = table;
            func = o2 as LuaFunction;
        }
        else
            func = o1 as LuaFunction;
    }

    public bool IsValid() => so != null || func != null;

    /// <summary>Whether this listener was made from the same values.</summary>
    public bool CheckParamsMatch(object? o1, object? o2)
    {
        if (so != null)
            return o1 is ScriptObject other && other.nID == so.nID;
        if (func == null)
            return false;
        if (tbSubj != null)
            return o1 is LuaTable table && tbSubj.Same(table) && o2 is LuaFunction method && func.Same(method);
        return o1 is LuaFunction function && func.Same(function);
    }

    public void Release()
    {
        so = null;
        func = null;
        tbSubj = null;
    }

    /// <summary>Notifies the script. Only a script object needs the name; functions are called as they are.</summary>
    public void NotifyLua(string name, object?[] args)
    {
        if (so != null)
            so.CallMember(name, args);
        else if (tbSubj == null)
            func?.Call(args);
        else if (func != null)
        {
            object?[] all = ScriptUtils.GetParamsByCount(args.Length + 1);
            args.CopyTo(all, 1);
            all[0] = tbSubj;
            func.Call(all);
        }
    }

    public override string ToString() => tbSubj?.ToString() ?? func?.ToString() ?? so?.sClassName ?? "";
}
