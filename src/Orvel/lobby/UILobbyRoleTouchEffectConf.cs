namespace Orvel;

public partial class UILobbyRoleTouchEffectConf
{
}
