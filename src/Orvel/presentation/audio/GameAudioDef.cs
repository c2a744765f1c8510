using Vorn.Lua;

namespace Orvel;

/// <summary>Where the definitions of audio events are.</summary>
[Script("OrvelAudio.GameAudioDef")]
public static class GameAudioDef
{
    public const string AUDIO_CONFIG_RESOURCES_DIR = "Config/AudioMgr/";
}
