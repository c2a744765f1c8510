/*
 * Holds a move's speed limit, distance and margin, with a node and function name for its finish.
 */
namespace Orvel;

public partial class UISmoothMove : Component
{
    public float fMaxSpeed = 9999f;
    public float fEaseOutFactor;
    public float fDistToDest;
    public Node? goEvent;
    public string sFinishMoveFunc = "";
    public float fMargin = 1f;
}
