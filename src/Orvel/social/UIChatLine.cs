/*
 * A list item for one chat message, with size settings and references to child nodes, which are
 * null until assigned.
 */
namespace Orvel;

public partial class UIChatLine : UIListItem
{
    public ChatMsg? mChatMsg;
    public int nPicBGWidthExtend;
    public int nPicBGHeightExtend;
    public int nChatSimpleMaxLen;
    public UIChildrenSwitcher? csSubject;
    public UIChildrenSwitcher? csContent;
    public UIChildrenSwitcher? csAudioPlay1;
    public UIChildrenSwitcher? csAudioPlay2;
    public UILuaNode? nodeEvent;
    public string sEventClick = "";
}
