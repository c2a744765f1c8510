/*
 * Groups event definitions in a list under one shared prefix.
 */
namespace Orvel;

public partial class GameAudioGroupConf
{
    public string sGroupPrefix = "";
    public List<GameAudioEventConf> lstConf = [];
}
