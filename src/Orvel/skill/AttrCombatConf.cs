/*
 * Keeps the rows given to SetConfig and searches them by level and attribute type.
 */
using Vorn.Lua;

namespace Orvel;

/// <summary>What each attribute adds to the combat power of a level.</summary>
[Script]
public sealed partial class AttrCombatConf : Singleton<AttrCombatConf>
{
    readonly List<AttrCombatRow> mCombatList = [];

    public bool data_complete => mCombatList.Count > 0;

    public void SetConfig(Config.AttrCombat conf)
    {
        // Without this, a second call would add to the old rows.
        mCombatList.Clear();
        mCombatList.AddRange(conf.Item);
    }

    /// <summary>
    /// The first matching row wins; no match, or no rows yet, gives 0.
    /// </summary>
    public int GetCombatRate(int lvl, int attrType)
    {
        foreach (var row in mCombatList)
            if (row.Lvl == lvl && row.Type == attrType) return row.Weight;
        return 0;
    }
}
