namespace Orvel;

public partial class LoginMode : GameMode
{
}
