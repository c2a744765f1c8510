using Vorn.Lua;

namespace Orvel;

/// <summary>The logical side of a hero.</summary>
[Script]
public partial class PlayerMajor(GameRole? role, GameMode? mode) : Player(role, mode)
{
    public void _BuildPlayerWeapon(Item? itWpn) { }
    public void _ReleaseAndGenGhost() { }
}
