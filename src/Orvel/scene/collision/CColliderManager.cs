namespace Orvel;

/// <summary>Finds out which boxes of a battle touch, and notifies each active one of its new contacts.</summary>
public sealed class CColliderManager
{
    static readonly Comparison<GameColliderBox> byID = static (a, b) => a.nInstanceID.CompareTo(b.nInstanceID);

    /// <summary>
    /// The active boxes: those with <see cref="AABBColiderParams.bIsActiveCollider"/>, even if they are switched off.
    /// </summary>
    public List<GameColliderBox> lstRigidBodys { get; } = [];

    /// <summary>All boxes, the active ones too, sorted by id.</summary>
    public List<GameColliderBox> lstColliders { get; } = [];
    readonly List<GameColliderBox> lstCollidersCurrent = [];
    int _nInstanceIDGen = 1;

    public void AddCollider(GameColliderBox collider)
    {
        collider.nInstanceID = _nInstanceIDGen++;
        if (collider.mParams.bIsActiveCollider)
            Insert(lstRigidBodys, collider);
        Insert(lstColliders, collider);
    }

    /// <summary>
    /// Adds the box unless it is listed, and sorts by id. A box that is registered again has a new id and moves to the
    /// end.
    /// </summary>
    static void Insert(List<GameColliderBox> list, GameColliderBox box)
    {
        if (!list.Contains(box))
            list.Add(box);
        list.Sort(byID);
    }

    public GameColliderBox? FindRigidBody(int id) => Find(lstRigidBodys, id);

    public GameColliderBox? FindCollider(int id) => Find(lstColliders, id);

    static GameColliderBox? Find(List<GameColliderBox> list, int id)
    {
        for (int i = 0; i < list.Count; i++)
            if (list[i].nInstanceID == id)
                return list[i];
        return null;
    }

    public bool RemoveRigid(int id) => FindRigidBody(id) is { } box && lstRigidBodys.Remove(box);

    public bool RemoveCollider(int id) => FindCollider(id) is { } box && lstColliders.Remove(box);

    public void RemoveCollider(GameColliderBox collider) => RemoveColliderImme(collider.nInstanceID);

    public void RemoveColliderImme(int iInstanceID)
    {
        RemoveRigid(iInstanceID);
        RemoveCollider(iInstanceID);
    }

    /// <summary>
    /// Finds the contacts of each active box, and notifies it of the new ones. Its handler may add boxes or switch
    /// boxes off meanwhile.
    /// </summary>
    public void Update()
    {
        lstRigidBodys.RemoveAll(isGone);
        lstColliders.RemoveAll(isGone);
        for (int i = 0; i < lstRigidBodys.Count; i++)
        {
            var body = lstRigidBodys[i];
            if (!body.IsOn)
                continue;

            for (int k = 0; k < lstColliders.Count; k++)
            {
                var box = lstColliders[k];
                if (box != body && box.IsOn && HasLiveOwner(box) && GameColliderUtils.CheckCollideWithOther(body, box))
                    lstCollidersCurrent.Add(box);
            }
            body.ProcessDifference(lstCollidersCurrent);
            lstCollidersCurrent.Clear();
        }
    }

    static readonly Predicate<GameColliderBox> isGone = static box => box.bDestroyed || !box.IsAlive();

    static bool HasLiveOwner(GameColliderBox box) =>
        box.mParams.compOwner is { } owner && owner.IsAlive() && owner.Node.IsLive;

    public int GetColliderCount() => CountOn(lstColliders);

    public int GetRigidBodyCount() => CountOn(lstRigidBodys);

    static int CountOn(List<GameColliderBox> list)
    {
        int count = 0;
        for (int i = 0; i < list.Count; i++)
            if (list[i].IsOn)
                count++;
        return count;
    }

    public void Release() => Clear();

    public void Clear()
    {
        lstRigidBodys.Clear();
        lstColliders.Clear();
        lstCollidersCurrent.Clear();
    }

    public string GetDebugInfo() => $"colm:r={lstRigidBodys.Count},c={lstColliders.Count}";
}
