namespace Orvel;

/// <summary>How a victim takes a hit in one situation.</summary>
public sealed class PlayerHitProSub
{
    /// <summary>1: the victim turns to face the hit.</summary>
    public int nHitTurn;
    public eHitProAttackDir eDir;
    public float fAttackDirRotate;
    public ePlayerState eTargetDestState;
    public int nTargetHurtLevel;
    public int nTargetDestStateParam;

    /// <summary>The launch along the ground, in metres a second.</summary>
    public float fHitFlySpeedX;

    /// <summary>The launch upward, in metres a second.</summary>
    public float fHitFlySpeedY;
    public float fHitRotateSpeed;

    /// <summary>
    /// The speed with which the victim slides away, in metres a second. With <see cref="bHitSlipAdjustImmediate"/>, the
    /// victim is moved by as many metres at once.
    /// </summary>
    public float fHitSlip;
    public bool bHitSlipPushAttackerBack;
    public float fHitSlipY;

    /// <summary>The distance to the attacker that a slide is to reach; read, but without effect.</summary>
    public ValueRange fHitSlipAdjustDesiredDist;

    /// <summary>As <see cref="fHitSlipAdjustDesiredDist"/>, for the height.</summary>
    public ValueRange fHitSlipAdjustDesiredDistY;
    public float fHitSlipAdjustScale;
    public float fHitSlipAdjustScaleY;
    public bool bHitSlipAdjustImmediate;
    public int nHitSlipAdjustFaceLimit;

    /// <summary>Factor on the speed of the victim's hurt act. Has no effect for projectiles.</summary>
    public float fPassiveTimeScale = 1;
    public float fHeightRef;
    public int nFlyLowMinProtectLevel;
}
