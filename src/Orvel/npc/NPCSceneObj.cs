using Vorn.Lua;

namespace Orvel;

/// <summary>A thing of the scene that can be hit.</summary>
[Script]
public partial class NPCSceneObj(int idx, GameRole? role, RoleNPCConfItem? row, GameMode? mode) : NPC(role, row, mode)
{
    public int nSceneObjIdx = idx;
}
