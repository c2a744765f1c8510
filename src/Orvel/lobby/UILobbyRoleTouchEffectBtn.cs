namespace Orvel;

public partial class UILobbyRoleTouchEffectBtn : Component
{
}
