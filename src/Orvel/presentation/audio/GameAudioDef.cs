using Vorn.Lua;

namespace Orvel;

/// <summary>For scripts; the client itself does not use this folder.</summary>
[Script("OrvelAudio.GameAudioDef")]
public static class GameAudioDef
{
    public const string AUDIO_CONFIG_RESOURCES_DIR = "Config/AudioMgr/";
}
