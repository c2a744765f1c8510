namespace Orvel;

public static partial class GlobalServerUserInfo
{
}
