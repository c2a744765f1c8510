/*
 * Holds the turn, flight and slip values of a hit. PlayerHitPro refers to four of these, the
 * default one and those for fly, fly low and lie, and each reference may be null.
 */
namespace Orvel;

public partial class PlayerHitProSub
{
    public int nHitTurn;
    public float fAttackDirRotate;
    public int nTargetHurtLevel;
    public int nTargetDestStateParam;
    public float fHitFlySpeedX;
    public float fHitFlySpeedY;
    public float fHitRotateSpeed;
    public float fHitSlip;
    public bool bHitSlipPushAttackerBack;
    public float fHitSlipY;
    public ValueRange fHitSlipAdjustDesiredDist;
    public ValueRange fHitSlipAdjustDesiredDistY;
    public float fHitSlipAdjustScale;
    public float fHitSlipAdjustScaleY;
    public bool bHitSlipAdjustImmediate;
    public int nHitSlipAdjustFaceLimit;
    public float fPassiveTimeScale;
    public float fHeightRef;
    public int nFlyLowMinProtectLevel;
}
