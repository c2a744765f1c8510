namespace Orvel;

/// <summary>A box in a stage. The derived classes decide what it does.</summary>
public class SceneZone : Component
{
    /// <summary>Half the size along x, in metres. If the node is not rotated, its scale is ignored.</summary>
    public float fRegionExtendX = 1;

    /// <summary>Half the height.</summary>
    public float fRegionExtendY = 0.1f;

    /// <summary>Half the size along z.</summary>
    public float fRegionExtendZ = 1;

    public bool bIsRotYZero { get; private set; } = true;

    protected override void OnCreated()
    {
        bIsRotYZero = Node.Euler.Y == 0;
        if (fRegionExtendX < 0 || fRegionExtendY < 0 || fRegionExtendZ < 0)
            LogMgr.LogError(LogMgr.LOG_FUNCTION, "Region size not correct!" + Node.Name, true);
    }

    public Vector3 GetPos() => Node.Position;

    public virtual bool _CheckPlayerInZone(PlayerObj plo) => CheckPointInZone2D(plo.GetPos());

    /// <summary>Whether the point is in the box; despite the name, its height counts too.</summary>
    public virtual bool CheckPointInZone2D(Vector3 pos)
    {
        var at = ToZone(pos);
        return IsWithin(at) && MathF.Abs(at.Y) <= fRegionExtendY;
    }

    /// <summary>
    /// Whether the circle's centre is in the box; <see cref="SceneSectionZonePolygon"/> looks at the whole circle.
    /// </summary>
    public virtual bool CheckCircleInZone2D(float x, float z, float radius) =>
        IsWithin(ToZone(new(x, Node.Position.Y, z)));

    Vector3 ToZone(Vector3 pos) => bIsRotYZero ? pos - Node.Position : Node.PointToLocal(pos);

    bool IsWithin(Vector3 at) => MathF.Abs(at.X) <= fRegionExtendX && MathF.Abs(at.Z) <= fRegionExtendZ;

    /// <summary>
    /// Brings a circle back inside after a move from an old position; returns whether that was needed.
    /// </summary>
    public virtual bool ClampPosInside(
        float xold,
        float zold,
        float x,
        float z,
        float radius,
        out float xnew,
        out float znew
    )
    {
        var at = ToZone(new(x, Node.Position.Y, z));
        var to = at with { X = Clamp(at.X, fRegionExtendX - radius), Z = Clamp(at.Z, fRegionExtendZ - radius) };
        xnew = x;
        znew = z;
        if (to == at)
            return false;

        var back = bIsRotYZero ? to + Node.Position : Node.PointToWorld(to);
        xnew = back.X;
        znew = back.Z;
        return true;
    }

    /// <summary>
    /// Keeps a value within ±<paramref name="end"/>. A negative end, as for a circle wider than the zone, is returned.
    /// </summary>
    static float Clamp(float v, float end) => MathF.Min(MathF.Max(v, -end), end);

    /// <summary>
    /// For stage editors: raises negative sizes to 0, and leaves only the turn about the vertical axis.
    /// </summary>
    public void _ValidatePosRot()
    {
        fRegionExtendX = MathF.Max(fRegionExtendX, 0);
        fRegionExtendY = MathF.Max(fRegionExtendY, 0);
        fRegionExtendZ = MathF.Max(fRegionExtendZ, 0);
        var turn = Node.LocalEuler;
        if (turn.X != 0 || turn.Z != 0)
            Node.LocalEuler = new(0, turn.Y, 0);
    }

    /// <summary>Called once a frame while the zone's node is active.</summary>
    public virtual void DoUpdate(float dt) { }
}
