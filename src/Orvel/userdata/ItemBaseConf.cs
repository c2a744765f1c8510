namespace Orvel;

public partial class ItemBaseConf : Singleton<ItemBaseConf>
{
}
