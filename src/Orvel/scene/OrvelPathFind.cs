/*
 * Declares the data of a path search over cells: the map, the cells with their cost and status,
 * and an agent that holds the open lists and the current and start cells.
 */
namespace Orvel;

public partial class OrvelPathFind
{

    public partial struct Cell
    {
        public int xy;
        public int xyprev;
        public int nTotalCost;
        public OrvelPathFind.eCellStatus eSt;
        public bool bIsEndPt;
    }

    public partial class PathFindMapData
    {
    }

    public static partial class PathFindInterface
    {
        /// <summary>
        /// Static, so users of this agent share its lists and its current cell.
        /// </summary>
        public static OrvelPathFind.PathFindAgent? mShareAgent;
    }

    public partial class PathFindAgent
    {
        public OrvelPathFind.PathFindMapData? mMapSrc;
        public List<int> mOpenList = [];
        public List<int> mOpenList_Swap = [];
        public int vStarNode;
        /// <summary>
        /// A struct copy: changing it does not change a cell stored elsewhere.
        /// </summary>
        public OrvelPathFind.Cell? _CurrentNode;
        public OrvelPathFind.Cell? _cellOutofBounds;
        public OrvelPathFind.Cell? _cellStart;
        public bool _bHaveExit;
        public int nCurMaxCostThreshold;
    }

    public enum eCellStatus
    {
        /// <summary>
        /// Zero, and so the status of a default Cell.
        /// </summary>
        none = 0,
        open = 1,
        close = 2,
    }
}
