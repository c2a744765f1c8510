namespace Orvel;

public static partial class AIUtil
{
}
