/*
 * Plain mutable state of one touch, from which Joystick5 reads its drags and pressed flag.
 */
namespace Orvel;

public partial class JoystickTouch
{
    public bool bPressing;
    public float fPressDuration;
    public bool bLastDragSucc;
    public int nLastDragTouchID;
    public Vector2 vCurCenter;
    public Vector2 vBeginTouch;
    public Vector2 vDragAccumulate;
    public Vector2 vCurDrag;
}
