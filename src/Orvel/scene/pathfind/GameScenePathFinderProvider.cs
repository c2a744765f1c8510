using OrvelPathFind;

namespace Orvel;

/// <summary>
/// Finds ways through a stage, on a grid over its walkable sections. What a search has found out about a cell is kept
/// for later searches.
/// </summary>
public sealed class GameScenePathFinderProvider : PathFindMapData
{
    const float HEIGHT_UNKNOWN = 10000;
    const float NoGround = 101;
    const float HighestGround = 100;
    const float SteepestClimb = 0.8f;

    /// <summary>How far a straight way has to stay from a wall or a pit beside it, in metres.</summary>
    const float Clearance = 0.3f;

    /// <summary>Metres between two measurements of the ground along a straight way.</summary>
    const float ProbeStep = 0.25f;

    /// <summary>
    /// Metres that the ground may rise between two measurements: what characters climb, and a little more.
    /// </summary>
    const float HighestStep = 0.31f;
    const float SectionMargin = 5;
    const int HighCost = 10;
    const int Impassable = -1;

    /// <summary>The side of a cell in metres.</summary>
    public static float fCellSize = 1;

    static GameScenePathFinderProvider() => StaticState.Register(() => fCellSize = 1);

    /// <summary>
    /// Cells are only checked for ground and sections in a rectangle around start and end, widened by this margin in
    /// metres. Any other cell counts as <see cref="PathFindInterface.CELL_HIGHCOST"/>.
    /// </summary>
    public float fActiveBoundsMargin = 3;
    public int nSimplifyPathMaxCellsPerSeg = 3;
    const float fRoleRad = 0;
    readonly GameMode? mOwner;
    Rect rectRegion;
    int nCellCountX;
    int nCellCountY;
    (int X, int Y, int Right, int Top) _rectActiveCells;
    float[,] arCellHeight = new float[0, 0];
    int[,] arCellInBounds = new int[0, 0];

    /// <summary>Remembers whether characters can walk up from one cell to a higher one beside it.</summary>
    readonly Dictionary<(GridCell From, GridCell To), bool> climbs = [];

    /// <summary>
    /// The result of the last search of <see cref="FirstStretch"/>, which often looks for the same path again.
    /// </summary>
    readonly GameScenePathFinderResult stretches = new();
    readonly PathFindResult stretchCells = new();
    (GridCell From, GridCell To)? stretchEnds;

    public GameScenePathFinderProvider(GameMode? md)
    {
        mOwner = md;
        _InitRegionBySections();
        PathFindInterface.OnSceneComplete();
    }

    SceneSections? Sections => mOwner?.mGameScene?.mSections;

    void _InitRegionBySections()
    {
        if (Sections is not { Count: > 0 } sections)
            return;

        rectRegion = sections.At(0)!.GetRect();
        for (int i = 1; i < sections.Count; i++)
        {
            var merged = GameUtils.MergeRect(rectRegion, sections.At(i)!.GetRect());
            rectRegion = new(
                merged.X - SectionMargin,
                merged.Y - SectionMargin,
                merged.Width + 2 * SectionMargin,
                merged.Height + 2 * SectionMargin
            );
        }
        nCellCountX = CellsAlong(rectRegion.Width);
        nCellCountY = CellsAlong(rectRegion.Height);
        arCellHeight = new float[nCellCountX, nCellCountY];
        arCellInBounds = new int[nCellCountX, nCellCountY];
        for (int x = 0; x < nCellCountX; x++)
        for (int y = 0; y < nCellCountY; y++)
        {
            arCellHeight[x, y] = HEIGHT_UNKNOWN;
            arCellInBounds[x, y] = PathFindInterface.CELL_UNKNOWN;
        }
    }

    /// <summary>
    /// How many cells fit into a length. 0, and so no grid and no path, unless both the length and the cell size are
    /// above 0.
    /// </summary>
    static int CellsAlong(float length) => length > 0 && fCellSize > 0 ? (int)(length / fCellSize) : 0;

    public override void GetDimentions(out int dimX, out int dimY)
    {
        dimX = nCellCountX;
        dimY = nCellCountY;
    }

    public int PosX2Cell(float x) => (int)MathF.Floor((x - rectRegion.X) / fCellSize);

