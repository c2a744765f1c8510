namespace Orvel;

public partial class UIView : Component
{
    public Node? trAnchorForm;
    public Node? trAnchorFormModal;
}
