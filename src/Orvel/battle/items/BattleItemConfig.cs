namespace Orvel;

/// <summary>A battle item: a gain that works while the run holds it.</summary>
public sealed class BattleItemConfig
{
    public int idx;
    public int open;
    public string name = "";

    /// <summary>Gains with the same number are never picked together for a random offer; 0 for no such limit.</summary>
    public int mutex;
    public string icon = "";
    public string cateicon = "";
    public string desc = "";
    public string textfly = "";
    public int quality;
    public int maxstack;

    /// <summary>
    /// The conditions on which a random offer can contain the item; see
    /// <see cref="BattleItemUtils.CheckBattleGainValid"/>.
    /// </summary>
    public FunctionParamSet fpsUnlock = new();
    public int skillidx;
    public BattleItemUstateAddConf[] arUstate = [];
    public string script_op = "";
    public FunctionParamSet script_fps = new();
    public int trigger_condition_limit;
    public int recommand_weight;
    public int allow_double;

    /// <summary>
    /// How many stages it lasts, counting the one in which it is gained, even if that is already won. Below 1 for the
    /// whole run.
    /// </summary>
    public int remain_scene_switch;
    public int uihide;
    public string extparams = "";

    public static BattleItemConfig FromLine(LocalTable.Line line)
    {
        var row = new BattleItemConfig
        {
            idx = line.GetContentInt(0, 0),
            open = line.GetContentInt(1, 0),
            name = line.GetContent(2),
            mutex = line.GetContentInt(3, 0),
            icon = line.GetContent(4),
            cateicon = line.GetContent(5),
            desc = line.GetContent(6),
            textfly = line.GetContent(7),
            quality = line.GetContentInt(8, 0),
            maxstack = line.GetContentInt(9, 0),
            fpsUnlock = new(line.GetContent(10)),
            skillidx = line.GetContentInt(11, 0),
            script_op = line.GetContent(13),
            script_fps = new(line.GetContent(14)),
            trigger_condition_limit = line.GetContentInt(15, 0),
            recommand_weight = line.GetContentInt(16, 0),
            allow_double = line.GetContentInt(17, 0),
            remain_scene_switch = line.GetContentInt(18, 0),
            uihide = line.GetContentInt(19, 0),
            extparams = line.GetContent(20),
        };
        row.ParseUstate(line.GetContentNumbers(12));
        return row;
    }

    /// <summary>"id,strength;id,strength".</summary>
    public void ParseUstate(string text) => arUstate = BattleItemUstateAddConf.ParseAll(text, false);
}
