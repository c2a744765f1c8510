/*
 * Builds the nodes that AddTriggerNode takes. NewTriggerNodeFromTriggerConf fills one from a row:
 * _Params makes the parameters for the script and _Ustates the ustates to add, and both turn value
 * names into numbers through _Value. The tag is not set here.
 */
namespace Orvel;

// Makes triggers from the rows of the table "ItemTriggerBattle", in which "v1" to "v4" stand for the row's values.
public sealed partial class PlayerTriggerMgr
{
    static readonly string[] arValueNames = ["v1", "v2", "v3", "v4"];

    /// <summary>Null for a row that nothing fires.</summary>
    public static PlayerTriggerNode? NewTriggerNodeFromTriggerConf(ItemBattleTriggerConfItem? row)
    {
        if (row == null || row.ttype == 0)
            return null;

        return new()
        {
            nTType = row.ttype,
            conf = row,
            baseconf = ItemTriggerConf.Instance.GetTriggerBaseConf(row.idx, row.attrtype),
            fps = _Params(row),
            us = _Ustates(row),
        };
    }

    static float _Value(ItemBattleTriggerConfItem row, int i) =>
        i switch
        {
            0 => row.value1,
            1 => row.value2,
            2 => row.value3,
            _ => row.value4,
        };

    static FunctionParamSet _Params(ItemBattleTriggerConfItem row)
    {
        var fps = new FunctionParamSet(row.opfps);
        // Values of 0 are left out, so this loop makes no entry for them.
        for (int i = 0; i < arValueNames.Length; i++)
            if (_Value(row, i) is not 0 and var v)
                fps.Set(arValueNames[i], v);
        // A parameter whose text is a value name gets that value, here even a 0. If prob is "v2"
        // and value2 is 0.3, _ProcTrigger later reads a prob of 0.3.
        for (int i = 0; i < fps.lstParam.Count; i++)
            if (fps.lstParam[i].value is string text && Array.IndexOf(arValueNames, text) is >= 0 and var named)
                fps.Set(fps.lstParam[i].name, _Value(row, named));
        return fps;
    }

    static PlayerTriggerUstate?[]? _Ustates(ItemBattleTriggerConfItem row)
    {
        if (row.opustate == "")
            return null;

        float Number(string s) =>
            Array.IndexOf(arValueNames, s) is >= 0 and var named ? _Value(row, named) : GameUtils.String2Float(s);
        // The fields are id, duration, strength and an optional probability: "120,v1,0.5" with
        // value1 at 8 gives id 120, dur 8, str 0.5 and prob 1. An entry with fewer than three
        // fields becomes null, which _ProcTrigger skips.
        return Array.ConvertAll(
            row.opustate.Split(';'),
            entry =>
                entry.Split(',') is not [var id, var dur, var str, ..] parts
                    ? null
                    : new PlayerTriggerUstate
                    {
                        id = GameUtils.String2IntList(id) is [var n] ? n : 0,
                        dur = Number(dur),
                        str = Number(str),
                        prob = parts.Length > 3 ? Number(parts[3]) : 1,
                        targ = row.opustatetarget,
                    }
        );
    }
}
