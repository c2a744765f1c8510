/*
 * Reads a ustate's start values from one table text; values that the text leaves out keep their
 * field defaults.
 */
namespace Orvel;

/// <summary>A ustate in the short form of tables: id, duration, strength, probability.</summary>
public sealed class BattleUstateStartParamConf
{
    public int idx;
    public float dur;
    public float str = 1;
    public float prob = 1;

    public static BattleUstateStartParamConf? Parse(string? text)
    {
        if (string.IsNullOrEmpty(text))
            return null;

        // Commas and semicolons separate alike: "7,5;0.5" gives idx 7, dur 5, str 0.5 and leaves
        // prob at 1.
        string[] parts = text.Split(',', ';');
        var conf = new BattleUstateStartParamConf { idx = GameUtils.String2IntList(parts[0]) is [var id] ? id : 0 };
        if (parts.Length > 1)
            conf.dur = GameUtils.String2Float(parts[1]);
        if (parts.Length > 2)
            conf.str = GameUtils.String2Float(parts[2]);
        if (parts.Length > 3)
            conf.prob = GameUtils.String2Float(parts[3]);
        return conf;
    }
}
