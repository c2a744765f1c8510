namespace Orvel;

public partial class UILobby : UIView
{
}
