using Vorn.Lua;

namespace Orvel;

/// <summary>An NPC that looks like a hero.</summary>
[Script]
public partial class NPCP(GameRole? role, RoleNPCConfItem? row, GameMode? mode) : NPC(role, row, mode)
{
}
