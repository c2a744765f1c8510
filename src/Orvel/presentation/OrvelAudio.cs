namespace Orvel;

public partial class OrvelAudio
{

    public partial class AudioSrcVolumeAdjustComponent : Component
    {
    }
}
