using Vorn.Lua;

namespace Orvel;

/// <summary>One offer of a shop.</summary>
[Script]
public sealed partial class ShopItem(ItemMallRow row)
{
    public readonly ItemMallRow src = row;
    public override string ToString() => "ShopItem" + src;
}
