namespace Orvel;

/// <summary>
/// What a scan for targets looks for, where, and which one it chooses. Scans share these records, so nobody may keep
/// one.
/// </summary>
public sealed class PlayerTargetSelectParam
{
    /// <summary>The entity that scans. If there is none, the scan covers all directions.</summary>
    public GameSceneEntity? plScanner;

    /// <summary>A bit for each team.</summary>
    public uint nTeamBitMask = uint.MaxValue;
    public eScanTargetShapeType eShape;
    public readonly CircleFan2D shCircleFan = new(default, 999, 0, 180);
    public PlayerDef.eTargetSort eSort;

    /// <summary>Options that exclude more characters; see <see cref="ScanFilter"/>.</summary>
    public FunctionParamSet? fps;

    public Vector3 vCenter
    {
        get => shCircleFan.vCenter;
        set => shCircleFan.vCenter = value;
    }

    public void SetZero()
    {
        plScanner = null;
        nTeamBitMask = uint.MaxValue;
        eShape = eScanTargetShapeType.circle;
        eSort = PlayerDef.eTargetSort.eDefault;
        fps = null;
        SetCircle(default, 9999);
    }

    /// <summary>Looks in all directions from the centre.</summary>
    public void SetCircle(Vector3 center, float radius)
    {
        shCircleFan.vCenter = center;
        shCircleFan.fRadius = radius;
        shCircleFan.fAngleFront = 0;
        shCircleFan.fAngleRange = 180;
    }

    public static uint TargetTeamToBitMask(int team, bool inverse) =>
        inverse ? InverseTeamBitMask(1u << team) : 1u << team;

    public static uint InverseTeamBitMask(uint mask) => ~mask;

    public static bool CheckTeam(int team, uint mask) => (mask & (1u << team)) != 0;
}
