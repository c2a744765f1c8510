namespace Orvel;

/// <summary>A button that offers a dialog as a choice.</summary>
public sealed class UINPCDialogChoiceBtn : UIListItem, IPointerClick
{
    public UITextLocalize? txtText;

    /// <summary>Gets the message "OnBtnChoice" when the button is clicked.</summary>
    public Node? goEvent;

    [NotData]
    public DialogIndex? mConf;

    public void ShowChoice(DialogIndex dlgindex)
    {
        mConf = dlgindex;
        txtText.Write(dlgindex.name);
    }

    public void OnPointerClick(PointerEvent eventData)
    {
        if (goEvent.IsAlive())
            goEvent.Send("OnBtnChoice", this);
    }
}
