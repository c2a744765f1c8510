/*
 * Holds a chat list with three display switches, off by default, and a maximum that starts at 2.
 */
namespace Orvel;

public partial class UIChatSmall : Component
{
    public UIList? uilstChat;
    public bool bShowAudio;
    public bool bShowEmoji;
    public bool bShowItem;
    public int nMaxChat = 2;
}
