namespace Orvel;

/// <summary>The one finger that the joystick follows.</summary>
public sealed class JoystickTouch
{
    const int Nobody = -999;

    public bool bPressing;
    public float fPressDuration;
    /// <summary>The last drag left the dead zone.</summary>
    public bool bLastDragSucc;
    public int nLastDragTouchID = Nobody;
    /// <summary>Where the finger went down, on the screen.</summary>
    public Vector2 vCurCenter, vBeginTouch;
    /// <summary>From there to the finger, and the same as a direction.</summary>
    public Vector2 vDragAccumulate, vCurDrag;

    public void Reset(Vector2 center)
    {
        (bPressing, fPressDuration, vCurCenter) = (false, 0, center);
        vDragAccumulate = vCurDrag = default;
    }
}
