/*
 * Keeps a list of dots, a count and a spline together on one component.
 */
namespace Orvel;

public partial class UIDotPath : Component
{
    public UIList? lstDot;
    public int nCount = 3;
    public float fGizmosSize = 20f;
    public SplineV3? mSpl;
}
