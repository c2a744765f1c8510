namespace Orvel;

public partial class UILongPress : Component
{
}
