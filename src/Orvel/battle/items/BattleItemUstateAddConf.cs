/*
 * Turns the text of a table cell into ustate entries, with or without a duration, for the rows of
 * battle items and usable items alike.
 */
using System.Globalization;

namespace Orvel;

/// <summary>A ustate that an item gives.</summary>
public sealed class BattleItemUstateAddConf
{
    public int idx;
    /// <summary>
    /// Stays 0 for battle items, whose format has no duration; PlayerBattleItemMgr gives their
    /// ustates its Forever instead.
    /// </summary>
    public float dur;
    public float str;

    /// <summary>Reads the ustates of an item. Entries with too few parts are skipped.</summary>
    public static BattleItemUstateAddConf[] ParseAll(string text, bool bHasDuration)
    {
        var all = new List<BattleItemUstateAddConf>();
        foreach (string entry in text.Split(';'))
        {
            string[] parts = entry.Split(',');
            if (parts.Length < (bHasDuration ? 3 : 2))
                continue;

            // An id that is not a number becomes 0, and the entry is still kept.
            int.TryParse(parts[0], NumberStyles.Integer, CultureInfo.InvariantCulture, out int idx);
            all.Add(
                new()
                {
                    idx = idx,
                    dur = bHasDuration ? GameUtils.String2Float(parts[1]) : 0,
                    str = GameUtils.String2Float(parts[bHasDuration ? 2 : 1]),
                }
            );
        }
        return [.. all];
    }
}
