namespace Orvel;

public partial class LobbyUtils
{
}
