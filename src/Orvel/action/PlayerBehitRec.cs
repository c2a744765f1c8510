namespace Orvel;

/// <summary>Protects who is hit on and on: each level takes something from the launch and from the freeze, the last one makes invincible for a moment.</summary>
public sealed partial class PlayerBehitRec
{
    /// <summary>The points gathered by hits of one kind.</summary>
    public sealed class BeHitTypeRec
    {
        public float fProtectPAcc;

        public void ChangeProtectPBy(float v) => fProtectPAcc = MathF.Max(fProtectPAcc + v, 0);
        public void Reset() => fProtectPAcc = 0;
    }

    public readonly BeHitTypeRec mRecBeHitGround = new(), mRecBeHitFly = new();
    public float fProtectClearTime, fHPRProtectPAccumulate;
    public int nCurProtectLevel { get; set; }
    /// <summary>The part taken from the upward launch, and the frames taken from the freeze.</summary>
    public float fBeHitSpeedYDec { get; set; }
    public float fBeHitFreezeDec { get; set; }
    public readonly PlayerObj plOwner;

    public PlayerBehitRec(PlayerObj owner) => plOwner = owner;

    public int GetProtectLevel() => nCurProtectLevel;
    public void Reset() { }
    public void BeHit(PlayerHitResult result) { }
    public void Update(float deltatime) { }
    public void OnPlayerStateChange(PlayerStateStartParam stOld, PlayerStateStartParam stNew) { }
}
