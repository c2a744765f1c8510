namespace Orvel;

public partial class NPC : Player
{
    public RoleNPCConfItem? mRoleNPCConf;
    public SceneNpcConfItem? mSceneNPCConf;
    public int nAttrIdx;
    public float fAttrRef;
    public int GroupID;
    public int nDropPickItemGroup;
}
