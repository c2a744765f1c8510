using Vorn.Lua;

namespace Orvel;

/// <summary>The logical side of an NPC.</summary>
[Script]
public partial class NPC(GameRole? role = null, RoleNPCConfItem? row = null, GameMode? mode = null) : Player(role, mode)
{
    public RoleNPCConfItem? mRoleNPCConf = row;
    public SceneNpcConfItem? mSceneNPCConf;
    public int nAttrIdx;
    public float fAttrRef;
    public int GroupID;
    public int nDropPickItemGroup;
}
