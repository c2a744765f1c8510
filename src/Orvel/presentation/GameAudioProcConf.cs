/*
 * One node in a tree of sound definitions: lstChild nests further nodes of the same class, so
 * walking it takes recursion.
 */
namespace Orvel;

public partial class GameAudioProcConf
{
    public int nMode;
    public string sRes = "";
    public float fDelay;
    public float fWeight = 1f;
    public float fInterval = 1f;
    public List<GameAudioProcConf> lstChild = [];
    public ValueRange rVolume;
    public ValueRange rPitch;
    public int nInterrupt = -1;
    public int prior;
}
