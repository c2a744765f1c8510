namespace Orvel;

// Who is where: targets, auras, and what stands in the way. Of equals the first in the roster counts.
public partial class Battle
{
    const float FreeWay = 99999;
    const float MinMove = 0.001f;
    const float SameHeight = 2;

    /// <summary>One record serves every scan: nobody may keep it.</summary>
    static readonly PlayerTargetSelectParam _TargetSelParam_Prealloc = new();
    readonly List<TargetPlayerAndDistance> scanned = [];

    /// <summary>The extra filters of a scan, read once for all candidates.</summary>
    readonly struct ScanFilter(FunctionParamSet? fps)
    {
        readonly int ustate = fps?.SafeI("ustate", 0) ?? 0;
        readonly int noustate = fps?.SafeI("noustate", 0) ?? 0;
        readonly int npcgroup = fps?.SafeI("npcgroup", 0) ?? 0;
        readonly int npcidx = fps?.SafeI("npcidx", 0) ?? 0;
        readonly long tags = fps?.GetS("ustatetag") is { Length: > 0 } names ? Ustate.TagMaskByTagName(names) : 0;
        readonly bool tagged = fps?.GetS("ustatetag") is { Length: > 0 };
        readonly bool nolie = fps != null && fps.SafeI("nolie", 0) == 1;
        readonly PlayerObj? except = fps?.Get("exceptplayer") as PlayerObj;

        public bool Lets(PlayerObj pl)
        {
            if (pl.mUstateMgr is { } ustates)
            {
                if ((ustate != 0 && !ustates.UstateExist(ustate)) || (noustate != 0 && ustates.UstateExist(noustate)))
                    return false;
                if (tagged && ustates.FindByTagMask(tags) == null)
                    return false;
            }
            else if (tagged)
                return false;
            return (npcgroup == 0 || pl.GroupID == npcgroup)
                && (npcidx == 0 || pl.cls == npcidx)
                && !(nolie && pl.mStateMgr?.IsLieState() == true)
                && (except is null || pl != except);
        }
    }

    public PlayerObj? _ScanOneTarget(PlayerTargetSelectParam param)
    {
        var filter = new ScanFilter(param.fps);
        scanned.Clear();
        for (int i = 0; i < mPlayerManager?.Count; i++)
        {
            if (
                mPlayerManager.At(i).mPlayerObj is not { } pl
                || !pl.IsAlive()
                || !_CheckPlayerInTargetScanRange(pl, param)
                || !CanBeTarget(pl, param, filter)
            )
                continue;
            if (param.eSort == PlayerDef.eTargetSort.eDefault)
                return pl;

            scanned.Add(new(Vector3.DistanceSquared(pl.GetPos(), param.vCenter), pl));
        }
        if (scanned.Count == 0)
            return null;

        // With only one the stream of the fight stays where it is.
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
        for (int i = 1; i < scanned.Count; i++)
            if (
                sort == PlayerDef.eTargetSort.eNearest
                    ? scanned[i].distsq < best.distsq
                    : scanned[i].distsq > best.distsq
            )
                best = scanned[i];
        return best.pl;
    }

    /// <summary>The height counts, too. The range is that to either side.</summary>
    public bool _CheckPlayerInTargetScanRange(PlayerObj pl, PlayerTargetSelectParam param)
    {
        var fan = param.shCircleFan;
        var way = pl.GetPos() - fan.vCenter;
        if (way.LengthSquared() >= fan.fRadius * fan.fRadius)
            return false;

        return fan.fAngleRange >= 180
            || !param.plScanner.IsAlive()
            || PlayerDef.DeltaFaceAbs(PlayerDef.Dir2Face(way.X, way.Z), fan.fAngleFront) <= fan.fAngleRange;
    }

