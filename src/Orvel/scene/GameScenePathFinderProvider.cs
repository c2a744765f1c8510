/*
 * Supplies map data to the path finder for one game mode, with cell counts, role radius and bounds
 * margin. The cell size is static, so changing it affects every provider.
 */
namespace Orvel;

public partial class GameScenePathFinderProvider : OrvelPathFind.PathFindMapData
{
    public static float fCellSize;
    public float fRoleRad;
    public int nCellCountX;
    public int nCellCountY;
    public float fActiveBoundsMargin;
    public int nSimplifyPathMaxCellsPerSeg;
    public int _rectActiveCells;
    public GameMode? mOwner;

    public GameScenePathFinderProvider(GameMode? md) => mOwner = md;

    public GameScenePathFinderResult FindPath(Vector2 vPos, Vector2 vDest, int nDestRange) => new();
}
