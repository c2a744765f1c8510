namespace Orvel;

public static partial class AUDIO_CONFIG_RESOURCES_DIR
{
}
