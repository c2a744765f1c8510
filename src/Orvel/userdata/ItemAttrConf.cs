namespace Orvel;

public partial class ItemAttrConf : Singleton<ItemAttrConf>
{
}
