/*
 * Stores a spawn zone's x and z values, grid counts, ring segments and spawn count.
 */
namespace Orvel;

public partial class SceneSpawnZone : SceneZone
{
    public float fX;
    public float fZ;
    public int nGridXCount;
    public int nGridZCount;
    public int nRingSegments;
    public int nCurSpawnCount;
    public int nSectionIndex_ForEditor;
}
