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
    public Vector2 vCurCenter;
    public Vector2 vBeginTouch;

    /// <summary>From there to the finger, and the same as a direction.</summary>
    public Vector2 vDragAccumulate;
    public Vector2 vCurDrag;

    public void Reset(Vector2 center)
    {
        bPressing = false;
        fPressDuration = 0;
        vCurCenter = center;
        vDragAccumulate = vCurDrag = default;
    }
}
