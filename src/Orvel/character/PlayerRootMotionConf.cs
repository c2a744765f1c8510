/*
 * Keeps a set of root motion curves together under one group number.
 */
namespace Orvel;

public partial class PlayerRootMotionConf : Component
{
    public int nGroupIdx;
    public PlayerRootMotionCurveClust[] arMotionCurves = [];
}
