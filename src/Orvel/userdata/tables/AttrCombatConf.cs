namespace Orvel;

/// <summary>What each attribute adds to the combat power, by level.</summary>
public sealed class AttrCombatConf : Singleton<AttrCombatConf>
{
    readonly List<AttrCombatRow> mCombatList = [];

    public bool data_complete => mCombatList.Count > 0;

    public void SetConfig(Config.AttrCombat conf)
    {
        mCombatList.Clear();
        mCombatList.AddRange(conf.Item);
    }

    public int GetCombatRate(int lvl, int attrType)
    {
        foreach (var row in mCombatList)
            if (row.Lvl == lvl && row.Type == attrType)
                return row.Weight;
        return 0;
    }

    /// <summary>
    /// The combat power that these values give together. The rates crir, criv and miss are fractions.
    /// </summary>
    public int GetCombatSimple(int lvl, int atk, int def, int hp, float crir, float criv, float miss)
    {
        long Weight(int type) => GetCombatRate(lvl, type);
        static long Parts(float rate) => long.CreateSaturating(Math.Floor(GameUtils.Digits(rate) * 10000));
        return int.CreateSaturating(
            (
                Weight(ATTR_ATK) * atk
                + Weight(ATTR_DEF) * def
                + Weight(ATTR_HP) * hp
                + Weight(ATTR_CRIR) * Parts(crir)
                + Weight(ATTR_CRIV) * Parts(criv)
                + Weight(ATTR_DODGE) * Parts(miss)
            ) / 10000
        );
    }
}
