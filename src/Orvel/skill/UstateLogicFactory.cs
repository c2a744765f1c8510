namespace Orvel;

public static partial class UstateLogicFactory
{
}