    public int PosZ2Cell(float z) => (int)MathF.Floor((z - rectRegion.Y) / fCellSize);

    public GridCell Pos2Cell(Vector2 pos) => new(PosX2Cell(pos.X), PosZ2Cell(pos.Y));

    public float CellX2Pos(int cx) => rectRegion.X + (cx + 0.5f) * fCellSize;

    public float CellZ2Pos(int cz) => rectRegion.Y + (cz + 0.5f) * fCellSize;

    public Vector2 Cell2Pos(GridCell cell) => new(CellX2Pos(cell.x), CellZ2Pos(cell.y));

    public float GetTileHeight(int cx, int cz)
    {
        if ((uint)cx >= (uint)nCellCountX || (uint)cz >= (uint)nCellCountY)
            return NoGround;

        ref float height = ref arCellHeight[cx, cz];
        if (height >= HEIGHT_UNKNOWN)
            height = GameSceneEnvironment.CalcGroundY(CellX2Pos(cx), CellZ2Pos(cz), NoGround);
        return height;
    }

    public override int IsTileWalkable(int tileX, int tileY)
    {
        var active = _rectActiveCells;
        if (tileX < active.X || tileX >= active.Right || tileY < active.Y || tileY >= active.Top)
            return PathFindInterface.CELL_HIGHCOST;

        ref int known = ref arCellInBounds[tileX, tileY];
        if (known != PathFindInterface.CELL_UNKNOWN)
            return known;
        if (!HasGround(new(tileX, tileY)))
        {
            known = PathFindInterface.CELL_CLOSE;
            return known;
        }

        bool inSection = Sections?.FindSectionByPosRadius(CellX2Pos(tileX), CellZ2Pos(tileY), fRoleRad, -1) >= 0;
        known = inSection ? PathFindInterface.CELL_WALKABLE : PathFindInterface.CELL_HIGHCOST;
        return known;
    }

    /// <summary>
    /// The cost of a step to a neighbouring cell; negative when either is closed or the climb is too steep. Any drop is
    /// allowed.
    /// </summary>
    public override int GetMoveCost(int fromx, int fromy, int tox, int toy)
    {
        int to = IsTileWalkable(tox, toy);
        if (to == PathFindInterface.CELL_CLOSE || IsTileWalkable(fromx, fromy) == PathFindInterface.CELL_CLOSE)
            return Impassable;
        float rise = GetTileHeight(tox, toy) - GetTileHeight(fromx, fromy);
        if (rise > SteepestClimb * fCellSize)
            return Impassable;
        if (rise > HighestStep && !CanClimb(new(fromx, fromy), new(tox, toy)))
            return Impassable;
        return to == PathFindInterface.CELL_HIGHCOST ? HighCost : 1;
    }

    /// <summary>Does nothing; kept for its callers.</summary>
    public void DrawGizmos() { }

    /// <summary>
    /// The point to walk to first on the way to a destination. This is the destination itself if the straight way is
    /// free, or if no path is found. Otherwise it is the farthest point of the path that can be reached in a straight
    /// line, or the first point if none can.
    /// </summary>
    public Vector2 FirstStretch(Vector2 vPos, Vector2 vDest)
    {
        if (IsStraightWayFree(vPos, vDest))
            return vDest;

        var ends = (Pos2Cell(vPos), Pos2Cell(vDest));
        if (stretchEnds != ends)
        {
            stretchEnds = ends;
            FindPath(vPos, vDest, 0, stretches, stretchCells);
        }
        if (!stretches.bSucc)
            return vDest;

        int last = stretches.Count - 1;
        while (last > 0 && !IsStraightWayFree(vPos, stretches.At(last)))
            last--;
        return stretches.At(last);
    }

    /// <summary>
    /// Whether a character can walk from one point to the other in a straight line: the ground neither rises nor drops
    /// by a step, as it does at a wall or a pit.
    /// </summary>
    public static bool IsStraightWayFree(Vector2 vPos, Vector2 vDest)
    {
        var ahead = Num.Unit(vDest - vPos);
        var aside = new Vector2(ahead.Y, -ahead.X) * Clearance;
        float length = Vector2.Distance(vPos, vDest);
        float left = GameSceneEnvironment.CalcGroundY(vPos.X, vPos.Y, NoGround);
        float right = left;
        for (float gone = ProbeStep; gone < length; gone += ProbeStep)
        {
            var at = vPos + ahead * gone;
            if (!CanStepTo(at + aside, ref right) || !CanStepTo(at - aside, ref left))
                return false;
        }
        return true;
    }

