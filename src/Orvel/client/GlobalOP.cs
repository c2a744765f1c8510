namespace Orvel;

public static partial class GlobalOP
{
}