    /// <summary>Filters: ustate, noustate, ustatetag, npcgroup, npcidx, nolie, exceptplayer.</summary>
    public bool _CheckCanSetTarget(PlayerObj? pl, PlayerTargetSelectParam param) =>
        pl.IsAlive() && CanBeTarget(pl, param, new(param.fps));

    static bool CanBeTarget(PlayerObj pl, PlayerTargetSelectParam param, in ScanFilter filter) =>
        pl.IsValidTarget() && PlayerTargetSelectParam.CheckTeam(pl.GetTeam(), param.nTeamBitMask) && filter.Lets(pl);

    public PlayerObj? ScanOneTarget(int nScannerTeam, Vector3 vpos, float fRadius, string sSort, object? oFps) =>
        _ScanOneTarget(Circle(nScannerTeam, vpos, fRadius, sSort, FunctionParamSet.AutoConvertFrom(oFps)));

    /// <summary>Within a fan before the scanner. Options besides the filters: face, faceoffset, facerange.</summary>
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
        if (fps?.SafeF("face", -1000) is >= -999 and var face)
            param.shCircleFan.fAngleFront = face;
        return _ScanOneTarget(param);
    }

    public PlayerList ScanMultipleTarget(int nScannerTeam, Vector3 vpos, float fRadius, object? oFps) =>
        ScanAll(Circle(nScannerTeam, vpos, fRadius, "", FunctionParamSet.AutoConvertFrom(oFps)));

    /// <summary>Always before the scanner, whatever "face" says.</summary>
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
        param.shCircleFan.fAngleRange = fps?.SafeF("facerange", 180) ?? 180;
        return param;
    }

    PlayerList ScanAll(PlayerTargetSelectParam param)
    {
        var filter = new ScanFilter(param.fps);
        var found = new PlayerList();
        for (int i = 0; i < mPlayerManager?.Count; i++)
            if (
                mPlayerManager.At(i).mPlayerObj is { } pl
                && pl.IsAlive()
                && CanBeTarget(pl, param, filter)
                && _CheckPlayerInTargetScanRange(pl, param)
            )
                found.Add(pl);
        return found;
    }

    /// <summary>Gives a unit state to all of that kind within a circle on the ground.</summary>
    public void EmitAurora(
        PlayerObj? mCaster,
        Vector3 pos,
        int targ,
        int nUstate,
        float fDur,
        float fStr,
        float fRadius,
        int nOverlap
    )
    {
        if (fRadius <= 0 || mHoldBattleLogic || nUstate == 0 || !mCaster.IsAlive())
            return;

        for (int i = 0; i < mPlayerManager?.Count; i++)
        {
            if (
                mPlayerManager.At(i).mPlayerObj is not { } pl
                || !pl.IsAlive()
                || !pl.Node.IsLive
                || pl.IsHPZero
                || !PlayerDef.CheckAuroraTargetFilter(mCaster, pl, targ)
            )
                continue;

            var way = pl.GetPos() - pos;
            if (way.X * way.X + way.Z * way.Z > fRadius * fRadius)
                continue;

            pl.mUstateMgr?.AddUstate(
                new UstateStartParam
                {
                    nUstateID = nUstate,
                    fDuration = fDur,
                    fStrengthInit = fStr,
                    nOverlap = nOverlap,
                    SkSS = new() { caster = mCaster },
                }
            );
        }
    }

    /// <summary>An enemy on the ground, to be grabbed.</summary>
    public PlayerObj? GetNearestGroundLieTarget(PlayerObj plGrabber, float fRadius)
    {
        int team = NegativeTeam(plGrabber.GetTeam());
        float best = fRadius * fRadius;
        PlayerObj? nearest = null;
        for (int i = 0; i < mPlayerManager?.Count; i++)
        {
            if (
                mPlayerManager.At(i).mPlayerObj is not { } pl
                || !Lives(pl)
                || pl.GetTeam() != team
                || pl.mStateMgr?.IsLieState() != true
            )
                continue;

            if (Vector3.DistanceSquared(pl.GetPos(), plGrabber.GetPos()) is var distance && distance < best)
            {
                best = distance;
                nearest = pl;
            }
        }
        return nearest;
    }

    public WeaponObj? GetNearestPickableWeaponObj(PlayerObj plPicker, float fRadius)
    {
        float best = fRadius * fRadius;
        WeaponObj? nearest = null;
        for (int i = 0; i < lstWeaponObj.Count; i++)
        {
            if (!lstWeaponObj[i].IsAlive() || lstWeaponObj[i].mOwner.IsAlive())
                continue;

            if (Vector3.DistanceSquared(lstWeaponObj[i].GetPos(), plPicker.GetPos()) is var distance && distance < best)
            {
                best = distance;
                nearest = lstWeaponObj[i];
            }
        }
        return nearest;
    }

    /// <summary>Whether an opponent stands in the way of a move along x, and how far it can go.</summary>
    public bool CheckCollideWithPlayer(
        PlayerObj pl,
        float fHalfWidth,
        float fMoveMargin,
        float fDeltaMove,
        out float fDistance
    )
    {
        fDistance = FreeWay;
        if (MathF.Abs(fDeltaMove) <= MinMove)
            return false;

        var at = pl.GetPos();
        float low = MathF.Min(at.X, at.X + fDeltaMove) - fMoveMargin,
            high = MathF.Max(at.X, at.X + fDeltaMove) + fMoveMargin;
        bool blocked = false;
        for (int i = 0; i < mPlayerManager?.Count; i++)
        {
            if (
                mPlayerManager.At(i).mPlayerObj is not { } other
                || !other.IsAlive()
                || !other.Node.IsLive
                || other.GetID() == pl.GetID()
                || other.GetTeam() == pl.GetTeam()
            )
                continue;

            var there = other.GetPos();
            if (
                there.X < low
                || there.X > high
                || MathF.Abs(there.Y - at.Y) >= SameHeight
                || MathF.Abs(there.Z - at.Z) > fHalfWidth
            )
                continue;

            blocked = true;
            fDistance = MathF.Min(
                fDistance,
                MathF.Max((fDeltaMove > 0 ? there.X - at.X : at.X - there.X) - fMoveMargin, 0)
            );
        }
        return blocked;
    }

    /// <summary>0: to the nearest way point; 1: into the section of that way point; 2: into the focused section.</summary>
    public Vector3 ClampPosInsideSections(Vector3 pos, int nMethod, bool bGround)
    {
        if (nMethod is 0 or 1 && mGameScene?.mWayPtMgr.FindNearestWayPoint(pos.X, pos.Z, false) is { } point)
        {
            var at = point.GetPos();
            pos =
                nMethod == 0
                    ? at
                    : Clamp(
                        mGameScene.mSections is { } all ? all.At(all.FindSectionByPosRadius(at.X, at.Z, 0, -1)) : null,
                        at,
                        pos
                    ) with
                    {
                        Y = at.Y,
                    };
        }
        else if (nMethod == 2 && GetFocusedSection() is { } focused)
            pos = Clamp(focused, pos, pos);
        if (bGround)
            GameSceneEnvironment.SnapToGround(ref pos);
        return pos;
    }

    static Vector3 Clamp(SceneSectionZone? section, Vector3 inside, Vector3 pos)
    {
        if (section == null)
            return inside;

        section.ClampPosInside(inside.X, inside.Z, pos.X, pos.Z, 0, out float x, out float z);
        return pos with { X = x, Z = z };
    }

    public SceneTriggerZone? CreateSceneZone(
        Vector3 vPos,
        Vector3 vExtend,
        string sTarget,
        int nSceneEvent,
        int nSceneEventParam,
        object? oFps
    ) => Stage?.CreateSceneZone(vPos, vExtend, sTarget, nSceneEvent, nSceneEventParam, oFps);
}
