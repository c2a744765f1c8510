namespace Orvel;

/// <summary>
/// An arrow on an ellipse within its rectangle, shown while no enemy is near. It points to the nearest enemy. If there
/// is none, it points to the zone that the hero has to enter, or else to where the next NPCs will appear. It leads
/// around walls and pits.
/// </summary>
public sealed class UIBattleDirIndicator : Component
{
    const float UPDATE_INTERVAL = 0.3f;

    /// <summary>Seconds without a near enemy before the arrow shows.</summary>
    const float Delay = 2;

    /// <summary>
    /// The arrow points this many metres inside a zone: a hero who only comes up to its edge has not entered it.
    /// </summary>
    const float WellInside = 0.5f;

    /// <summary>The part of the arrow that moves.</summary>
    public Node? trPos;

    /// <summary>The part of the arrow that turns.</summary>
    public Node? trRot;

    /// <summary>Metres within which it looks for enemies.</summary>
    public float fTargetFarDist = 20;

    /// <summary>Metres within which an enemy makes the arrow needless.</summary>
    public float fTargetNearDist = 6;

    [NotData]
    public float fUpdateEllaps = 999;

    /// <summary>Seconds without a near enemy. Starts again from 0 when there is nothing to point at.</summary>
    [NotData]
    public float fHaveTargetPosEllaps;

    [NotData]
    public readonly LinearFloatAngle sfAngle = new();

    [NotData]
    public readonly LinearVector3 sfPos = new();

    protected override void OnFirstStep() => trPos.Show(false);

    protected override void OnStep()
    {
        fUpdateEllaps += Clock.Delta;
        if (fUpdateEllaps >= UPDATE_INTERVAL)
        {
            fUpdateEllaps = 0;
            if (trPos.IsAlive() && Battle.Cur is { } battle && HudParts.Hero is { } hero)
                UpdateDestination(battle, hero);
        }
        sfAngle.DoUpdate(Clock.Delta);
        sfPos.DoUpdate(Clock.Delta);
        if (trPos is not { Active: true })
            return;

        if (trRot.IsAlive())
            trRot.LocalEuler = new(0, 0, sfAngle.fCur);
        trPos.LocalPosition = sfPos.fCur;
    }

    void UpdateDestination(Battle battle, PlayerObj hero)
    {
        var from = hero.GetPos();
        var enemy = battle.IsRunning
            ? battle.ScanOneTarget(hero.GetTeam(), from, fTargetFarDist, "nearest", null)
            : null;
        if (enemy.IsAlive() && Vector3.Distance(from, enemy.GetPos()) < fTargetNearDist)
        {
            _Hide();
            return;
        }
        fHaveTargetPosEllaps += UPDATE_INTERVAL;
        if (fHaveTargetPosEllaps < Delay)
        {
            trPos.Show(false);
            return;
        }
        if (enemy.IsAlive())
            PointTo(battle, from, enemy.GetPos());
        else if (battle.mGameScene?.mBC is { } logic && logic.IsAlive() && logic.FindAwaitedZone() is { } zone)
            PointTo(battle, from, NearestIn(zone, from));
        else if (NextSpawn(battle) is { } spawn)
            PointTo(battle, from, spawn.GetPos());
        else
            _Hide();
    }

    static Vector3 NearestIn(SceneTriggerZone zone, Vector3 from)
    {
        zone.ClampPosInside(from.X, from.Z, from.X, from.Z, WellInside, out float x, out float z);
        return new(x, from.Y, z);
    }

    static IBattleNPCSpawnProcess? NextSpawn(Battle battle)
    {
        for (int i = 0; i < battle.lstNPCSpawnProcess.Count; i++)
            if (battle.lstNPCSpawnProcess[i].GetQueueCount() > 0)
                return battle.lstNPCSpawnProcess[i];
        return null;
    }

    void PointTo(Battle battle, Vector3 from, Vector3 to)
    {
        var start = new Vector2(from.X, from.Z);
        var end = new Vector2(to.X, to.Z);
        var way = (battle.mPathFinder?.FirstStretch(start, end) ?? end) - start;
        bool wasHidden = !trPos!.Active;
        trPos.Active = true;
        var dir = PlayerInput_Self.WorldDir2UIDir(way);
        float angle = UIUtils.DeltaPos2Angle(dir.X, dir.Y);
        var (sin, cos) = MathF.SinCos(angle * Num.DegToRad);
        var area = Node.Get<UiRect>()?.Rect ?? default;
        var at = new Vector3(area.Center + area.Size * 0.5f * new Vector2(sin, cos), 0);
        if (wasHidden)
        {
            sfAngle.StartFresh(-angle);
            sfPos.StartFresh(at);
            return;
        }
        sfAngle.StartByTime(-angle, UPDATE_INTERVAL);
        sfPos.StartByTime(at, UPDATE_INTERVAL);
    }

    void _Hide()
    {
        trPos.Show(false);
        fHaveTargetPosEllaps = 0;
    }
}
