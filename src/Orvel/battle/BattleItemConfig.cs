using Vorn.Lua;

namespace Orvel;

/// <summary>A battle item: a gain that works while the run holds it.</summary>
[Script]
public sealed class BattleItemConfig
{
    public int idx, open;
    public string name = "";
    public int mutex;
    public string icon = "", cateicon = "", desc = "", textfly = "";
    public int quality, maxstack;
    public FunctionParamSet fpsUnlock = new();
    public int skillidx;
    public BattleItemUstateAddConf[] arUstate = [];
    public string script_op = "";
    public FunctionParamSet script_fps = new();
    public int trigger_condition_limit, recommand_weight, allow_double;
    /// <summary>How many stages it lasts; below 1 for the whole run.</summary>
    public int remain_scene_switch;
    public int uihide;
    public string extparams = "";
}
