namespace Orvel;

public static partial class GameModePreload
{
}
