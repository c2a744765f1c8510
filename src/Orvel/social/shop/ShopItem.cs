namespace Orvel;

/// <summary>One offer of a shop.</summary>
public sealed class ShopItem(ItemMallRow row)
{
    public readonly ItemMallRow src = row;

    /// <summary>The kind of item that is sold.</summary>
    public readonly ItemBaseRow? pro = ItemBaseConf.Instance.Find(row.DstIdx);

    /// <summary>Purchases since the shop was last renewed.</summary>
    public int CurBuyCount => UserFunc.GetShopVariableNumByTimeStamp(src.Mall, src.VarIdx);
    public int MaxBuyCount => src.VarNum;
    public int RemainBuyCount => Math.Max(0, MaxBuyCount - CurBuyCount);

    public override string ToString() => "ShopItem" + src;
}
