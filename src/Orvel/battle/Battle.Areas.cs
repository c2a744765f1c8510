namespace Orvel;

// What depends on positions: auras, what is near, what blocks the way, where a character may stand, and new zones.
public partial class Battle
{
    /// <summary>The methods of <see cref="ClampPosInsideSections"/>.</summary>
    enum ClampMethod
    {
        ToWayPoint,
        IntoSectionOfWayPoint,
        IntoFocusedSection,
    }

    /// <summary>The distance that <see cref="CheckCollideWithPlayer"/> gives when nobody is in the way.</summary>
    const float FreeWay = 99999;

    /// <summary>In metres. A shorter move is never blocked.</summary>
    const float MinMove = 0.001f;

    /// <summary>Characters do not block each other if one stands this many metres or more above the other.</summary>
    const float BlockingHeight = 2;

    /// <summary>
    /// Gives a ustate to all living characters within a circle that match <paramref name="targ"/>, an
    /// <see cref="UstateAuroraTarget"/>. Differences in height are ignored. Does nothing without a caster, or while the
    /// battle is on hold.
    /// </summary>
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

        var ustate = new UstateStartParam(nUstate, fDur, fStr, nOverlap, new() { caster = mCaster });
        foreach (var pl in Characters)
        {
            if (!pl.Node.IsLive || !Lives(pl) || !PlayerDef.CheckAuroraTargetFilter(mCaster, pl, targ))
                continue;

            var way = (pl.GetPos() - pos) with { Y = 0 };
            if (way.LengthSquared() <= fRadius * fRadius)
                pl.mUstateMgr?.AddUstate(ustate);
        }
    }

    /// <summary>The nearest opponent within the radius who is lying on the ground; null for none.</summary>
    public PlayerObj? GetNearestGroundLieTarget(PlayerObj plGrabber, float fRadius)
    {
        int team = NegativeTeam(plGrabber.GetTeam());
        float nearestSquared = fRadius * fRadius;
        PlayerObj? nearest = null;
        foreach (var character in Characters)
        {
            if (!Lives(character) || character.GetTeam() != team || character.mStateMgr?.IsLieState() != true)
                continue;

            float distanceSquared = Vector3.DistanceSquared(character.GetPos(), plGrabber.GetPos());
            if (distanceSquared < nearestSquared)
            {
                nearestSquared = distanceSquared;
                nearest = character;
            }
        }
        return nearest;
    }

    /// <summary>The nearest weapon within the radius that nobody holds; null for none.</summary>
    public WeaponObj? GetNearestPickableWeaponObj(PlayerObj plPicker, float fRadius)
    {
        float nearestSquared = fRadius * fRadius;
        WeaponObj? nearest = null;
        foreach (var weapon in lstWeaponObj)
        {
            if (!weapon.IsAlive() || weapon.mOwner.IsAlive())
                continue;

            float distanceSquared = Vector3.DistanceSquared(weapon.GetPos(), plPicker.GetPos());
            if (distanceSquared < nearestSquared)
            {
                nearestSquared = distanceSquared;
                nearest = weapon;
            }
        }
        return nearest;
    }

    /// <summary>
    /// Whether an opponent, dead or alive, is in the way of a move along x. <paramref name="fDistance"/> is how far the
    /// character can go before the nearest one is within the margin.
    /// </summary>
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

        bool isBlocked = false;
        foreach (var other in Characters)
        {
            if (!other.Node.IsLive || other.GetTeam() == pl.GetTeam())
                continue;

            var way = other.GetPos() - pl.GetPos();
            float ahead = fDeltaMove > 0 ? way.X : -way.X;
            bool isAlongMove = ahead >= -fMoveMargin && ahead <= MathF.Abs(fDeltaMove) + fMoveMargin;
            bool isInLane = MathF.Abs(way.Y) < BlockingHeight && MathF.Abs(way.Z) <= fHalfWidth;
            if (!isAlongMove || !isInLane)
                continue;

            isBlocked = true;
            fDistance = MathF.Min(fDistance, MathF.Max(ahead - fMoveMargin, 0));
        }
        return isBlocked;
    }

    /// <summary>
    /// Moves a point to where one can walk. Method 0: onto the nearest way point; 1: into the section of that way
    /// point; 2: into the focused section.
    /// </summary>
    public Vector3 ClampPosInsideSections(Vector3 pos, int nMethod, bool bGround)
    {
        pos = (ClampMethod)nMethod switch
        {
            ClampMethod.ToWayPoint => NearestWayPoint(pos) ?? pos,
            ClampMethod.IntoSectionOfWayPoint => ClampIntoSectionOfWayPoint(pos),
            ClampMethod.IntoFocusedSection => GetFocusedSection()?.NearestPointInside(pos) ?? pos,
            _ => pos,
        };
        if (bGround)
            GameSceneEnvironment.SnapToGround(ref pos);
        return pos;
    }

    Vector3? NearestWayPoint(Vector3 pos) => mGameScene?.mWayPtMgr.FindNearestWayPoint(pos.X, pos.Z, false)?.GetPos();

    Vector3 ClampIntoSectionOfWayPoint(Vector3 pos)
    {
        if (NearestWayPoint(pos) is not { } wayPoint)
            return pos;

        var sections = mGameScene?.mSections;
        if (sections?.At(sections.FindSectionByPosRadius(wayPoint.X, wayPoint.Z, 0, -1)) is not { } section)
            return wayPoint;

        section.ClampPosInside(wayPoint.X, wayPoint.Z, pos.X, pos.Z, 0, out float x, out float z);
        return new(x, wayPoint.Y, z);
    }

    /// <inheritdoc cref="BattleScene.CreateSceneZone"/>
    public SceneTriggerZone? CreateSceneZone(
        Vector3 vPos,
        Vector3 vExtend,
        string sTarget,
        int nSceneEvent,
        int nSceneEventParam,
        object? oFps
    ) => Stage?.CreateSceneZone(vPos, vExtend, sTarget, nSceneEvent, nSceneEventParam, oFps);
}
