namespace Orvel;

/// <summary>A trigger as the rows of NPCs write it: its id, its attribute type and its level.</summary>
public sealed class BattleInstantAddTriggerParams
{
    public int idx;
    public int attr;
    public float lvl;

    public static BattleInstantAddTriggerParams? Parse(string? text)
    {
        if (string.IsNullOrEmpty(text))
            return null;

        string[] parts = text.Split(',', ';');
        if (parts.Length < 3)
        {
            LogMgr.LogError(LogMgr.LOG_DEVELOPER, "tr conf error:" + text);
            return null;
        }
        return new()
        {
            idx = Whole(parts[0]),
            attr = Whole(parts[1]),
            lvl = GameUtils.String2Float(parts[2]),
        };
    }

    static int Whole(string s) => GameUtils.String2IntList(s) is [var n, ..] ? n : 0;
}
