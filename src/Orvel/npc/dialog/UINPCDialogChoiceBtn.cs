namespace Orvel;

/// <summary>The button of a dialog that can be chosen.</summary>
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
