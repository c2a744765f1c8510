using Vorn.Lua;

namespace OrvelPathFind;

/// <summary>What a search has to know of its map. This base class has no cells.</summary>
[Script("OrvelPathFind.PathFindMapData")]
public class PathFindMapData
{
    public virtual void GetDimentions(out int dimX, out int dimY)
    {
        dimX = 0;
        dimY = 0;
    }

    /// <summary>
    /// <see cref="PathFindInterface.CELL_CLOSE"/>, <see cref="PathFindInterface.CELL_HIGHCOST"/> or
    /// <see cref="PathFindInterface.CELL_WALKABLE"/>.
    /// </summary>
    public virtual int IsTileWalkable(int tileX, int tileY) => PathFindInterface.CELL_HIGHCOST;

    /// <summary>How much a step costs; negative when it cannot be done.</summary>
    public virtual int GetMoveCost(int fromx, int fromy, int tox, int toy) => 1;
}
