namespace Orvel;

/// <summary>A collision box that moves with its node, such as a hit box or an attack box.</summary>
public class GameColliderBox : Component
{
    public AABBColiderParams mParams;

    /// <summary>Whether a new contact of this box also notifies the other box.</summary>
    public bool bIsExecuteCallBackBoth;
    public Vector3 _vMin;
    public Vector3 _vMax;
    public bool bEnableCol;
    public bool bDestroyed;
    public int nInstanceID;

    /// <summary>
    /// The distance on the ground from the node to the farthest corner of the box, without the node's scale.
    /// </summary>
    public float fRadius2DCached = 1;

    /// <summary>The ids of the boxes that this one touched in the last step.</summary>
    public readonly List<int> lstCollidersLast = [];

    static readonly List<int> before = [];

    public Vector3 Min => _vMin;
    public Vector3 Max => _vMax;
    public Vector3 Size => _vMax - _vMin;

    /// <summary>Registers the box with the battle that its owner is in.</summary>
    public void DoInit(AABBColiderParams ColParam)
    {
        nInstanceID = 0;
        mParams = ColParam;
        BattleOf(ColParam.compOwner)?.mAttackCollision?.AddCollider(this);
    }

    /// <summary>
    /// The battle of the entity that owns the box, directly or through a part of its body. Without such an entity, the
    /// current battle.
    /// </summary>
    static Battle? BattleOf(Component? owner)
    {
        var entity = owner as GameSceneEntity ?? owner?.Node.Above<GameSceneEntity>();
        return entity == null ? Battle.Cur : entity.Battle;
    }

    public void DoInit(bool bIsActiveCollider, string sTag, Component? compOwner) =>
        DoInit(
            new()
            {
                bIsActiveCollider = bIsActiveCollider,
                sTag = sTag,
                compOwner = compOwner,
            }
        );

    public void SetMinMax(Vector3 vMin, Vector3 vMax)
    {
        _vMin = vMin;
        _vMax = vMax;
        RefreshRadius2D();
    }

    public void SetBounds(Vector3 min, Vector3 max) => SetMinMax(min, max);

    public void SetBounds(float xmin, float ymin, float zmin, float xmax, float ymax, float zmax) =>
        SetMinMax(new(xmin, ymin, zmin), new(xmax, ymax, zmax));

    public void RefreshRadius2D() =>
        fRadius2DCached = GameUtils.Magnitude2(
            MathF.Max(MathF.Abs(_vMin.X), MathF.Abs(_vMax.X)),
            MathF.Max(MathF.Abs(_vMin.Z), MathF.Abs(_vMax.Z))
        );

    /// <summary>
    /// Switches the box on or off. An active box that is switched on again is notified of all its contacts again.
    /// </summary>
    public void SetEnabled(bool v)
    {
        if (v == bEnableCol)
            return;

        bEnableCol = v;
        if (!v)
            lstCollidersLast.Clear();
    }

    /// <summary>Marks the box, so that the manager drops it at its next step.</summary>
    public void Release()
    {
        bDestroyed = true;
        lstCollidersLast.Clear();
    }

    /// <summary>Whether the box is switched on, and neither released nor destroyed.</summary>
    internal bool IsOn => bEnableCol && !bDestroyed && this.IsAlive();

    /// <summary>
    /// Calls <see cref="OnCustomTriggerEnter"/> for each of the current contacts that the last step did not have. A
    /// handler may switch off boxes that are still to come: they are skipped.
    /// </summary>
    public void ProcessDifference(List<GameColliderBox> current)
    {
        before.Clear();
        before.AddRange(lstCollidersLast);
        // This list must be filled before the handlers run. A handler may switch this box off, which clears the list:
        // all contacts are then new when the box is on again.
        lstCollidersLast.Clear();
        for (int i = 0; i < current.Count; i++)
            lstCollidersLast.Add(current[i].nInstanceID);
        for (int i = 0; i < current.Count && !bDestroyed; i++)
        {
            var other = current[i];
            if (before.Contains(other.nInstanceID))
                continue;
            if (!other.IsOn)
            {
                lstCollidersLast.Remove(other.nInstanceID); // the contact is new when the other box is on again
                continue;
            }

            Tell(this, other);
            if (bIsExecuteCallBackBoth && other.IsOn && !bDestroyed)
                Tell(other, this);
        }
    }

    /// <summary>
    /// Notifies a box of a contact. If its handler fails, that is only logged, so that the box's other contacts are
    /// still handled.
    /// </summary>
    static void Tell(GameColliderBox box, GameColliderBox other)
    {
        try
        {
            box.OnCustomTriggerEnter(other);
        }
        catch (Exception e)
        {
            LogMgr.LogOnce(LogMgr.LOG_FUNCTION, $"{GameUtils.GetComponentPathFromRoot(box)} fails to hit: {e}");
        }
    }

    public virtual Vector3 GetOriginPos() => Node.Position;

    /// <summary>
    /// Called when an active box begins to touch another one. The other box is only notified if the active one has
    /// <see cref="bIsExecuteCallBackBoth"/>.
    /// </summary>
    public virtual void OnCustomTriggerEnter(GameColliderBox other) { }
}
