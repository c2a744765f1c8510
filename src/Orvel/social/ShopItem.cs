namespace Orvel;

public partial class ShopItem
{
}
