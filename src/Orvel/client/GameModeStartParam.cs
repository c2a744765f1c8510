namespace Orvel;

public partial class GameModeStartParam
{
}
