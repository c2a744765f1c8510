namespace Orvel;

public static partial class AudioEventProcSessionIDGen
{
}
