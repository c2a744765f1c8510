/*
 * Holds the list and scroll view of a chat, with 30 as the default for its line maximum.
 */
namespace Orvel;

public partial class UIChatList : Component
{
    public UIList? uilstChat;
    public ScrollView? svChat;
    public int nMaxLines = 30;
    public bool bAutoScroll;
    public bool mMark;
}
