namespace Orvel;

/// <summary>How a victim takes a hit in one situation.</summary>
public sealed class PlayerHitProSub
{
    public int nHitTurn;
    public eHitProAttackDir eDir;
    public float fAttackDirRotate;
    public ePlayerState eTargetDestState;
    public int nTargetHurtLevel;
    public int nTargetDestStateParam;
    public float fHitFlySpeedX;
    public float fHitFlySpeedY;
    public float fHitRotateSpeed;
    public float fHitSlip;
    public bool bHitSlipPushAttackerBack;
    public float fHitSlipY;

    /// <summary>The distances to the attacker that the slide tries to reach, and how strongly.</summary>
    public ValueRange fHitSlipAdjustDesiredDist;
    public ValueRange fHitSlipAdjustDesiredDistY;
    public float fHitSlipAdjustScale;
    public float fHitSlipAdjustScaleY;
    public bool bHitSlipAdjustImmediate;
    public int nHitSlipAdjustFaceLimit;
    public float fPassiveTimeScale = 1;
    public float fHeightRef;
    public int nFlyLowMinProtectLevel;
}
