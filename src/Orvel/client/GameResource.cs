namespace Orvel;

public static partial class GameResource
{
}
