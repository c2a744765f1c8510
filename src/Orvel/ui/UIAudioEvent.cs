/*
 * Holds an audio event's name and its volume, which starts at 1.
 */
namespace Orvel;

public partial class UIAudioEvent
{
    public string sAudioEvent = "";
    public float volume = 1f;
    public bool mIsOver;
}
