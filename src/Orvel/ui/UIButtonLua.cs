namespace Orvel;

public partial class UIButtonLua : Component
{
}
