namespace Orvel;

/// <summary>For scripts: values that grow with a level.</summary>
public static class SkillConfUtils
{
    public struct SkillAttrValue
    {
        public int t;
        public float v;
    }

    /// <summary>
    /// Interpolates in whole numbers: every level adds the same, and the last one also adds the remainder.
    /// </summary>
    public static int AttrLerp(int vmin, int vmax, int lvlmin, int lvlmax, int lvl)
    {
        if (lvl == lvlmin || lvlmin == lvlmax)
            return vmin;

        return lvl == lvlmax ? vmax : vmin + (vmax - vmin) / (lvlmax - lvlmin) * (lvl - lvlmin);
    }

    public static float AttrLerp(float vmin, float vmax, int lvlmin, int lvlmax, int lvl)
    {
        if (lvl == lvlmin || lvlmin == lvlmax)
            return vmin;

        return lvl == lvlmax ? vmax : vmin + (vmax - vmin) / (lvlmax - lvlmin) * (lvl - lvlmin);
    }
}
