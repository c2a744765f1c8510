namespace Orvel;

public partial class GameModule
{
}
