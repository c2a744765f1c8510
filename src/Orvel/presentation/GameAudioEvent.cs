/*
 * Keeps an event's optional start parameters and always reports the event as ready for release.
 */
namespace Orvel;

public partial class GameAudioEvent
{
    public GameAudioEventStartParams? mStartParams;

    public bool CheckRelease() => true;
}
