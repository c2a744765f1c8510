namespace Orvel;

public partial class PlayerList
{
}
