namespace Orvel;

/// <summary>What the player's fingers and mouse are doing, for code that gets no pointer events.</summary>
public static class UIInputUtils
{
    const int MouseButtons = 3;
    const int FirstMouseButton = 11;

    /// <summary>
    /// The index of the first finger that has been down for more than a frame. Without one, 11 to 13 for a held left,
    /// right or middle mouse button, else -1.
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
