namespace Orvel;

public partial class StartUp : Component
{
}
