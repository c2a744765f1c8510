using Orvel;
using Vorn.Lua;

namespace OrvelPathFind;

/// <summary>Searches a way on a grid within one call. All searches on a map share one agent.</summary>
[Script("OrvelPathFind.PathFindInterface")]
public static class PathFindInterface
{
    public const int MAX_SEARCH_TIME = 200;
    public const int CELL_UNKNOWN = -1;
    public const int CELL_CLOSE = 0;
    public const int CELL_HIGHCOST = 1;
    public const int CELL_WALKABLE = 2;
    const int WavesPerTick = 200;

    static PathFindAgent? mShareAgent;

    static PathFindInterface() => StaticState.Register(OnSceneComplete);

    /// <summary>
    /// Drops the shared agent. Must be called before a search on another map, which would otherwise search the old one.
    /// </summary>
    public static void OnSceneComplete() => mShareAgent = null;

    /// <summary>
    /// Finds a path to the end cell, or to any within <paramref name="nEndRegionRange"/> cells of it.
    /// </summary>
    public static PathFindResult FindPath(GridCell start, GridCell end, PathFindMapData map, int nEndRegionRange) =>
        FindPath(start, end, map, nEndRegionRange, null);

    /// <summary>
    /// Like the other overload, but a path that is found goes into <paramref name="old"/> unless that is null.
    /// </summary>
    internal static PathFindResult FindPath(
        GridCell start,
        GridCell end,
        PathFindMapData map,
        int nEndRegionRange,
        PathFindResult? old
    )
    {
        mShareAgent ??= new(map);
        mShareAgent.SetRegionAndStart(start, end, nEndRegionRange);
        for (int i = 0; i < MAX_SEARCH_TIME; i++)
            if (mShareAgent.TickSearch(WavesPerTick, old) is { } result)
                return result;
        Report.Error("Reach PathFindInterface max loop");
        return PathFindResult.None;
    }
}
