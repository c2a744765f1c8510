namespace Orvel;

/// <summary>The usable items that lie in a stage.</summary>
public partial class PickableUsableItemObjMgr(Battle battle)
{
    public readonly Battle mOwner = battle;
    public readonly List<PickableUsableItemObj> lstItems = [];

    public void DoUpdate(float fTime) { }
    public void ReleaseAll() { }
    public PickableUsableItemObj? SpawnItem(int nItemIdx, int nCount, Vector3 pos) => null;
}
