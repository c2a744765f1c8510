using Vorn.Lua;

namespace Orvel;

/// <summary>The client's one Lua environment.</summary>
public sealed partial class ScriptMgr : Singleton<ScriptMgr>
{
    readonly LuaHost host = new();

    public LuaTable ScriptNewTable() => host.NewTable();
}
