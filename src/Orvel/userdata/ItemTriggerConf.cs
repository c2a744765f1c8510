/*
 * Carries a list of trigger entries, empty at first, beside one long index.
 */
namespace Orvel;

public partial class ItemTriggerConf : Singleton<ItemTriggerConf>
{
    public long lIdx;
    public List<ItemBattleTriggerConfItem> lstConf = [];
}
