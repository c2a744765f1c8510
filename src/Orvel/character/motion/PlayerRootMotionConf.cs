namespace Orvel;

/// <summary>The root motion curves of all animations of one group.</summary>
public sealed class PlayerRootMotionConf : Component
{
    public int nGroupIdx;
    public PlayerRootMotionCurveClust[] arMotionCurves = [];
}
