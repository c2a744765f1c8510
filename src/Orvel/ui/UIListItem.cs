namespace Orvel;

public partial class UIListItem : Component
{
}
