namespace Orvel;

public partial class LoginLoad
{
}
