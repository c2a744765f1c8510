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

    /// <summary>The point of the screen from which the drag is measured.</summary>
    public Vector2 vCurCenter;

    /// <summary>Where the finger came down.</summary>
    public Vector2 vBeginTouch;

    /// <summary>From <see cref="vCurCenter"/> to the finger, in pixels; zero within the dead zone.</summary>
    public Vector2 vDragAccumulate;

    /// <summary>The direction of <see cref="vDragAccumulate"/>, with length 1; zero within the dead zone.</summary>
    public Vector2 vCurDrag;

    public void Reset(Vector2 center)
    {
        bPressing = false;
        fPressDuration = 0;
        vCurCenter = center;
        vDragAccumulate = vCurDrag = default;
    }
}
