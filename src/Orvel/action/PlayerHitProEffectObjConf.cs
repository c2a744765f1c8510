/*
 * Holds the plain settings of an effect object: file, scale, placement and binding.
 */
namespace Orvel;

public partial class PlayerHitProEffectObjConf
{
    public string file = "";
    public float scale;
    public float moveforward;
    public bool bind;
    public string sAttBindPt = "";
    public string sTargBindPt = "";
    public int nPosType;
}
