namespace Orvel;

/// <summary>
/// A button that can also be pressed by a key, such as "continue" or one of several answers. The keys do not work while
/// the button is covered or the player is typing. They also wait until he has had time to see the button.
/// </summary>
public sealed class UIMainButton : Component
{
    /// <summary>
    /// Seconds for which a button must be visible before its keys work. Nobody can see and answer it faster.
    /// </summary>
    const float Glance = 0.5f;

    const int LastDigit = 9;

    public List<Key> lstKey = [Key.Enter, Key.Space];

    /// <summary>
    /// For a button that is a row of a list: the label for the row's number, which is also the button's key. From the
    /// tenth row on, the button has no number and no key.
    /// </summary>
    public UITextLocalize? txtNumber;

    Camera? camera;
    float seen;

    protected override void OnEnabled() => seen = 0;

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
            seen = 0;
            return;
        }

        var middle = camera.ToScreen(Node.Position).AsVector2();
        seen = IsWithin(Canvas.NodeAt(middle)) ? seen + Clock.Delta : 0;
        if (seen >= Glance && IsPressed())
            Canvas.ClickAt(middle);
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
