namespace Orvel;

public static partial class GlobalServerBufferStorage
{
}
