/*
 * Offers the calls that set up, step and clear drops. SpawnItem can return null, so callers must
 * check its result.
 */
namespace Orvel;

/// <summary>What enemies leave behind.</summary>
public partial class ItemDropMgr
{
    public void Init() { }
    public void ForceDestroyAll() { }
    public void DoUpdate(float fTime) { }
    public void ProcDropOnNPCKill(PlayerObj? npc) { }
    public ItemDropObj? SpawnItem(int idx, Vector3 pos, float face) => null;
}
