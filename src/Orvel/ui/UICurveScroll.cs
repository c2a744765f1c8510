/*
 * Adds two float settings, 0.02 and 1 by default, to UICurveScrollBase.
 */
namespace Orvel;

public partial class UICurveScroll : UICurveScrollBase
{
    public float fBoundRestrictMargin = 0.02f;
    public float fDragStrength = 1f;
}
