namespace Orvel;

public static partial class FunctionGuideStatus
{
}
