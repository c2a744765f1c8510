using Vorn.Lua;

namespace Orvel;

/// <summary>The attribute records of a user or role, one for each type.</summary>
[Script]
public sealed partial class GameAttrList
{
    readonly List<GameAttr> lstAttr = [];

    public int Count => lstAttr.Count;
    public GameAttr At(int i) => lstAttr[i];
    public GameAttr? FindByType(int tp) => lstAttr.Find(attr => attr.type == tp);
    public GameAttr? TotalAttr() => FindByType(ATTR_TOTAL);
    public int GetLvl(int tp) => FindByType(tp)?.lvl ?? 0;

    /// <summary>Adds a record, or gives it to the node that has its type.</summary>
    public void AddUpdate(GameAttr attr, bool bNotify, int evt)
    {
        if (FindByType(attr.type) is { } held) held.src = attr.src;
        else lstAttr.Add(attr);
    }
}
