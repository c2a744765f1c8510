using Vorn.Lua;

namespace Orvel;

/// <summary>An item that is used up.</summary>
[Script]
public sealed class BattleUsableItemConfig
{
    public int idx, group;
    public string name = "";
    public int mutex;
    public string icon = "", model = "", desc = "";
    public int quality;
    /// <summary>2: used when it is picked up.</summary>
    public int usetype;
    public int act, autoDo, maxstorage, allow_passive_mode;
    public BattleItemUstateAddConf[] arUstate = [];
    public PlayerActShootConf shoot = new();
    public string sScriptCall = "";
    public FunctionParamSet fpsScript = new();
    public string extparams = "";
}
