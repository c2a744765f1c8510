/*
 * Attaches the name of an audio event to a node as plain text.
 */
namespace Orvel;

public partial class GameAudioTriggerEventComponent : Component
{
    public string sEvent = "";
}
