namespace Orvel;

public partial class SceneWayPointMgr
{
    public List<SceneWayPoint> lstWayPoint = [];
}
