/*
 * Adds a start position to the list, curves and panels of UICurveScrollBase.
 */
namespace Orvel;

public partial class UILoopScroll : UICurveScrollBase
{
    public float fStartPos;
}
