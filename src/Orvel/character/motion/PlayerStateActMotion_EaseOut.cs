namespace Orvel;

/// <summary>Fast at first, slow in the end.</summary>
public sealed class PlayerStateActMotion_EaseOut : PlayerStateActMotion_Straight
{
    public PlayerStateActMotion_EaseOut() => eMotionType = MotionType.eEaseOut;

    protected override float Way(float time) => 1 - (1 - time) * (1 - time);
}
