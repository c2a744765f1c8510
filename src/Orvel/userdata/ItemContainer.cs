/*
 * Keeps items in a list and searches it from the front by Idx.
 */
using Vorn.Lua;

namespace Orvel;

/// <summary>A list of items.</summary>
[Script]
public partial class ItemContainer
{
    protected readonly List<Item> lstItem = [];

    public Item? FindByIdx(int idx) => lstItem.Find(item => item.src.Idx == idx);
    /// <summary>
    /// An absent item counts as 0.
    /// </summary>
    public long GetItemNum(int idx) => FindByIdx(idx)?.src.Num ?? 0;
}
