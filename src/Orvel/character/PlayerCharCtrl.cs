using Vorn.Lua;

namespace Orvel;

/// <summary>Moves a character: acts may fly it past gravity, it turns, and it bounces off what it hits in the air.</summary>
[Script]
public partial class PlayerCharCtrl : GameSceneEntityCharCtrl
{
    public PlayerObj? mOwner;
}
