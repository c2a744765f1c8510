namespace Orvel;

public static partial class GameLang
{
}
