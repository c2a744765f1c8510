/*
 * Stores the settings and running state of a joystick, while its drag and pressed state are read
 * live from mTouch1.
 */
namespace Orvel;

public partial class Joystick5 : Component
{
    public float fLastTapEllaps;
    public float fCenterFollowTouchDistance;
    public float fMinOffset;
    public float fMaxDragImageLen;
    public bool bOutputXEnable = true;
    public bool bOutputYEnable = true;
    public JoystickTouch? mTouch1;
    public Vector2 vBGOriCenter_OnAwake;
    public Vector2 vBGOriCenter;
    public Vector2 vOriCenter;
    public float fRootWidth = 1080f;
    public float fRootHeight = 1080f;
    public float fSimulateTouchTimeCountDown;
    public int nSimulateTouchID;
    public Vector2 vSimulateTouchPos;
    public float fSimulateTouchHoldTime;

    /// <summary>
    /// Without a touch object, this and the next property give a zero vector and bIsDirPressed
    /// gives false, so readers need no null check.
    /// </summary>
    public Vector2 vCurDrag => mTouch1?.vCurDrag ?? default;
    public Vector2 vCurDragUnNormalized => mTouch1?.vDragAccumulate ?? default;
    public bool bIsDirPressed => mTouch1?.bPressing ?? false;
}
