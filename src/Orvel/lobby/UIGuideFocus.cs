namespace Orvel;

public partial class UIGuideFocus : Component
{
}
