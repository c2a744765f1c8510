namespace Orvel;

/// <summary>The screen that plays a story dialog.</summary>
public partial class UINPCDialog : UIForm
{
    /// <summary>Told by that method when the dialog closes.</summary>
    public Node? goEvent;
    public string sEventCloseFunc = "";
    [NotData] public bool bHasChangedMusic, bDlgEnded;

    public void OnClose()
    {
        OnCloseQuiet();
        if (goEvent.IsAlive() && !string.IsNullOrEmpty(sEventCloseFunc)) goEvent.Send(sEventCloseFunc, this);
    }

    /// <summary>Nobody is told.</summary>
    public void OnCloseQuiet()
    {
        bDlgEnded = true;
        UIView.CurView?.HideForm(this);
    }
}
