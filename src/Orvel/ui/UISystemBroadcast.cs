/*
 * Shares one queue of nodes, a UI node and an instance statically, while each component has its
 * own panel and label.
 */
namespace Orvel;

public partial class UISystemBroadcast : Component
{
    public static Node? goUI;
    public Node? goPanel;
    public UITextLocalize? txtChat;
    public static UISystemBroadcast? Instance;
    public static Queue<Node> _broadCastList = new();
    public bool isplaying;
}
