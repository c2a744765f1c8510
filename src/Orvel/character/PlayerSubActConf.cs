/*
 * Describes one sub-act: its frame span, animation, bounce, motion and the conditions that stop
 * it. Clip settings occur twice, as PlayerSubActAnmConf objects and as flat fields of the same
 * names. Their defaults differ: the flat speed and end frame start at 0, those in
 * PlayerSubActAnmConf at 1 and 99999.
 */
namespace Orvel;

public partial class PlayerSubActConf
{
    public int nIndex;
    public float fStartFrame;
    public float fEndFrame;
    public PlayerSubActAnmConf? mAnm;
    public PlayerSubActAnmConf[] arAnmAlt = [];
    public PlayerSubActBounceConf? mBounce;
    public Vector2 vFallSpeedAdd;
    public Vector2 vStartPosOffset;
    public bool bIsLieState;
    public bool bHurtSlow;
    public bool bEndTurn;
    public bool bStopAtFrameEnd;
    public bool bStopOnGroundAndFall;
    public bool bStopOnGround;
    public bool bStopOnFall;
    public bool bStopOnScriptMotionEnd;
    public int nStopOnUstateEnd;
    public PlayerStateActMotion? mMotion;
    public PlayerActScriptCallConf? mScriptCallStart;
    public bool bWarningBar;
    public bool bLockCameraY;
    public string sAnmClip = "";
    public float fAnmClipStartFrame;
    public float fAnmClipEndFrame;
    public float fAnmClipSpeed;
    public bool bAnmLoop;
    public string sCondition = "";
    public float fConditionValue;
    public string sWeaponClip = "";
}
