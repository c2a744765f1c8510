namespace Orvel;

public partial class ItemTransformConf : Singleton<ItemTransformConf>
{
}
