namespace Orvel;

// Scans for targets. Ties go to the first in the roster.
public partial class Battle
{
    /// <summary>A fan that reaches this many degrees to either side is a whole circle.</summary>
    const float FullCircle = 180;

    /// <summary>Lower values of the option "face" are ignored.</summary>
    const float LeastFaceOption = -999;

    /// <summary>Shared by all scans below: nobody may keep it.</summary>
    static readonly PlayerTargetSelectParam _TargetSelParam_Prealloc = new();
    readonly List<TargetPlayerAndDistance> scanned = [];

    /// <summary>Scans for a target as <paramref name="param"/> says; null if there is none.</summary>
    public PlayerObj? _ScanOneTarget(PlayerTargetSelectParam param)
    {
        var filter = new ScanFilter(param.fps);
        scanned.Clear();
        foreach (var character in Characters)
        {
            if (!_CheckPlayerInTargetScanRange(character, param) || !CanBeTarget(character, param, filter))
                continue;
            if (param.eSort == PlayerDef.eTargetSort.eDefault)
                return character;

            scanned.Add(new(Vector3.DistanceSquared(character.GetPos(), param.vCenter), character));
        }
        if (scanned.Count == 0)
            return null;

        // For a single candidate, no random number is taken from the battle's stream.
        var chosen = scanned.Count == 1 ? scanned[0].pl : Choose(param.eSort);
        scanned.Clear();
        return chosen;
    }

    PlayerObj? Choose(PlayerDef.eTargetSort sort)
    {
        if (sort == PlayerDef.eTargetSort.eRandom)
        {
            int index = mRandCache.RangeI(0, scanned.Count);
            BattleLog.LogDraw(index, "Script");
            return scanned[index].pl;
        }
        if (sort is not (PlayerDef.eTargetSort.eNearest or PlayerDef.eTargetSort.eFarest))
            return null;

        var best = scanned[0];
        foreach (var candidate in scanned)
        {
            bool isBetter =
                sort == PlayerDef.eTargetSort.eNearest
                    ? candidate.distsq < best.distsq
                    : candidate.distsq > best.distsq;
            if (isBetter)
                best = candidate;
        }
        return best.pl;
    }

    /// <summary>
    /// Whether the character is within the circle or fan of <paramref name="param"/>. Differences in height count
    /// towards the distance, but not towards the angle.
    /// </summary>
    public bool _CheckPlayerInTargetScanRange(PlayerObj pl, PlayerTargetSelectParam param)
    {
        var fan = param.shCircleFan;
        var way = pl.GetPos() - fan.vCenter;
        if (way.LengthSquared() >= fan.fRadius * fan.fRadius)
            return false;

        if (fan.fAngleRange >= FullCircle || !param.plScanner.IsAlive())
            return true;

        return PlayerDef.DeltaFaceAbs(PlayerDef.Dir2Face(way.X, way.Z), fan.fAngleFront) <= fan.fAngleRange;
    }

    /// <summary>
    /// Whether the character can be a target, is on one of the teams of <paramref name="param"/>, and passes its
    /// <see cref="ScanFilter"/>.
    /// </summary>
    public bool _CheckCanSetTarget(PlayerObj? pl, PlayerTargetSelectParam param) =>
        pl.IsAlive() && CanBeTarget(pl, param, new(param.fps));

    static bool CanBeTarget(PlayerObj pl, PlayerTargetSelectParam param, in ScanFilter filter) =>
        pl.IsValidTarget() && PlayerTargetSelectParam.CheckTeam(pl.GetTeam(), param.nTeamBitMask) && filter.Lets(pl);

    /// <summary>
    /// Finds a target of another team within the radius. <paramref name="sSort"/> is "nearest", "farest" or "random";
    /// anything else takes the first in the roster.
    /// </summary>
    public PlayerObj? ScanOneTarget(int nScannerTeam, Vector3 vpos, float fRadius, string sSort, object? oFps) =>
        _ScanOneTarget(Circle(nScannerTeam, vpos, fRadius, sSort, FunctionParamSet.AutoConvertFrom(oFps)));

    /// <summary>
    /// Like <see cref="ScanOneTarget"/>, but can search only a fan. It has these options besides the filters, all in
    /// degrees. "facerange": how far the fan reaches to either side; by default 180, which is a whole circle.
    /// "faceoffset": how far the fan is turned away from the direction in which the scanner faces. "face": the
    /// direction of the fan in the scene; "faceoffset" is then ignored.
    /// </summary>
    public PlayerObj? ScanOneTarget_Shape(
        GameSceneEntity scanner,
        Vector3 vpos,
        float fRadius,
        string sSort,
        object? oFps
    )
    {
        var fps = FunctionParamSet.AutoConvertFrom(oFps);
        var param = Fan(scanner, vpos, fRadius, sSort, fps);
        float face = fps?.SafeF("face", float.MinValue) ?? float.MinValue;
        if (face >= LeastFaceOption)
            param.shCircleFan.fAngleFront = face;
        return _ScanOneTarget(param);
    }

    /// <summary>All targets of other teams within the radius.</summary>
    public PlayerList ScanMultipleTarget(int nScannerTeam, Vector3 vpos, float fRadius, object? oFps) =>
        ScanAll(Circle(nScannerTeam, vpos, fRadius, "", FunctionParamSet.AutoConvertFrom(oFps)));

    /// <summary>
    /// Like <see cref="ScanMultipleTarget"/>, but with the fan of <see cref="ScanOneTarget_Shape"/>. The option "face"
    /// is ignored.
    /// </summary>
    public PlayerList ScanMultipleTarget_Shape(GameSceneEntity scanner, Vector3 vpos, float fRadius, object? oFps) =>
        ScanAll(Fan(scanner, vpos, fRadius, "", FunctionParamSet.AutoConvertFrom(oFps)));

    static PlayerTargetSelectParam Circle(
        int nScannerTeam,
        Vector3 vpos,
        float fRadius,
        string sSort,
        FunctionParamSet? fps
    )
    {
        var param = _TargetSelParam_Prealloc;
        param.SetZero();
        param.nTeamBitMask = PlayerTargetSelectParam.TargetTeamToBitMask(nScannerTeam, true);
        param.SetCircle(vpos, fRadius);
        param.eSort = PlayerDef.String2TargetSort(sSort);
        param.fps = fps;
        return param;
    }

    static PlayerTargetSelectParam Fan(
        GameSceneEntity scanner,
        Vector3 vpos,
        float fRadius,
        string sSort,
        FunctionParamSet? fps
    )
    {
        var param = Circle(scanner.GetTeam(), vpos, fRadius, sSort, fps);
        param.plScanner = scanner;
        param.shCircleFan.fAngleFront = scanner.GetFace() + (fps?.SafeF("faceoffset", 0) ?? 0);
        param.shCircleFan.fAngleRange = fps?.SafeF("facerange", FullCircle) ?? FullCircle;
        return param;
    }

    PlayerList ScanAll(PlayerTargetSelectParam param)
    {
        var filter = new ScanFilter(param.fps);
        var found = new PlayerList();
        foreach (var character in Characters)
            if (CanBeTarget(character, param, filter) && _CheckPlayerInTargetScanRange(character, param))
                found.Add(character);
        return found;
    }
}
