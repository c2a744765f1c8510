namespace Orvel;

/// <summary>Types a text out.</summary>
public partial class UILabelTypeWriter : Component
{
    /// <summary>Without one it is the label beside it.</summary>
    public UITextLocalize? txtDest;

    public void ShowText(string sContent)
    {
        if ((txtDest ?? Node.Get<UITextLocalize>()) is { } label) label.Text = sContent;
    }
}
