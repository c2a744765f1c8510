/*
 * Shares the caller's way point list: Init stores the reference without copying.
 */
namespace Orvel;

public partial class SceneWayPointMgr
{
    public void Init(List<SceneWayPoint> points) => lstWayPoint = points;

    public List<SceneWayPoint> lstWayPoint = [];
}
