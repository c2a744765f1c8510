namespace Orvel;

public partial class UIMailBtn : UIListItem
{
    public UITextLocalize? ltxtTitle;
    public UITextLocalize? ltxtSender;
    public UITextLocalize? ltxtContent;
    public UITextLocalize? ltxtTime;
    public UIChildrenSwitcher? csReadState;
    public UIChildrenSwitcher? csRewState;
    public UIChildrenSwitcher? csReadRewState;
    public UIItemButtonList? lstbtnRew;
    public GameMail? mMail;
    public Node? goEvent;
    public Node? nodeEvent;
    public Node? sEventClick;
}
