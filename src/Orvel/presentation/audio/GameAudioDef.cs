using Vorn.Lua;

namespace Orvel;

/// <summary>The name of a folder, for scripts. The client itself does not use it.</summary>
[Script("OrvelAudio.GameAudioDef")]
public static class GameAudioDef
{
    public const string AUDIO_CONFIG_RESOURCES_DIR = "Config/AudioMgr/";
}
