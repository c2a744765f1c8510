namespace Orvel;

/// <summary>How hard the skills of a class and slot hit, level by level.</summary>
public sealed class SkillAttrConfGroup
{
    public int cls;
    public int sktype;
    public readonly List<SkillAttrConf> lstAttr = [];

    /// <summary>
    /// A copy of the row for this level, interpolated if the level lies between two rows. A single row serves every
    /// level; otherwise levels outside the table give null.
    /// </summary>
    public SkillAttrConf? GetAttrByLvl(int lvl)
    {
        if (lstAttr.Count == 1)
            return lstAttr[0].Clone();

        for (int i = 0; i < lstAttr.Count - 1; i++)
        {
            var low = lstAttr[i];
            var high = lstAttr[i + 1];
            if (lvl < low.lvl || lvl > high.lvl)
                continue;
            if (lvl == low.lvl)
                return low.Clone();
            if (lvl == high.lvl)
                return high.Clone();

            var row = low.Clone();
            row.lvl = lvl;
            row.damrate = AttrLerp(low.damrate, high.damrate, low.lvl, high.lvl, lvl);
            row.damadd = AttrLerp(low.damadd, high.damadd, low.lvl, high.lvl, lvl);
            return row;
        }
        return null;
    }

    public static float AttrLerp(float vmin, float vmax, int lvlmin, int lvlmax, int lvl)
    {
        if (lvl == lvlmin)
            return vmin;

        return lvl == lvlmax ? vmax : Num.Lerp(vmin, vmax, Math.Clamp((lvl - lvlmin) / (float)(lvlmax - lvlmin), 0, 1));
    }
}
