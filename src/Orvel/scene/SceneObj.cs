/*
 * Adds to PlayerObj the configuration of a scene object, its current state with a time, and a hit
 * box.
 */
namespace Orvel;

public partial class SceneObj : PlayerObj
{
    public SceneNpcConfItem? mSceneNPCConf;
    public RoleNPCConfItem? mRoleNPCConf;
    public GameModel? mSceneObjModel;
    public SceneObjConf? mConf;
    public SceneObjStateConf? mCurStateConf;
    public GameColliderBox? mAABBHit;
    public float mCurStateTime;
}
