namespace Orvel;

/// <summary>
/// A button that can also be pressed by a key, such as "continue" or one of several answers. The keys do not work while
/// the button is covered or the player is typing.
/// </summary>
/// <remarks>
/// The same keys fight: Space is also the dodge, for example. So they work only once the player has pressed nothing for
/// a moment since the button came into view. From then on each press counts. Keys that he just holds do not matter, as
/// he may pause a battle without letting go of them. With <see cref="DelaysClicks"/>, clicks wait in the same way.
/// </remarks>
public sealed class UIMainButton : Component, IClickDelay
{
    /// <summary>Seconds without a press of any key, mouse button or finger, after which the button works.</summary>
    const float Pause = 0.5f;

    /// <summary>Seconds in view after which the button works in any case.</summary>
    const float LongestDelay = 2;

    /// <summary>
    /// A frame counts for no more seconds than this. While the game loads a screen the picture stands still, and the
    /// player cannot notice anything.
    /// </summary>
    const float LongestFrame = 0.1f;

    const int LastDigit = 9;

    public List<Key> lstKey = [Key.Enter, Key.Space];

    /// <summary>
    /// For a button that is a row of a list: the label for the row's number, which is also the button's key. From the
    /// tenth row on, the button has no number and no key.
    /// </summary>
    public UITextLocalize? txtNumber;

    /// <summary>Whether keys press the button at all. If not, it can still delay clicks.</summary>
    public bool TakesKeys = true;

    /// <summary>
    /// Whether clicks, too, are ignored while the player still fights. For a button that appears where he may be
    /// tapping.
    /// </summary>
    public bool DelaysClicks;

    /// <summary>
    /// Whether keys go on working after something has covered the button for a while. If not, they wait again, unlike
    /// clicks.
    /// </summary>
    public bool StaysReady;

    Camera? camera;

    /// <summary>Seconds since the button came into view.</summary>
    float seen;

    /// <summary>Seconds of <see cref="seen"/> since the last press of any key, mouse button or finger.</summary>
    float rested;

    /// <summary>Whether keys press the button: the player has noticed it, and they do not have to wait again.</summary>
    bool isNoticed;

    /// <summary>
    /// Whether the player has noticed the button at all. Then he can click it, also right after a card has covered it.
    /// </summary>
    bool wasNoticed;

    public bool TakesClicks => wasNoticed || !DelaysClicks;

    protected override void OnEnabled()
    {
        HoldKeys();
        wasNoticed = false;
    }

    protected override void OnFirstStep()
    {
        if (txtNumber == null || Node.Parent?.Get<UIList>() is not { } list)
            return;

        int number = list.IndexOf(this) + 1;
        lstKey = number <= LastDigit ? [Key.D0 + number] : [];
        txtNumber.Write(number <= LastDigit ? $"{number}" : "");
    }

    protected override void OnStep()
    {
        if (!camera.IsAlive())
            camera = UIUtils.GetFirstCamera();
        if (camera == null || TextBox.Focused != null)
        {
            HoldKeys();
            return;
        }

        var middle = camera.ToScreen(Node.Position).AsVector2();
        if (!IsWithin(Canvas.NodeAt(middle)))
        {
            if (!StaysReady || !isNoticed)
                HoldKeys();
            return;
        }

        Watch();
        if (isNoticed && TakesKeys && IsPressed())
            Canvas.ClickAt(middle);
    }

    /// <summary>
    /// Makes the button wait again, but only for a player who is still pressing. To be called when the button stays, but
    /// what it is for has just appeared.
    /// </summary>
    internal void WaitForCalm()
    {
        seen = 0;
        isNoticed = false;
        wasNoticed = false;
    }

    void HoldKeys()
    {
        seen = 0;
        rested = 0;
        isNoticed = false;
    }

    void Watch()
    {
        float passed = Math.Min(Clock.Delta, LongestFrame);
        seen += passed;
        rested += passed;
        isNoticed = isNoticed || rested >= Pause || seen >= LongestDelay;
        wasNoticed = wasNoticed || isNoticed;
        if (Input.AnyDown)
            rested = 0;
    }

    bool IsWithin(Node? hit)
    {
        while (hit != null && hit != Node)
            hit = hit.Parent;
        return hit != null;
    }

    bool IsPressed()
    {
        for (int i = 0; i < lstKey.Count; i++)
            if (Input.Down(lstKey[i]))
                return true;
        return false;
    }
}
