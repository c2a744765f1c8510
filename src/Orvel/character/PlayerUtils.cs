namespace Orvel;

public static partial class PlayerUtils
{
}