    /// <param name="at">The next point of a way.</param>
    /// <param name="level">The height of the ground at the point before; afterwards, that at the next point.</param>
    static bool CanStepTo(Vector2 at, ref float level)
    {
        float before = level;
        level = GameSceneEnvironment.CalcGroundY(at.X, at.Y, NoGround);
        return MathF.Abs(level - before) < HighestStep;
    }

    /// <summary>
    /// Finds a path to the destination's cell, or to any within <paramref name="nDestRange"/> cells of it.
    /// </summary>
    public GameScenePathFinderResult FindPath(Vector2 vPos, Vector2 vDest, int nDestRange)
    {
        var result = new GameScenePathFinderResult();
        FindPath(vPos, vDest, nDestRange, result, new());
        return result;
    }

    void FindPath(Vector2 vPos, Vector2 vDest, int nDestRange, GameScenePathFinderResult result, PathFindResult cells)
    {
        GridCell start = FirstCell(vPos);
        GridCell end = Pos2Cell(vDest);
        int margin = Num.Round(fActiveBoundsMargin / fCellSize);
        _rectActiveCells = (
            Math.Clamp(Math.Min(start.x, end.x) - margin, 0, nCellCountX),
            Math.Clamp(Math.Min(start.y, end.y) - margin, 0, nCellCountY),
            Math.Clamp(Math.Max(start.x, end.x) + margin, 0, nCellCountX),
            Math.Clamp(Math.Max(start.y, end.y) + margin, 0, nCellCountY)
        );

        var found = PathFindInterface.FindPath(start, end, this, nDestRange, cells);
        result.bSucc = found.isHavePath;
        result.lstPos.Clear();
        if (found.isHavePath && start != Pos2Cell(vPos) && start != found.paths[0])
            result.lstPos.Add(Cell2Pos(start));
        foreach (GridCell cell in found.paths)
            result.lstPos.Add(Cell2Pos(cell));
        result.Simplify(nSimplifyPathMaxCellsPerSeg);
    }

    /// <summary>
    /// The cell at which a path begins: the one that holds the position. When that is out of reach, as on the rim of a
    /// pit or below a ledge, it is the nearest neighbour within reach.
    /// </summary>
    GridCell FirstCell(Vector2 from)
    {
        GridCell own = Pos2Cell(from);
        if (IsInReach(from, own))
            return own;

        GridCell nearest = own;
        float best = float.MaxValue;
        for (int dx = -1; dx <= 1; dx++)
        for (int dy = -1; dy <= 1; dy++)
        {
            var beside = new GridCell(own.x + dx, own.y + dy);
            float away = Vector2.DistanceSquared(from, Cell2Pos(beside));
            if (away >= best || !IsInReach(from, beside))
                continue;

            best = away;
            nearest = beside;
        }
        return nearest;
    }

    bool IsInReach(Vector2 from, GridCell cell) => HasGround(cell) && CanWalk(from, Cell2Pos(cell));

    bool CanClimb(GridCell from, GridCell to)
    {
        if (!climbs.TryGetValue((from, to), out bool can))
        {
            can = CanWalk(Cell2Pos(from), Cell2Pos(to));
            climbs.Add((from, to), can);
        }
        return can;
    }

    /// <summary>Whether the straight way has no step up that is too high to climb. Any drop is allowed.</summary>
    static bool CanWalk(Vector2 from, Vector2 to)
    {
        var step = Num.Unit(to - from) * ProbeStep;
        float level = GameSceneEnvironment.CalcGroundY(from.X, from.Y, NoGround);
        for (float left = Vector2.Distance(from, to); left > 0; left -= ProbeStep)
        {
            from = left > ProbeStep ? from + step : to;
            float before = level;
            level = GameSceneEnvironment.CalcGroundY(from.X, from.Y, NoGround);
            if (level - before > HighestStep)
                return false;
        }
        return true;
    }

    bool HasGround(GridCell cell) => GetTileHeight(cell.x, cell.y) < HighestGround;
}
