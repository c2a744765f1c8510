using Vorn.Lua;

namespace Orvel;

/// <summary>Follows the sound settings for the audio sources below its object.</summary>
[Script("OrvelAudio.AudioSrcVolumeAdjustComponent")]
public partial class AudioSrcVolumeAdjustComponent : Component
{
    public static void ProcAudioSrcVolumeInChildren(Component? comp) { }
}
