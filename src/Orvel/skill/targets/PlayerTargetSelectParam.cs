namespace Orvel;

/// <summary>
/// Whom to look for, where, and whom to take. Shared records serve one scan after the other: nobody may keep one.
/// </summary>
public sealed class PlayerTargetSelectParam
{
    /// <summary>Who looks; only with one the fan has a direction.</summary>
    public GameSceneEntity? plScanner;

    /// <summary>A bit for each team.</summary>
    public uint nTeamBitMask = uint.MaxValue;
    public eScanTargetShapeType eShape;
    public readonly CircleFan2D shCircleFan = new(default, 999, 0, 180);
    public PlayerDef.eTargetSort eSort;

    /// <summary>More filters.</summary>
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

    /// <summary>All round the place.</summary>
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
