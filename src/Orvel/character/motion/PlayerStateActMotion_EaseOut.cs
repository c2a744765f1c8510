namespace Orvel;

/// <summary>A straight motion that is fast at first and slow in the end.</summary>
public sealed class PlayerStateActMotion_EaseOut : PlayerStateActMotion_Straight
{
    public PlayerStateActMotion_EaseOut() => eMotionType = MotionType.eEaseOut;

    protected override float Way(float time) => 1 - (1 - time) * (1 - time);
}
