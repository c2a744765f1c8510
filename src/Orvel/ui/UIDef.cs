namespace Orvel;

public static partial class UIDef
{
}
