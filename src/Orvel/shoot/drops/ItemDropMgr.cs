namespace Orvel;

/// <summary>
/// The drops of the enemies in a battle: makes them, steps them, and uses collected ones again. Also steps the fliers,
/// see <see cref="PickFlyObj"/>.
/// </summary>
public sealed partial class ItemDropMgr
{
    /// <summary>The rows of "ItemDropParams": gold, experience, pieces, and all other items.</summary>
    const int GoldRow = 1;
    const int ExpRow = 2;
    const int PieceRow = 3;
    const int OtherRow = 4;

    /// <summary>Items of this subclass drop as <see cref="PieceRow"/> says.</summary>
    const int PieceSubclass = 11;

    public readonly List<ItemDropObj> lstDrops = [];

    /// <summary>The fliers that are stepped. Code that makes a flier has to add it here.</summary>
    public readonly List<PickFlyObj> lstFlys = [];
    readonly List<ItemDropObj> _lstDropsRecycle = [];
    readonly List<PickFlyObj> _lstFlysRecycle = [];
    public ItemDropRoot? mDropRoot;

    /// <summary>The template of the drops that a row calls "gold".</summary>
    Node? pfGold;
#pragma warning disable CS0649 // There is no template for the drop "box" yet.
    Node? pfBox;
#pragma warning restore CS0649

    /// <summary>
    /// Called when the first stage of a battle is built. Finds the <see cref="ItemDropRoot"/>, and resets
    /// <see cref="bBossDropAlready"/>.
    /// </summary>
    public void Init()
    {
        bBossDropAlready = false;
        if (Scenes.Find("ItemDropRoot") is not { } place)
            return;

        mDropRoot = place.Get<ItemDropRoot>();
        if (mDropRoot != null)
            pfGold = EffectResourceMgr.Instance.GetEffectPrefab("dropitem/Drop_coin", true);
    }

    /// <summary>
    /// Makes a drop. Null for an unknown item, for a drop without a template, and in a scene without an
    /// <see cref="ItemDropRoot"/>.
    /// </summary>
    public ItemDropObj? SpawnItem(int idx, Vector3 pos, float face)
    {
        if (!mDropRoot.IsAlive() || ItemBaseConf.Instance.Find(idx) is not { } item)
            return null;

        int row = idx switch
        {
            ITEM_EXP => ExpRow,
            ITEM_GOLD => GoldRow,
            _ => item.Subclass == PieceSubclass ? PieceRow : OtherRow,
        };
        if (ItemDropConfigMgr.Instance.GetByIdx(row) is not { } conf || _SpawnDrop(pos, conf) is not { } drop)
            return null;

        drop.Node.Active = true;
        drop.Node.MoveUnder(mDropRoot.Node, true);
        drop.Node.LocalRotation = Quaternion.Identity;
        drop.nItemIdx = idx;
        drop.mRoot = mDropRoot;
        lstDrops.Add(drop);
        drop.DoStart(face, Battle.Cur?.GetSelfPlayer() is { } self && self.IsAlive() ? self.GetPos().Y : 0);
        return drop;
    }

    ItemDropObj? _SpawnDrop(Vector3 pos, ItemDropConf conf)
    {
        var drop = _GrabDropFromRecycleList(conf.sDropItemEff);
        if (drop == null)
        {
            if (_GetPFByResName(conf.sDropItemEff) is not { } template || Node.Spawn(template) is not { } made)
                return null;

            drop = made.Get<ItemDropObj>();
            if (drop == null)
            {
                Engine.Destroy(made);
                return null;
            }
            made.Name = conf.sDropItemEff; // by which it is found again
        }
        drop.Node.Position = pos;
        drop.mSpParam = conf;
        return drop;
    }

    Node? _GetPFByResName(string name) =>
        name switch
        {
            "gold" => pfGold,
            "box" => pfBox,
            _ => null,
        };

    ItemDropObj? _GrabDropFromRecycleList(string name) => Grab(_lstDropsRecycle, name);

    /// <summary>A collected flier of that name, inactive and ready for a new flight; null when there is none.</summary>
    public PickFlyObj? _GrabFlyerFromRecycleList(string name) => Grab(_lstFlysRecycle, name);

    static T? Grab<T>(List<T> idle, string name)
        where T : Component
    {
        for (int i = 0; i < idle.Count; i++)
        {
            if (idle[i] is not { } found || !found.IsAlive() || found.Node.Name != name)
                continue;

            idle.RemoveAt(i);
            found.Node.Renew();
            return found;
        }
        return null;
    }

    /// <summary>Steps the drops and the fliers. Called once a frame, after the logic and the visual frame.</summary>
    public void DoUpdate(float fTime)
    {
        for (int i = 0; i < lstDrops.Count; i++)
            if (lstDrops[i].IsAlive() && lstDrops[i].IsLive)
                lstDrops[i].DoUpdate(fTime);
        TakeBackOne(lstDrops, _lstDropsRecycle, static drop => !drop.IsLive);
        for (int i = 0; i < lstFlys.Count; i++)
            if (lstFlys[i].IsAlive() && lstFlys[i].IsLive)
                lstFlys[i].DoUpdate(fTime);
        TakeBackOne(lstFlys, _lstFlysRecycle, static flyer => flyer.bIsEnded);
    }

    static void TakeBackOne<T>(List<T> all, List<T> idle, Predicate<T> isDone)
        where T : Component
    {
        for (int i = 0; i < all.Count; i++)
        {
            var one = all[i];
            if (one.IsAlive() && !isDone(one))
                continue;

            all.RemoveAt(i);
            if (!one.IsAlive())
                return;

            one.Node.Active = false;
            idle.Add(one);
            return;
        }
    }

    public void ForcePickAll()
    {
        for (int i = 0; i < lstDrops.Count; i++)
            if (lstDrops[i].IsAlive())
                lstDrops[i].ForceCollect();
    }

    public void ForceDestroyAll()
    {
        DestroyAll(lstDrops);
        DestroyAll(lstFlys);
        DestroyAll(_lstDropsRecycle);
        DestroyAll(_lstFlysRecycle);
    }

    static void DestroyAll<T>(List<T> all)
        where T : Component
    {
        foreach (var one in all)
            if (one.IsAlive())
                Engine.Destroy(one.Node);
        all.Clear();
    }
}
