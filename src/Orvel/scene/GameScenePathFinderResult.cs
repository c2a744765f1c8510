/*
 * Carries the outcome of a path search: a success flag, false by default, and the path's points.
 */
namespace Orvel;

public partial class GameScenePathFinderResult
{
    public bool bSucc;
    public List<Vector2> lstPos = [];

    public Vector2 GetNextPathPoint(Vector2 vCurPoint, int nStartIndex, out int nStartIndex_New)
    {
        nStartIndex_New = -1;
        return default;
    }
}
