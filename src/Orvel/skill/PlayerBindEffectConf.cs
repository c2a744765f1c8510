/*
 * Plain settings with neutral defaults: empty strings, zero numbers and false flags, with no
 * checks on assignment.
 */
namespace Orvel;

public partial class PlayerBindEffectConf
{
    public string sFile = "";
    public string sBind = "";
    public bool bScaleFitRole;
    public int nHideFromOther;
    public string sCasterBind = "";
    public float fEnterTime;
    public float fFadeOutTime;
    public bool bAutoRotateToPlayerFace;
}
