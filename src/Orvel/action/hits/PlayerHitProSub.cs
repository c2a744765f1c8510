namespace Orvel;

/// <summary>How a victim takes a hit in one situation.</summary>
public sealed class PlayerHitProSub
{
    public int nHitTurn;
    public eHitProAttackDir eDir;
    public float fAttackDirRotate;
    public ePlayerState eTargetDestState;
    public int nTargetHurtLevel, nTargetDestStateParam;
    public float fHitFlySpeedX, fHitFlySpeedY, fHitRotateSpeed, fHitSlip;
    public bool bHitSlipPushAttackerBack;
    public float fHitSlipY;
    /// <summary>The distances to the attacker that the slide tries to reach, and how strongly.</summary>
    public ValueRange fHitSlipAdjustDesiredDist, fHitSlipAdjustDesiredDistY;
    public float fHitSlipAdjustScale, fHitSlipAdjustScaleY;
    public bool bHitSlipAdjustImmediate;
    public int nHitSlipAdjustFaceLimit;
    public float fPassiveTimeScale = 1, fHeightRef;
    public int nFlyLowMinProtectLevel;
}
