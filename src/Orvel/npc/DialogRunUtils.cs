namespace Orvel;

public static partial class DialogRunUtils
{
}
