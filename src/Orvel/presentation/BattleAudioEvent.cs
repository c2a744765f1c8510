/*
 * Pairs a string ev, which may be null, with a volume.
 */
namespace Orvel;

public partial struct BattleAudioEvent
{
    public string? ev;
    public float vol;
}
