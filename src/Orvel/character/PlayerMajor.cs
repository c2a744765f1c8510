namespace Orvel;

public partial class PlayerMajor : Player
{
}
