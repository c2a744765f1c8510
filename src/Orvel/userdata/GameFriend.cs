namespace Orvel;

public partial class GameFriend
{
}
