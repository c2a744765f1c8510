/*
 * Carries one start value, which is 0 in a default instance.
 */
namespace Orvel;

public partial struct GameAudioProcStartParams
{
    public float fStr;
}
