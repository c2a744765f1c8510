namespace Orvel;

/// <summary>Attribute levels that a character has in place of its role's.</summary>
public sealed class PlayerAttrLvlOverride
{
    const int None = -1;

    public struct AttrLvl
    {
        public int nAttrType;
        public int nLvl;
    }

    readonly HeldMap<int, int> mapLvl = new();

    /// <summary>The current overrides, one for each overridden type, for scripts.</summary>
    public readonly List<AttrLvl> lstAttrLvl = [];

    public void SetLvl(int tp, int lvl) => Hold(tp, null, lvl);

    public void ClearLvl(int tp) => Release(tp, null);

    /// <summary>The overriding level; -1 if the role's own level applies.</summary>
    public int GetLvl(int tp) => mapLvl.ValueOr(tp, None);

    internal void Hold(int tp, object? by, int lvl)
    {
        mapLvl.Hold(tp, by, lvl);
        Refresh(tp);
    }

    internal void Release(int tp, object? by)
    {
        mapLvl.Release(tp, by);
        Refresh(tp);
    }

    void Refresh(int tp)
    {
        lstAttrLvl.RemoveAll(level => level.nAttrType == tp);
        int lvl = GetLvl(tp);
        if (lvl != None)
            lstAttrLvl.Add(new() { nAttrType = tp, nLvl = lvl });
    }
}
