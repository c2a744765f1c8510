/*
 * Pairs a node with the label for a message; both start null.
 */
namespace Orvel;

public partial class UIHUDMsg : Component
{
    public Node? goPl;
    public UITextLocalize? ltxtMsg;
}
