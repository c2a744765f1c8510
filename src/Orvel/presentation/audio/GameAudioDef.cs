using Vorn.Lua;

namespace Orvel;

/// <summary>Where the audio events are written down.</summary>
[Script("OrvelAudio.GameAudioDef")]
public static class GameAudioDef
{
    public const string AUDIO_CONFIG_RESOURCES_DIR = "Config/AudioMgr/";
}
