namespace Orvel;

public static partial class UIInputUtils
{
}
