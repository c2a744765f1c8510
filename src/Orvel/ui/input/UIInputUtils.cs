namespace Orvel;

/// <summary>What the player's fingers and mouse are doing, for code that gets no pointer events.</summary>
public static class UIInputUtils
{
    const int MouseButtons = 3;
    const int FirstMouseButton = 11;

    /// <summary>
    /// The index of the first finger that has been down for more than a frame. If there is no such finger: 11, 12 or 13
    /// while the left, right or middle mouse button is held, else -1.
    /// </summary>
    public static int GetCurInputDrag()
    {
        for (int i = 0; i < Input.TouchCount; i++)
            if (Input.Touch(i).Phase is FingerPhase.Moved or FingerPhase.Resting)
                return i;
        for (int button = 0; button < MouseButtons; button++)
            if (Input.MouseHeld(button))
                return FirstMouseButton + button;
        return -1;
    }
}
