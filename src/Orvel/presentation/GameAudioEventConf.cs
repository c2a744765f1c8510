/*
 * Pairs an event's ID with its sound definition, which is null until set.
 */
namespace Orvel;

public partial class GameAudioEventConf
{
    public string sID = "";
    public GameAudioProcConf? proc;
}
