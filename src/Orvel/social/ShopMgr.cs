namespace Orvel;

public partial class ShopMgr
{
}
