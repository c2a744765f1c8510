/*
 * Names a clip and a weapon clip with a frame span, speed and condition; the defaults run from
 * frame 0 to 99999 at speed 1.
 */
namespace Orvel;

public partial class PlayerSubActAnmConf
{
    public string sAnmClip = "";
    public float fAnmClipStartFrame;
    public float fAnmClipEndFrame = 99999f;
    public float fAnmClipSpeed = 1f;
    public bool bAnmLoop;
    public string sCondition = "";
    public float fConditionValue;
    public string sWeaponClip = "";
}
