using Orvel;
using Vorn.Lua;

namespace OrvelPathFind;

/// <summary>
/// Searches for a path by spreading from the start in waves. Each wave raises the cost limit a little, and a cell
/// spreads to its neighbours once the limit allows it. So the path costs little more than the cheapest one.
/// </summary>
[Script("OrvelPathFind.PathFindAgent")]
public sealed class PathFindAgent
{
    enum State : byte
    {
        None,
        Open,
        Closed,
    }

    struct Cell
    {
        /// <summary>The number of the search that the other fields belong to.</summary>
        internal int Search;
        internal int Cost;
        internal GridCell From;
        internal State State;
        internal bool IsEnd;
    }

    const int DIR4_ADD_COST = 2;
    const int DIAGON_ADD_COST = 3;
    const int CostPerWave = 2;
    const int LongestPath = 1000;
    const int NotReached = 9999999;

    readonly PathFindMapData mMapSrc;
    readonly Cell[,] ar2Cells;
    readonly int width;
    readonly int height;
    List<GridCell> mOpenList = [];
    List<GridCell> mOpenList_Swap = [];
    GridCell vStarNode;
    bool _bHaveExit;

    /// <summary>
    /// Whether the start cell can be walked on. Noted before the search, which soon marks that cell as closed.
    /// </summary>
    bool startIsOpen;
    int nCurMaxCostThreshold;
    int search;

    public PathFindAgent(PathFindMapData map)
    {
        mMapSrc = map;
        map.GetDimentions(out width, out height);
        ar2Cells = new Cell[width, height];
    }

    bool IsInside(GridCell at) => (uint)at.x < (uint)width && (uint)at.y < (uint)height;

    bool IsOpen(GridCell at) => IsInside(at) && At(at).State != State.Closed;

    /// <summary>The cell at that place, reset first if it still holds the data of an earlier search.</summary>
    ref Cell At(GridCell at)
    {
        ref var cell = ref ar2Cells[at.x, at.y];
        if (cell.Search == search)
            return ref cell;

        bool blocked = mMapSrc.IsTileWalkable(at.x, at.y) == PathFindInterface.CELL_CLOSE;
        cell = new()
        {
            Search = search,
            Cost = NotReached,
            State = blocked ? State.Closed : State.None,
        };
        return ref cell;
    }

    public void SetRegionAndStart(GridCell start, GridCell end, int nEndRegionRange)
    {
        search++;
        nCurMaxCostThreshold = 0;
        vStarNode = start;
        startIsOpen = IsOpen(start);
        if (startIsOpen)
            At(start).Cost = 0;
        mOpenList.Clear();
        mOpenList.Add(start);

        _bHaveExit = false;
        int range = Math.Max(nEndRegionRange, 0);
        for (int dx = -range; dx <= range; dx++)
        for (int dy = -range; dy <= range; dy++)
        {
            var at = new GridCell(end.x + dx, end.y + dy);
            if (dx * dx + dy * dy > range * range || !IsOpen(at))
                continue;

            At(at).IsEnd = true;
            _bHaveExit = true;
        }
    }

    /// <summary>Runs at most this many waves; null when the search needs more.</summary>
    public PathFindResult? TickSearch(int nItersMax) => TickSearch(nItersMax, null);

    /// <summary>
    /// Like <see cref="TickSearch(int)"/>, but a path that is found goes into <paramref name="old"/> unless that is
    /// null.
    /// </summary>
    internal PathFindResult? TickSearch(int nItersMax, PathFindResult? old)
    {
        if (!_bHaveExit || !startIsOpen)
            return PathFindResult.None;

        for (int wave = 0; wave < nItersMax; wave++)
        {
            (mOpenList, mOpenList_Swap) = (mOpenList_Swap, mOpenList);
            mOpenList.Clear();
            nCurMaxCostThreshold += CostPerWave;
            for (int i = 0; i < mOpenList_Swap.Count; i++)
            {
                if (At(mOpenList_Swap[i]).IsEnd)
                    return GetPathFindResult(mOpenList_Swap[i], old ?? new());

                _CheckCurrentSearchAroundTile(mOpenList_Swap[i]);
            }
            if (mOpenList.Count == 0)
                return PathFindResult.None;
        }
        return null;
    }

    void _CheckCurrentSearchAroundTile(GridCell at)
    {
        var (x, y) = at;
        ref var cell = ref At(at);
        if (nCurMaxCostThreshold >= cell.Cost + DIR4_ADD_COST)
        {
            _DoCheckTile(new(x + 1, y), at, DIR4_ADD_COST);
            _DoCheckTile(new(x - 1, y), at, DIR4_ADD_COST);
            _DoCheckTile(new(x, y + 1), at, DIR4_ADD_COST);
            _DoCheckTile(new(x, y - 1), at, DIR4_ADD_COST);
        }
        if (nCurMaxCostThreshold < cell.Cost + DIAGON_ADD_COST)
        {
            mOpenList.Add(at);
            cell.State = State.Open;
            return;
        }
        // A diagonal step needs both cells beside it to be freely walkable, so that no corner is cut.
        bool up = IsFree(x, y + 1);
        bool down = IsFree(x, y - 1);
        bool right = IsFree(x + 1, y);
        bool left = IsFree(x - 1, y);
        if (right && up)
            _DoCheckTile(new(x + 1, y + 1), at, DIAGON_ADD_COST);
        if (right && down)
            _DoCheckTile(new(x + 1, y - 1), at, DIAGON_ADD_COST);
        if (left && up)
            _DoCheckTile(new(x - 1, y + 1), at, DIAGON_ADD_COST);
        if (left && down)
            _DoCheckTile(new(x - 1, y - 1), at, DIAGON_ADD_COST);
        cell.State = State.Closed;
    }

    bool IsFree(int x, int y) => IsInside(new(x, y)) && mMapSrc.IsTileWalkable(x, y) == PathFindInterface.CELL_WALKABLE;

    void _DoCheckTile(GridCell to, GridCell from, int nCostAdd)
    {
        if (!IsOpen(to))
            return;

        int step = mMapSrc.GetMoveCost(from.x, from.y, to.x, to.y);
        if (step < 0)
            return;

        int cost = At(from).Cost + nCostAdd * step;
        ref var cell = ref At(to);
        if (cost >= cell.Cost)
            return;

        if (cell.State == State.None)
            mOpenList.Add(to);
        cell.State = State.Open;
        cell.From = from;
        cell.Cost = cost;
    }

    PathFindResult GetPathFindResult(GridCell end, PathFindResult result)
    {
        result.isHavePath = true;
        result.paths.Clear();
        result.paths.Add(end);
        if (end == vStarNode)
            return result;

        for (var at = At(end).From; at != vStarNode; at = At(at).From)
        {
            result.paths.Add(at);
            if (result.paths.Count < LongestPath)
                continue;

            LogMgr.LogOnce(LogMgr.LOG_DEBUG, "路点超出限制，拒绝寻路");
            return PathFindResult.None;
        }
        result.paths.Reverse();
        return result;
    }
}
