/*
 * Describes an NPC placement as a struct, so changing a copy leaves the list's element unchanged.
 */
namespace Orvel;

public partial struct GameSceneNPCPlacement
{
    public float fTimeStamp;
    public Vector3 vPos;
    public int nSceneNPCIdx;
    public int group;
    public int face;
}
