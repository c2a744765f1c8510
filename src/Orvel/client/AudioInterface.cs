namespace Orvel;

public static partial class AudioInterface
{
}
