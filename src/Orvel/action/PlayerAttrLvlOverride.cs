namespace Orvel;

/// <summary>Attribute levels that a character has in place of its role's.</summary>
public sealed class PlayerAttrLvlOverride
{
    public struct AttrLvl
    {
        public int nAttrType;
        public int nLvl;
    }

    public readonly List<AttrLvl> lstAttrLvl = [];

    public void SetLvl(int tp, int lvl)
    {
        int i = Find(tp);
        if (i < 0)
            lstAttrLvl.Add(new() { nAttrType = tp, nLvl = lvl });
        else
            lstAttrLvl[i] = new() { nAttrType = tp, nLvl = lvl };
    }

    public void ClearLvl(int tp)
    {
        if (Find(tp) is >= 0 and var i)
            lstAttrLvl.RemoveAt(i);
    }

    /// <summary>-1 when the role's own level counts.</summary>
    public int GetLvl(int tp) => Find(tp) is >= 0 and var i ? lstAttrLvl[i].nLvl : -1;

    int Find(int tp)
    {
        for (int i = 0; i < lstAttrLvl.Count; i++)
            if (lstAttrLvl[i].nAttrType == tp)
                return i;
        return -1;
    }
}
