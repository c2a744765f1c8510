/*
 * Pairs a target number with an event name, which is null in a default value.
 */
namespace Orvel;

public partial struct HitAudioRef
{
    public int targ;
    public string? evt;
}
