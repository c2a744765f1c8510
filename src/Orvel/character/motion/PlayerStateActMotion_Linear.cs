namespace Orvel;

/// <summary>The same way in every frame.</summary>
public sealed class PlayerStateActMotion_Linear : PlayerStateActMotion_Straight
{
    public PlayerStateActMotion_Linear() => eMotionType = MotionType.eLinear;

    protected override float Way(float time) => time;
}
