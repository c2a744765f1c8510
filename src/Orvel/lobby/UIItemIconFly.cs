/*
 * Holds the duration and the position, scale and alpha curves of a flight.
 */
namespace Orvel;

public partial class UIItemIconFly : Component
{
    public float fDuration = 1f;
    public Node? goEvent;
    public string sEvent = "";
    public Curve? cvPos;
    public Curve? cvScale;
    public Curve? cvAlpha;
}
