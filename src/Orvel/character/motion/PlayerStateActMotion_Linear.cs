namespace Orvel;

/// <summary>A straight motion at an even speed.</summary>
public sealed class PlayerStateActMotion_Linear : PlayerStateActMotion_Straight
{
    public PlayerStateActMotion_Linear() => eMotionType = MotionType.eLinear;

    protected override float Way(float time) => time;
}
