namespace Orvel;

/// <summary>
/// A button that keys press, too: the one that a screen has for going on, or one of several answers. They do so when a
/// finger could, while nobody types, and only once the player can have seen what he agrees to.
/// </summary>
public sealed class UIMainButton : Component
{
    /// <summary>Seconds in which nobody sees a button and answers it.</summary>
    const float Glance = 0.5f;

    const int LastDigit = 9;

    public List<Key> lstKey = [Key.Enter, Key.Space];

    /// <summary>Where it is set, the button is a row of a list: its number there is the key, and is shown here.</summary>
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
