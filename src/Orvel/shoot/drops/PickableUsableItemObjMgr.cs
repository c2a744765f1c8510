/*
 * Keeps the items lying in a stage from placement to destruction. SpawnItem puts a new item on the
 * ground and into lstItems, DoUpdate steps the items and then sweeps out those that were picked up
 * or died elsewhere, and ReleaseAll empties the list at once. A picked item only sets bWaitDestroy
 * and hides its node; the node is destroyed here.
 */
namespace Orvel;

/// <summary>The usable items that lie in a stage.</summary>
public sealed class PickableUsableItemObjMgr(Battle? battle)
{
    public readonly Battle? mOwner = battle;
    public readonly List<PickableUsableItemObj> lstItems = [];
    readonly StepGuard steps = new();

    public List<PickableUsableItemObj> GetAllItems() => lstItems;

    /// <summary>
    /// Places an item on the topmost ground at the position. Null if there is no ground, or no such item.
    /// </summary>
    public PickableUsableItemObj? SpawnItem(int nItemIdx, int nCount, Vector3 pos)
    {
        // The value passed as the last argument lies 1 below the fall plane, so a spot without
        // ground fails the next test: with the plane at -50, it gives -51.
        pos.Y = GameSceneEnvironment.CalcGroundY(pos.X, pos.Z, ClientSettings.fSceneFallPlaneY - 1);
        if (pos.Y < ClientSettings.fSceneFallPlaneY)
            return null;

        bool isKnown = BattleUsableItemConfigMgr.Instance.FindByIdx(nItemIdx) != null;
        var copy = isKnown ? Node.Spawn(PlayerResMgr.Cur?.pfPickObj) : null;
        // An unknown index, a missing template and a template without the component all end here.
        // In the last case a node already exists and must be destroyed.
        if (copy?.Get<PickableUsableItemObj>() is not { } item)
        {
            Engine.Destroy(copy);
            LogMgr.LogError(
                LogMgr.LOG_FUNCTION,
                $"usable item {nItemIdx} cannot be placed: no such item, or no template \"PickItem\"",
                true
            );
            return null;
        }
        item.Init(nItemIdx, nCount, pos);
        lstItems.Add(item);
        return item;
    }

    public void DoUpdate(float fTime)
    {
        for (int i = 0; i < lstItems.Count; i++)
            if (lstItems[i].IsAlive())
                steps.Run(lstItems[i], fTime, static (item, time) => item.DoUpdate(time));
        // Runs backwards because RemoveAt shifts the later items down, which would make a forward
        // loop skip one.
        for (int i = lstItems.Count - 1; i >= 0; i--)
        {
            var item = lstItems[i];
            if (item.IsAlive() && !item.bWaitDestroy)
                continue;

            lstItems.RemoveAt(i);
            Drop(item);
        }
    }

    public void ReleaseAll()
    {
        foreach (var item in lstItems)
            Drop(item);
        lstItems.Clear();
    }

    static void Drop(PickableUsableItemObj item)
    {
        if (!item.IsAlive())
            return;

        // Comes before the node is destroyed, because it hands back the borrowed effect, which was
        // lent onto that node.
        item.ReleaseEntity();
        Engine.Destroy(item.Node);
    }
}
