/*
 * Keeps the working state of item drops as plain data. Dropped and flying objects each have a list
 * in use and a recycle list of the same type; all lists start empty.
 */
namespace Orvel;

public partial class ItemDropConfigMgr
{
    public List<ItemDropObj> lstDrops = [];
    public List<PickFlyObj> lstFlys = [];
    public List<ItemDropObj> _lstDropsRecycle = [];
    public List<PickFlyObj> _lstFlysRecycle = [];
    public ItemDropRoot? mDropRoot;
    public List<int> lstFixedDropIdx = [];
    public List<int> lstFilterClass = [];
    public List<int> lstFilterSubclass = [];
    public bool bBossDropAlready;
    public int ELITE_NPC_WEIGHT;
    public int MAX_SPLIT;
}
